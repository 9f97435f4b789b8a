import { subDays, subMonths } from 'date-fns';

export const TimePeriodUnit = { DAYS: 'days', WEEKS: 'weeks', MONTHS: 'months' } as const;

type Unit = (typeof TimePeriodUnit)[keyof typeof TimePeriodUnit];

/** A period that ends now, whenever that is asked for. */
class EndingNow {
  constructor(
    readonly label: string,
    /** What one column stands for, and one press on an arrow. */
    readonly timePeriodUnits: Unit,
    /** The least that the scale reaches up to. */
    readonly gridMin: number,
    private readonly startOf: (end: Date) => Date,
  ) {}

  get startDate(): Date {
    return this.startOf(new Date());
  }

  get endDate(): Date {
    return new Date();
  }
}

export type TimePeriodOption = EndingNow;

/** Each shows seven columns. */
export const TimePeriodOptions = Object.freeze({
  DAILY: new EndingNow('Daily', TimePeriodUnit.DAYS, 5, (end) => subDays(end, 6)),
  WEEKLY: new EndingNow('Weekly', TimePeriodUnit.WEEKS, 10, (end) => subDays(end, 48)),
  MONTHLY: new EndingNow('Monthly', TimePeriodUnit.MONTHS, 15, (end) => subMonths(end, 6)),
});

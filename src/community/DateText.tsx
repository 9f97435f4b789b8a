import { differenceInYears, format, isValid, parseISO } from 'date-fns';
import { useState } from 'react';

import { DAY_MILLIS, MINUTE_MILLIS } from '#/base/time';
import { Caption } from '#/design/typography';
import { useInterval } from '#/design/useInterval';

import { relativeAge } from './relativeAge';

/** From this age on, in days, people are told the date. */
const OLD = 15;

interface Props {
  date: string;
  /** Follows the date. */
  includeFeedName?: string;
}

/** When something was written. */
export function DateText({ date, includeFeedName }: Props) {
  const [now, setNow] = useState(() => new Date());
  useInterval(() => setNow(new Date()), MINUTE_MILLIS);
  if (!date) return null;
  return (
    <Caption testID="MessageDate" emphasis="medium" numberOfLines={1}>
      {[dateInWords(date, now), includeFeedName].filter(Boolean).join(' • ')}
    </Caption>
  );
}

export function dateInWords(text: string, now: Date): string {
  const date = parseISO(hasZone(text) ? text : `${text}Z`);
  if (!isValid(date)) return '';
  const age = now.getTime() - date.getTime();
  if (age < OLD * DAY_MILLIS) return relativeAge(age);
  return format(date, differenceInYears(now, date) > 0 ? 'MMMM d, yyyy' : 'MMMM d');
}

/** The feed service means UTC, and only sometimes says so. */
const hasZone = (text: string) => /[T ].*(?:Z|[+-]\d\d(?::?\d\d)?)$/i.test(text);

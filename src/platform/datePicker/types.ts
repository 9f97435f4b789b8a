/** The steps that divide an hour evenly. */
export const MINUTE_INTERVALS = [1, 2, 3, 4, 5, 6, 10, 12, 15, 20, 30] as const;
export type MinuteInterval = (typeof MINUTE_INTERVALS)[number];

/** The picker is open as long as it is mounted. What it shows and returns is the device's own wall clock. */
export interface DatePickerProps {
  mode: 'date' | 'time' | 'datetime';
  date: Date;
  minimumDate?: Date;
  maximumDate?: Date;
  minuteInterval?: MinuteInterval;
  display?: 'default' | 'spinner';
  confirmButtonColor?: string;
  cancelButtonColor?: string;
  onConfirm(date: Date): void;
  onCancel(): void;
  testID?: string;
  confirmButtonTestID?: string;
  cancelButtonTestID?: string;
}

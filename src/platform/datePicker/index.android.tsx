import { useEffect, useEffectEvent } from 'react';

import type { DatePickerProps } from './types';

/** The phone's own dialogs; the one for the time follows the one for the date. */
export function DatePicker(props: DatePickerProps) {
  const pick = useEffectEvent(() => pickWithDialogs(props));
  const cancel = useEffectEvent(() => props.onCancel());
  useEffect(() => {
    pick().catch(cancel);
  }, []);
  return null;
}

async function pickWithDialogs({ mode, date, onConfirm, onCancel, ...options }: DatePickerProps): Promise<void> {
  let picked: Date | undefined = date;
  if (mode !== 'time') picked = await openDialog('date', picked, options);
  if (mode !== 'date' && picked) picked = await openDialog('time', picked, options);
  if (picked) onConfirm(picked);
  else onCancel();
}

type Options = Omit<DatePickerProps, 'mode' | 'date' | 'onConfirm' | 'onCancel'>;

/** Gives nothing when the person closes the dialog without picking. Rejects when it doesn't open. */
async function openDialog(mode: 'date' | 'time', value: Date, options: Options): Promise<Date | undefined> {
  const { DateTimePickerAndroid } = await import('@react-native-community/datetimepicker');
  return new Promise((resolve, reject) =>
    DateTimePickerAndroid.open({
      mode,
      value,
      display: options.display,
      minimumDate: options.minimumDate,
      maximumDate: options.maximumDate,
      minuteInterval: options.minuteInterval,
      positiveButton: { textColor: options.confirmButtonColor },
      negativeButton: { textColor: options.cancelButtonColor },
      onValueChange: (_event, picked) => resolve(picked),
      onDismiss: () => resolve(undefined),
      onError: reject,
    }),
  );
}

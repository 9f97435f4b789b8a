import { displayToastAsync } from './toastService';

/** The usual words when something that the person asked for has failed, and can be tried again. */
export function sayFailure(): void {
  void displayToastAsync({ message: 'Something went wrong, please try again.', uniqueKey: 'failure' });
}

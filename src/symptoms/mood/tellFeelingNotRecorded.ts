/*
 * Shows a toast saying the mood wasn't recorded, without awaiting it.
 */
import { displayToastAsync } from '#/design/toast/toastService';

export function tellFeelingNotRecorded(): void {
  void displayToastAsync('Sorry, there was an error recording the selected mood.');
}

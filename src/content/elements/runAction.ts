import { trackError } from '#/analytics/errors';
import { isDataDrivenAction, type DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';

/** Runs what stands behind a card or button, without waiting. An action of a later version asks for an update. */
export function runAction(action: DataDrivenAction | undefined): void {
  if (action) executeAction(action).catch(trackError);
}

/** Like `runAction`, but passes over what is no action of this version. */
export function runKnownAction(action: DataDrivenAction | undefined): void {
  if (isDataDrivenAction(action)) runAction(action);
}

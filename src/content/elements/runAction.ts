import { trackError } from '#/analytics/errors';
import { isDataDrivenAction, type DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';

/** Runs what stands behind a card or button. Nobody waits for it. One that this version doesn't know asks for an update. */
export function runAction(action: DataDrivenAction | undefined): void {
  if (action) executeAction(action).catch(trackError);
}

/** The same, but passes over what is no action of this version. */
export function runKnownAction(action: DataDrivenAction | undefined): void {
  if (isDataDrivenAction(action)) runAction(action);
}

import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';
import { navigationService } from '#/navigation/navigationService';

/** Runs what a page of the journey leads to. What leads nowhere leads home. */
export async function runOrGoHome(action: unknown): Promise<void> {
  if (isDataDrivenAction(action)) await executeAction(action);
  else await navigationService.resetToHome();
}

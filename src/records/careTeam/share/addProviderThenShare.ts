import { CommonActions } from '@react-navigation/native';

import { executeAction } from '#/navigation/actions/executeAction';
import type { EmailOptions } from '#/navigation/email';
import { navigationService } from '#/navigation/navigationService';

/** A message that an assistant has drafted, and where it comes from. */
export interface SharedMessage {
  agentName?: string;
  multiAgentName?: string;
  responseId?: string | number;
  emailOptions?: EmailOptions;
}

/** Opens the care team; the way back from there leads to the sheet again. */
export function addProviderThenShare(message: SharedMessage): Promise<void> {
  async function onBack() {
    await navigationService.dispatchWithAction(CommonActions.goBack());
    await executeAction({ type: 'modal', payload: { type: 'shareWithCareTeam', ...message, scrollToEndOnly: true } });
  }
  const params = { disableSecondaryButton: true, fromShareWithCareTeam: true, onBack };
  return navigationService.dispatchWithAction(CommonActions.navigate('CareTeam', params));
}

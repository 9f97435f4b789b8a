import { CommonActions, StackActions } from '@react-navigation/native';

import { useAutoScrollContext } from '#/design/page/autoScroll';
import { executeAction } from '#/navigation/actions/executeAction';
import { navigationService } from '#/navigation/navigationService';
import { useActiveTab } from '#/navigation/useActiveTab';

import { CUSTOM } from '../symptomSections';
import { useOpenSymptomContent } from '../useOpenSymptomContent';
import type { SymptomSelection } from '../userSymptomsService';

const HOME_SECTION = 'trackers-and-reminders';

/** Where the logger leads to: it depends on where the person came from. */
export function useLeaving(from?: string) {
  const openSymptomContent = useOpenSymptomContent();
  const { activeBottomTabScreenName, activeBottomTabNavigator } = useActiveTab();
  const { setAutoScrollTargetId, setTargetRoute } = useAutoScrollContext();
  const isFromMood = from === 'mood-tracker';

  async function goToTab() {
    if (from === HOME_SECTION) {
      setAutoScrollTargetId(HOME_SECTION);
      setTargetRoute('Home');
    }
    // The tabs lie below, as they were left. Opened anew, they would have forgotten how far the person had read.
    const routes = navigationService.navigationRef.getRootState()?.routes ?? [];
    const tabs = routes.findIndex(({ name }) => name === 'BottomTabNavigator');
    if (tabs >= 0) return navigationService.dispatchWithAction(StackActions.pop(routes.length - 1 - tabs));
    const routeName = activeBottomTabScreenName ?? activeBottomTabNavigator ?? 'Home';
    await executeAction({ type: 'navigate', payload: { routeName } });
  }

  /** After a feeling the logger lies over the page that asked for it, and help over the logger. */
  async function handleBackAction(isOnContentPage = false) {
    if (!isFromMood) return goToTab();
    await navigationService.dispatchWithAction(isOnContentPage ? StackActions.pop(2) : CommonActions.goBack());
  }

  async function handleOnSuccess(isManagementWanted: boolean, selections: SymptomSelection[]) {
    const [symptom, ...others] = selections.filter(({ id }) => id !== CUSTOM);
    if (!isManagementWanted || !symptom || others.length > 0) return handleBackAction();
    const { symptom_key: target } = symptom;
    if (!target) return;
    openSymptomContent(target, { backAction: () => void handleBackAction(true) });
  }

  return { handleBackAction, handleOnSuccess };
}

import { StackActions } from '@react-navigation/native';

import { useAutoScrollContext } from '#/design/page/autoScroll';
import { navigationService } from '#/navigation/navigationService';
import { useAppRoute } from '#/navigation/useAppRoute';

import { CUSTOM } from '../symptomSections';
import { useOpenSymptomContent } from '../useOpenSymptomContent';
import type { SymptomSelection } from '../userSymptomsService';

const HOME_SECTION = 'trackers-and-reminders';

/** Where the logger leads to. */
export function useLeaving() {
  const { key, params } = useAppRoute<{ from: string; navigatedFromFinalizeQuestionnaire: boolean }>();
  const openSymptomContent = useOpenSymptomContent();
  const { setAutoScrollTargetId, setTargetRoute } = useAutoScrollContext();

  /** Closes the logger with the help above it, and the page that a dose was skipped on. All else stays as it was left. */
  async function handleBackAction() {
    const routes = navigationService.navigationRef.getRootState()?.routes ?? [];
    const own = routes.findIndex((route) => route.key === key);
    if (own < 0) return;
    if (params.from === HOME_SECTION) {
      setAutoScrollTargetId(HOME_SECTION);
      setTargetRoute('Home');
    }
    const kept = routes[own - 1]?.name === 'SkipMedication' ? own - 1 : own;
    // Nobody comes back to a questionnaire that is over.
    if (kept === 0 || params.navigatedFromFinalizeQuestionnaire) await navigationService.resetToHome();
    else await navigationService.dispatchWithAction(StackActions.pop(routes.length - kept));
  }

  async function handleOnSuccess(isManagementWanted: boolean, selections: SymptomSelection[]) {
    const [symptom, ...others] = selections.filter(({ id }) => id !== CUSTOM);
    if (!isManagementWanted || !symptom || others.length > 0) return handleBackAction();
    const { symptom_key: target } = symptom;
    if (target) openSymptomContent(target, { backAction: () => void handleBackAction() });
  }

  return { handleBackAction, handleOnSuccess };
}

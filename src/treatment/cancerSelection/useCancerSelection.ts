/*
 * Handles a tap on a cancer type and the saving that follows, for both pages and the footer. In
 * edit mode a tap only stores the pick in the shared context, and the footer saves it later;
 * otherwise the tap saves directly. Saving sends the disease, works out the next step and clears
 * the pick, in that order. The next step is then either taken or, for someone who has left,
 * announced as a toast.
 */
import { StackActions } from '@react-navigation/native';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { usePageSave } from '#/design/page/usePageSave';
import { useToast } from '#/design/toast/toastContext';
import type { ToastRequest } from '#/design/toast/toastService';
import type { DataDrivenSingleAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';
import { reloadAppActionsAsync } from '#/navigation/appActions';
import { navigationService } from '#/navigation/navigationService';
import { useUserProfile } from '#/user/useUserProfile';

import { diagnosisQuestionnaireAction } from '../diagnosisQuestionnaire';
import type { Disease } from '../diseases/diseasesService';
import { useSetDisease } from '../diseases/useSetDisease';
import {
  diagnosisAddedToast,
  getTimelineEditClinicalDetailsWithDiagnosisToastAction,
  getViewDiagnosisEventAction,
} from '../timeline/timelineUpdate';
import { reloadCurrentDiagnosisEvent } from '../timeline/useCurrentDiagnosisEvent';
import { useCancerSelectionContext } from './cancerSelectionContext';

/** How the two pages were opened. */
export interface CancerSelectionMode {
  /** There is no account yet: a tap saves at once, and the introduction of that cancer follows. */
  isOnboarding: boolean;
  /** Opened to update the timeline's clinical details, which it goes back to. */
  isTimelineUpdate: boolean;
  /**
   * Decides whether a questionnaire opens under its modal route.
   */
  isModalPresentation: boolean;
  /** A tap only selects; "Next" saves. */
  editMode: boolean;
}

export interface CancerSelectionOptions extends CancerSelectionMode {
  currentScreen: 'Promoted' | 'Search';
}

/** What both pages do with a cancer type that is tapped, and with the one that is picked when "Next" is. */
export function useCancerSelection({ currentScreen, ...mode }: CancerSelectionOptions) {
  const { disease: userDiseaseSlug } = useUserProfile();
  const { selectedDisease, setSelectedDisease, ...context } = useCancerSelectionContext();
  const { mutateAsync: setDisease, isDiseasePending } = useSetDisease();
  const { displayToast } = useToast();
  // The saving flag lives in the context, so a save begun by the footer also blocks taps on the
  // list, although each has its own instance of this hook.
  const { isSaving, saveAndGoOn } = usePageSave({
    report: handleDiseaseSelectionError,
    showFailure: () => displayToast('Your choice could not be saved. Please try again.'),
    failure: 'Your choice of a cancer could not be saved.',
    flag: [context.isSaving, context.setIsSaving],
  });
  const modeData = { onboarding: mode.isOnboarding, timeline_update: mode.isTimelineUpdate };

  function handlePressDiseaseSelectionButton(disease: Disease) {
    // A tap during a save would change the pick, which the save clears when it is done.
    if (isSaving) return;
    logAnalyticsEvent('CancerSelection-CancerButton-Click', {
      button_name: disease.name,
      current_screen: currentScreen,
      ...modeData,
    });
    if (mode.editMode) setSelectedDisease(disease);
    else void handleSaveDiseaseSelectionAndNavigate(disease);
  }

  function handleSaveDiseaseSelectionAndNavigate(disease: Disease) {
    const save = async () => {
      // The disease must be saved before the next step is prepared, since that step may load the
      // questions that belong to the new cancer. If either call throws, the line below is not
      // reached and the pick stays for another try.
      const nextStep = await prepareNextStep(mode, await setDisease({ disease, isOnboarding: mode.isOnboarding }));
      setSelectedDisease(null);
      return nextStep;
    };
    return saveAndGoOn(
      save,
      ({ goOn }) => goOn(),
      ({ news }) => displayToast(news),
    );
  }

  function handleDiseaseSelectionError(error: unknown) {
    trackError(error);
    logAnalyticsEvent(`CancerSelection-${currentScreen}-Error`, { error: String(error), ...modeData });
  }

  return {
    userDiseaseSlug,
    selectedDisease,
    setSelectedDisease,
    handlePressDiseaseSelectionButton,
    handleSaveDiseaseSelectionAndNavigate,
    isLoading: isSaving,
    isDiseasePending,
    // An unsaved pick outranks the profile: with breast cancer in the profile and prostate cancer
    // picked, only prostate cancer is marked. With no pick, the profile's own is.
    isDiseaseSelected: (slug: string) => slug === (selectedDisease?.slug ?? userDiseaseSlug),
  };
}

interface NextStep {
  goOn: () => unknown;
  /** For those who have left meanwhile. */
  news: ToastRequest;
}

/**
 * Does the loading but leaves navigation to the returned `goOn`, so that the caller can still
 * decide against it. `editMode` is taken out because the rest of the mode is passed on as page
 * params.
 */
async function prepareNextStep({ editMode: _, ...mode }: CancerSelectionMode, introduction: string): Promise<NextStep> {
  const news = 'Your cancer type was saved.';
  if (mode.isOnboarding) {
    const params = { target: introduction, isOnboarding: true, forceUserForward: true };
    return { goOn: () => navigationService.dispatchWithAction(StackActions.push('StaticContent', params)), news };
  }
  // Outside a timeline update nothing needs to be loaded first.
  if (!mode.isTimelineUpdate) return { goOn: () => navigationService.resetToHome(), news };

  // The new cancer may have questions of its own; without any the update is done.
  const questionnaire = diagnosisQuestionnaireAction((await reloadAppActionsAsync())?.namedActions);
  if (questionnaire) {
    const action = mode.isModalPresentation ? asModal(questionnaire) : questionnaire;
    const options = { additionalPayloadParams: { ...mode, forceUserForward: false } };
    return { goOn: () => executeAction(action, options), news };
  }
  // The disease is already saved here, so a failure to load the event is reported and not thrown.
  // The view action then gets null in place of an event.
  const diagnosisEvent = await reloadCurrentDiagnosisEvent().catch(trackError);
  const viewDiagnosis = () => void navigationService.navigateWithAction(getViewDiagnosisEventAction(diagnosisEvent || null));
  return {
    goOn: () => navigationService.navigateWithAction(getTimelineEditClinicalDetailsWithDiagnosisToastAction(viewDiagnosis)),
    news: diagnosisAddedToast(viewDiagnosis),
  };
}

/**
 * Changes the route name in a copy and leaves the given action as it was. Actions that lead
 * elsewhere are returned untouched.
 */
function asModal(action: DataDrivenSingleAction<'navigate'>) {
  if (action.payload?.routeName !== 'QuestionnaireLoader') return action;
  return { ...action, payload: { ...action.payload, routeName: 'QuestionnaireLoaderModal' } };
}

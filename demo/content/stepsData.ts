/*
 * Offers a fixed list of recommended steps and shows for each account which are completed.
 * Completion isn't stored on the step: it is a 'completedStep' event carrying the step's name. For
 * some steps the app sends that event when the card is tapped; for the others the backend records
 * it through `finishStep`.
 */
import { navigate, navigatePush, openArticle, type AppAction } from '../actions';
import { hasReported, type Account } from '../auth/accounts';

interface Step {
  /**
   * Ties the card to its event, so it must be unique and match the name given to `finishStep`.
   */
  stepName: string;
  title: string;
  description: string;
  callToAction: string;
  icon: string;
  action: AppAction;
  /** The backend sees by itself when it is done; any other step is done once opened. */
  isSeenByBackend?: true;
}

/**
 * The cards appear in this order.
 */
const steps: Step[] = [
  {
    stepName: 'questions',
    title: 'Get ready for your next appointment',
    description: 'Pick three questions that matter to you.',
    callToAction: 'See the list',
    icon: 'notebook',
    action: openArticle('questions-for-your-care-team'),
  },
  {
    stepName: 'care-team',
    title: 'Add your care team',
    description: 'Keep everyone in one place.',
    callToAction: 'Add',
    icon: 'two-cups',
    action: navigate('CareTeam'),
    isSeenByBackend: true,
  },
  {
    stepName: 'first-note',
    title: 'Write your first note',
    description: 'A thought, a name, or a phone number.',
    callToAction: 'Write',
    icon: 'envelope',
    action: navigatePush('EditNote', { noteType: 'SAVED' }),
    isSeenByBackend: true,
  },
  {
    stepName: 'words',
    title: 'Look up a word',
    description: 'The ones you’ll hear most, in plain English.',
    callToAction: 'Open',
    icon: 'books',
    action: openArticle('words-you-will-hear'),
  },
];

/**
 * Records the same event that the app would report. The name isn't checked against `steps`, so a
 * misspelled one would complete nothing.
 */
export function finishStep(account: Account, stepName: string): void {
  account.events.push({ eventName: 'completedStep', eventData: { stepName } });
}

/** Recommended steps. */
export function stepCards(account: Account, origin: string) {
  // Tapping 'words' reports the step and then opens the article. 'first-note' gets its bare
  // action, since opening the editor doesn't mean that a note was written; POST /note finishes it.
  return steps.map(({ stepName, title, description, callToAction, icon, action, isSeenByBackend }) => ({
    stepName,
    uiType: 'simple',
    status: hasReported(account, 'completedStep', { stepName }) ? 'completed' : 'unstarted',
    isDisabled: false,
    content: { title, description, callToAction, iconUrl: `${origin}/media/icons/${icon}` },
    callToAction,
    simpleAction: isSeenByBackend
      ? action
      : [{ type: 'actionableEvent', payload: { eventName: 'completedStep', eventData: { stepName } } }, action],
    analytics: { featureName: 'Journeys', componentName: 'Step', eventData: { step_name: stepName } },
  }));
}

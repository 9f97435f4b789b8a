import { identityGuard } from '#/base/api/identityEpoch';
import { isRecord, type ActionKind, type DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { showAlert } from '#/platform/alerts';

/** Anybody can put a link to the app on a page of theirs. So whatever one would change about a person waits for their word. */
const CHANGES: Record<ActionKind, string | null> = {
  acceptedAnswersVote: 'vote on an answer in the community',
  actionableEvent: 'record something in your name',
  alert: null,
  amplitudeUserProperty: null,
  analyticsEvent: null,
  bookmark: 'add something to your bookmarks',
  dismissModal: null,
  email: null,
  enablePushNotifications: null,
  flagControlled: null,
  marketingEvent: null,
  marketingUserDetail: 'change what advertising services hear about you',
  modal: null,
  navigate: null,
  navigateBack: null,
  navigatePush: null,
  patientProperty: 'change test results of your cancer in your profile',
  rateApp: null,
  refetchQueries: null,
  reloadAppActions: null,
  resetToHome: null,
  share: null,
  signatureRequest: 'prepare a form for you to sign',
  toast: null,
  updateApp: null,
  userLogout: 'sign you out',
  visitLongitudinalJourneyStepOrSection: 'mark a step of your guide as done',
  webBrowser: null,
};

/** Whether a link may run. Asks once, and only when there is something to ask. */
export async function mayRunLink(action: DataDrivenAction): Promise<boolean> {
  const changes = [...new Set(findChanges(action))];
  if (changes.length === 0) return true;
  const isSamePerson = identityGuard();
  return new Promise((resolve) =>
    showAlert({
      title: 'Allow this link?',
      message: `You opened a link that will:\n${changes.map((change) => `• ${change}`).join('\n')}\n\nDo you want this?`,
      buttons: [
        { text: 'No', style: 'cancel', onPress: () => resolve(false) },
        { text: 'Yes', onPress: () => resolve(isSamePerson()) },
      ],
    }),
  );
}

/** Actions can stand anywhere: in lists, behind flags and buttons, and in the parameters of a page. */
function findChanges(value: unknown): string[] {
  if (Array.isArray(value)) return value.flatMap(findChanges);
  if (!isRecord(value)) return [];
  const own = changeBy(value);
  return [...(own ? [own] : []), ...Object.values(value).flatMap(findChanges)];
}

function changeBy({ type, payload }: Record<string, unknown>): string | null {
  const { eventName, key } = isRecord(payload) ? payload : {};
  // It asks by itself.
  if (type === 'actionableEvent' && eventName === 'deleteAccount') return null;
  // Analytics hands this one on.
  const isForAdvertisers = type === 'amplitudeUserProperty' && key === 'marketingDiseaseCode';
  return CHANGES[isForAdvertisers ? 'marketingUserDetail' : (type as ActionKind)];
}

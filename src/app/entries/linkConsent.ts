import { identityGuard } from '#/base/api/identityEpoch';
import { isRecord, type ActionKind, type DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { showAlert } from '#/platform/alerts';

/*
 * Anybody can put a link to the app on a page of theirs. So whatever one would change about a person waits for their word,
 * and an alert out of a link doesn't pass for one of the app.
 */

const CHANGES: { [Kind in ActionKind]?: string } = {
  patientProperty: 'change test results of your cancer in your profile',
  actionableEvent: 'record something in your name',
  acceptedAnswersVote: 'vote on an answer in the community',
  userLogout: 'sign you out',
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
  const own = value.type === 'actionableEvent' && asksItself(value.payload) ? undefined : CHANGES[value.type as ActionKind];
  return [...(own ? [own] : []), ...Object.values(value).flatMap(findChanges)];
}

const asksItself = (payload: unknown) => isRecord(payload) && payload.eventName === 'deleteAccount';

/** The same, with alerts that say where they come from. */
export function withMarkedAlerts<Value>(value: Value): Value;
export function withMarkedAlerts(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withMarkedAlerts);
  if (!isRecord(value)) return value;
  const fields = Object.fromEntries(Object.entries(value).map(([name, field]) => [name, withMarkedAlerts(field)]));
  const { payload } = fields;
  if (value.type !== 'alert' || !isRecord(payload)) return fields;
  return { ...fields, payload: { ...payload, title: `From a link: ${payload.title ?? ''}` } };
}

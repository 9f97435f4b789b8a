import { BasicSmallCard } from '#/content/cards/BasicSmallCard';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import type { RouteName } from '#/navigation/routeTypes';

import type { UserMedication, UserTreatment } from '../userMedication';

interface Props {
  /** One of the two. */
  userMedication?: UserMedication;
  userTreatment?: UserTreatment;
  /** For what isn't taken any more. */
  hideActions?: boolean;
  isLast?: boolean;
  /** Its identity in the list. */
  medicationKey: string;
  /** The list that it stands in, for the events. */
  from: 'LandingPage' | 'PastMedications';
}

/** What the user takes, with the ways to log a dose. */
export function MedicationRow({ userMedication, userTreatment, hideActions, isLast, medicationKey, from }: Props) {
  const title = userMedication?.name ?? userTreatment?.title ?? '';
  const records = { userMedication, userTreatment };
  const [eventName, nameField, ownButton] = userMedication
    ? ['MedicationTracker-UserMedication-Click', 'medication_name', 'medication']
    : ['MedicationTracker-UserTreatment-Click', 'treatment_name', 'treatment'];

  const open = (button_name: string, routeName: RouteName, params: object): DataDrivenAction => [
    {
      type: 'analyticsEvent',
      payload: { eventName, eventData: { button_name, [nameField]: title, from } },
      requiresVersionGt: '0.0.0',
    },
    { type: 'navigate', payload: { routeName, params: { ...params } }, requiresVersionGt: '3.0.0' },
  ];

  const button = (text: string, routeName: RouteName) => ({
    text,
    accessibilityLabel: `${text} ${title}`,
    action: open(text, routeName, records),
  });

  return (
    <BasicSmallCard
      title={title}
      body={userMedication ? describe(userMedication) : userTreatment?.subtitle}
      icon={userMedication ? 'pill' : 'mixture_med'}
      action={open(ownButton, userMedication ? 'MedicationSummary' : 'TreatmentSummary', {
        mode: 'edit',
        ...records,
        source: 'medication-tracker',
      })}
      buttons={hideActions ? undefined : [button('Skip', 'SkipMedication'), button('Take', 'TakeMedication')]}
      isLast={isLast}
      testID={`MedicationRow-${medicationKey}`}
    />
  );
}

function describe({ foodInfo, dosage }: UserMedication): string | undefined {
  return [foodInfo, dosage].filter(Boolean).join('\n') || undefined;
}

import type { StyleProp, ViewStyle } from 'react-native';

import { AiAgentTriggerButton } from '#/ai/AiAgentTriggerButton';

interface Props {
  treatmentSets: readonly { treatmentSetId?: string }[];
  style?: StyleProp<ViewStyle>;
}

/** Asks for a comparison where there is more than one to choose from. */
export function CompareTreatments({ treatmentSets, style }: Props) {
  const treatmentSetsInFocusIds = treatmentSets.flatMap(({ treatmentSetId }) => treatmentSetId || []);
  if (treatmentSetsInFocusIds.length <= 1) return null;
  return (
    <AiAgentTriggerButton
      agentName="multiple-treatment-sets"
      variant="primary-inverse"
      agentVariables={{ treatmentSetsInFocusIds }}
      additionalEventData={{ treatment_sets_in_focus_ids: treatmentSetsInFocusIds }}
      style={style}
    />
  );
}

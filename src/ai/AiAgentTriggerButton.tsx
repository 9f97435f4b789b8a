import type { StyleProp, ViewStyle } from 'react-native';

export interface AiAgentTriggerButtonProps {
  agentName: string;
  variant?: 'primary' | 'secondary';
  style?: StyleProp<ViewStyle>;
  agentVariables?: Record<string, unknown>;
  additionalEventData?: Record<string, unknown>;
  disableAnalytics?: boolean;
}

/** Opens an assistant; draws nothing while the assistant is not offered to the user, as all are until the app has them. */
export function AiAgentTriggerButton(_props: AiAgentTriggerButtonProps) {
  return null;
}

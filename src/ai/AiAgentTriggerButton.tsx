interface Props {
  agentName: string;
  variant?: 'primary' | 'secondary';
  agentVariables?: Record<string, unknown>;
  additionalEventData?: Record<string, unknown>;
}

/** Opens an assistant; draws nothing while the assistant is not offered to the user, as all are until the app has them. */
export function AiAgentTriggerButton(_props: Props) {
  return null;
}

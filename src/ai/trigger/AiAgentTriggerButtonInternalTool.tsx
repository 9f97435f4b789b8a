import { AiAgentTriggerButtonUI, type AiAgentTriggerButtonUIProps } from './AiAgentTriggerButtonUI';
import { AnimatedRectangle } from './AnimatedRectangle';

interface Props extends AiAgentTriggerButtonUIProps {
  showAnimatedRectangle: boolean;
}

/** Shows staff the strip behind the label, too. */
export function AiAgentTriggerButtonInternalTool({ showAnimatedRectangle, ...button }: Props) {
  return (
    <>
      {showAnimatedRectangle ? <AnimatedRectangle trigger={button.triggerAnimation} /> : null}
      <AiAgentTriggerButtonUI {...button} />
    </>
  );
}

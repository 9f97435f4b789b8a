import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import { runKnownAction } from '../elements/runAction';
import { CtaContent, type CtaContentProps } from './CtaContent';
import type { CtaContentData } from './ctaContentData';
import { ModalIcon } from './ModalIcon';

interface Props {
  ctaContentData: CtaContentData;
  /** Called before the button's own action. */
  clientDefinedPrimaryButtonOnPress?: () => void;
  clientDefinedSecondaryButtonOnPress?: () => void;
}

/** A call to action as part of a screen. */
export function ApiDrivenCtaContent({ ctaContentData, ...props }: Props) {
  const { clientDefinedPrimaryButtonOnPress, clientDefinedSecondaryButtonOnPress } = props;
  return (
    <CtaContent
      {...convertCtaDataFromApiToCtaContentProps(
        ctaContentData,
        clientDefinedPrimaryButtonOnPress,
        clientDefinedSecondaryButtonOnPress,
      )}
    />
  );
}

export function convertCtaDataFromApiToCtaContentProps(
  { iconData, primaryButton, secondaryButton, ...data }: CtaContentData,
  beforePrimary?: () => void,
  beforeSecondary?: () => void,
): CtaContentProps {
  return {
    ...data,
    icon: iconData && <ModalIcon iconData={iconData} />,
    primaryButton: withPress(primaryButton, beforePrimary),
    secondaryButton: secondaryButton && withPress(secondaryButton, beforeSecondary),
  };
}

function withPress(button: { buttonText?: string; onPressAction?: DataDrivenAction }, before?: () => void) {
  function onPress() {
    before?.();
    runKnownAction(button.onPressAction);
  }
  return { buttonText: button.buttonText, onPress };
}

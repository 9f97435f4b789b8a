import { useState } from 'react';

import { ButtonLink } from '#/design/buttons/ButtonLink';
import { CancelButton } from '#/design/buttons/CancelButton';
import { NextButton } from '#/design/buttons/NextButton';
import { PersonalizationButton } from '#/design/buttons/PersonalizationButton';
import { PressableText } from '#/design/buttons/PressableText';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { SectionButton } from '#/design/buttons/SectionButton';
import { SimpleCheckbox } from '#/design/buttons/SimpleCheckbox';
import { StepArrow } from '#/design/buttons/StepArrow';
import { TextButton } from '#/design/buttons/TextButton';
import { WrappingTextButton } from '#/design/buttons/WrappingTextButton';
import { BackButton } from '#/design/page/BackButton';

import gene from '../../img/icon-gene.png';
import { Samples } from './Samples';

const VARIANTS = ['contained', 'outlined', 'text'] as const;
const CHEVRONS = ['arrow', 'spinner', 'radioButton', 'chevron'];

export function ButtonSamples() {
  const [isChecked, setIsChecked] = useState(false);
  return (
    <Samples
      title="Buttons"
      samples={{
        PrimaryButton: VARIANTS.map((variant) => (
          <PrimaryButton key={variant} styleVariant={variant}>
            {variant}
          </PrimaryButton>
        )),
        'PrimaryButton, full width, with icon': (
          <PrimaryButton fullWidth icon="share-variant">
            Share
          </PrimaryButton>
        ),
        'PrimaryButton, disabled and loading': (
          <>
            <PrimaryButton disabled>Disabled</PrimaryButton>
            <PrimaryButton loading>Loading</PrimaryButton>
          </>
        ),
        NextButton: <NextButton />,
        TextButton: <TextButton>Show more</TextButton>,
        WrappingTextButton: <WrappingTextButton>A label that may run over more than one line</WrappingTextButton>,
        PressableText: <PressableText>Resend the code</PressableText>,
        ButtonLink: <ButtonLink title="Not now" />,
        'BackButton and CancelButton': (
          <>
            <BackButton style={{ margin: 0 }} />
            <CancelButton />
          </>
        ),
        SectionButton: CHEVRONS.map((variant) => (
          <SectionButton key={variant} label="Breast cancer" subtitle={variant} chevronVariant={variant} />
        )),
        PersonalizationButton: (
          <PersonalizationButton label="Genomic testing" description="Find out what it can tell" icon={gene} />
        ),
        SimpleCheckbox: (
          <SimpleCheckbox
            accessibilityLabel="I agree"
            selected={isChecked}
            onPress={() => setIsChecked((checked) => !checked)}
          />
        ),
        StepArrow: <StepArrow />,
      }}
    />
  );
}

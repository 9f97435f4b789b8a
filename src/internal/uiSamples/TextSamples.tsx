import { Text } from '#/design/kit';
import { TextInput } from '#/design/kitForms';
import { PageHeader } from '#/design/page/PageHeader';
import {
  BodyLarge,
  BodyMedium,
  BodySmall,
  Caption,
  DeprecatedH2,
  DeprecatedLabel,
  DeprecatedP,
  Heading,
  HeadlineSmall,
  Label,
  LabelLarge,
  LabelMedium,
  LabelSmall,
  LegacyBodyText,
  LegacyLargeTitle,
  LegacyPlainText,
  LegacyTitle,
  MessageText,
  Paragraph,
  ShortTitle,
  TitleLarge,
  TitleMedium,
  TitleSmall,
} from '#/design/typography';

import { Samples } from './Samples';

const PLAIN_TEXTS = {
  HeadlineSmall, TitleLarge, TitleMedium, TitleSmall, BodyLarge, BodyMedium, BodySmall,
  LabelLarge, LabelMedium, LabelSmall, MessageText, ShortTitle, Caption,
  LegacyLargeTitle, LegacyTitle, LegacyBodyText, LegacyPlainText,
  DeprecatedH2, DeprecatedP, DeprecatedLabel,
};

const SIZES = ['large', 'medium', 'small', 'xSmall'] as const;

export function TextSamples() {
  return (
    <Samples
      title="Texts"
      samples={{
        'One style each': Object.entries(PLAIN_TEXTS).map(([name, TextComponent]) => (
          <TextComponent key={name}>{name}</TextComponent>
        )),
        Heading: SIZES.map((size) => <Heading key={size} size={size}>{`Heading ${size}`}</Heading>),
        Label: SIZES.map((size) => <Label key={size} size={size}>{`Label ${size}`}</Label>),
        Paragraph: SIZES.map((size) => <Paragraph key={size} size={size}>{`Paragraph ${size}`}</Paragraph>),
        'Kit text and input': (
          <>
            <Text>Text</Text>
            <TextInput mode="outlined" label="Text input" accessibilityLabel="Text input" value="" />
          </>
        ),
        PageHeader: <PageHeader title="Your care team" subtitle="Everyone who looks after you" />,
      }}
    />
  );
}

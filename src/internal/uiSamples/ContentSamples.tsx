import { View } from 'react-native';

import { Accordion } from '#/design/Accordion';
import { Annotations } from '#/design/Annotations';
import { Bookend } from '#/design/Bookend';
import { BoxContainer } from '#/design/BoxContainer';
import { LabelWithGradient } from '#/design/LabelWithGradient';
import { Markdown } from '#/design/markdown/Markdown';
import { MarkdownCollapsibleText } from '#/design/markdown/MarkdownCollapsibleText';
import { SectionedMarkdown } from '#/design/markdown/SectionedMarkdown';
import { ScalableImage } from '#/design/ScalableImage';
import { BodyMedium } from '#/design/typography';

import bell from '../../img/big-bell.png';
import { Samples } from './Samples';

const TEXT = `# Living with treatment

Take the tablets **with food**, at the *same time* each day. [Read more](https://example.com).

- Drink enough
- Rest when you need to
  1. Early
  2. Often

| Day | Dose | Note |
|---|---|---|
| Monday | 20 mg | Take **with food** daily |
| Tuesday | 20 mg | |
`;

const SECTIONS = 'What to expect.\n\n#### Before\n\nPack a bag.\n\n#### After\n\nRest.';

export function ContentSamples() {
  return (
    <Samples
      title="Content"
      samples={{
        Markdown: <Markdown>{TEXT}</Markdown>,
        SectionedMarkdown: <SectionedMarkdown>{SECTIONS}</SectionedMarkdown>,
        MarkdownCollapsibleText: <MarkdownCollapsibleText fullText={'A short summary.\n\nAnd all the rest.'} />,
        Accordion: (
          <Accordion
            sections={[
              { title: 'Inclusion Criteria', body: 'Adults in treatment.', testID: 'inclusion' },
              { title: 'Exclusion Criteria', body: 'None.', testID: 'exclusion' },
            ]}
          />
        ),
        Annotations: <Annotations annotations={['her2+', 'er-', 'brca1/2']} selectedAnnotation="er-" />,
        BoxContainer: (
          <BoxContainer.box>
            <BodyMedium>A bordered box</BodyMedium>
          </BoxContainer.box>
        ),
        Bookend: (
          <Bookend justifier="Chosen for you" buttons={[{ text: 'See all', action: { type: 'resetToHome' } }]} />
        ),
        ScalableImage: <ScalableImage source={bell} width={120} alt="" />,
        LabelWithGradient: (
          <View style={{ alignItems: 'flex-start' }}>
            <LabelWithGradient />
          </View>
        ),
      }}
    />
  );
}

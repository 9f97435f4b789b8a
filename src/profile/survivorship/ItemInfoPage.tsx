import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { SectionButton } from '#/design/buttons/SectionButton';
import { DividerComponent } from '#/design/DividerComponent';
import { PageHeader } from '#/design/page/PageHeader';
import { StandardPage } from '#/design/page/StandardPage';
import { BodyLarge, BodySmall, TitleMedium } from '#/design/typography';
import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';

import type { BubbleBoxItem } from './carePlan';

interface Props {
  testID: string;
  item: Partial<BubbleBoxItem>;
  introduction: string;
  /** Stands before the title on the button that explains more. */
  buttonPrefix: string;
  /** Text or a drawing under each label. */
  sections: { label: string; value: ReactNode }[];
}

/** The page behind one row of a care plan. */
export function ItemInfoPage({ testID, item, introduction, buttonPrefix, sections }: Props) {
  const { title = '', action } = item;
  return (
    <StandardPage testID={testID} standardBackBehavior>
      <PageHeader title={title} />
      <BodyLarge emphasis="medium">{introduction}</BodyLarge>
      {action ? (
        <SectionButton
          label={`${buttonPrefix} ${title}`}
          testID="ItemInfoActionButton"
          onPress={() => void (isDataDrivenAction(action) && executeAction(action))}
        />
      ) : null}
      {sections.map(({ label, value }, index) => (
        <View key={label} style={styles.section}>
          {index > 0 ? <DividerComponent disableTopMargin style={styles.rule} /> : null}
          <TitleMedium>{label}</TitleMedium>
          {typeof value === 'string' ? <BodyLarge emphasis="medium">{value}</BodyLarge> : value}
        </View>
      ))}
    </StandardPage>
  );
}

export const NotApplicable = () => <BodySmall>Not applicable</BodySmall>;

const styles = StyleSheet.create({
  section: { gap: 4, marginTop: 16 },
  rule: { marginBottom: 12 },
});

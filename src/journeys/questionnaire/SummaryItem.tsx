import { Pressable, StyleSheet, View } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { BodyLarge } from '#/design/typography';

import type { QuestionnaireSummaryItem } from './questionnaireState';

interface Props {
  item: QuestionnaireSummaryItem;
  index: number;
  handleItemPress: (questionKey: string, index: number) => void;
}

/** One answer in words, and the way to change it. */
export function SummaryItem({ item: { questionKey, summary }, index, handleItemPress }: Props) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.row} testID={`SummaryItem${index}View`}>
      <BodyLarge style={styles.text} testID={`SummaryItem${index}Text`}>
        {summary}
      </BodyLarge>
      <Pressable
        role="button"
        aria-label={`Edit ${summary}`}
        onPress={() => handleItemPress(questionKey, index)}
        style={styles.button}
        testID={`SummaryItem${index}EditButton`}
      >
        <MaterialCommunityIcon name="pencil-outline" size={24} color={colors.icon} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1, paddingVertical: 8 },
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
});

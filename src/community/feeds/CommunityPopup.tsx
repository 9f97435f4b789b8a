import { useFocusEffect } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';

import { logEvent } from '#/analytics/events';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { Text } from '#/design/kit';
import { COLORS } from '#/design/tokens/colors';
import { TEXT_STYLES } from '#/design/tokens/textStyles';

interface Props {
  testId: string;
  title?: string;
  /** One paragraph or several. */
  subtitle?: string | string[];
  agreeText?: string;
  onAgree: () => void;
  /** What the button has begun is still under way. */
  isLoading?: boolean;
  chip?: string;
  /** Logged each time the screen gains focus. */
  viewEvent?: string;
}

/** What the community asks people to agree to. */
export function CommunityPopup({ testId, title, subtitle, agreeText, onAgree, isLoading = false, chip, viewEvent }: Props) {
  useFocusEffect(() => {
    if (viewEvent) logEvent(viewEvent);
  });
  const paragraphs = Array.isArray(subtitle)
    ? subtitle.map((text, index) => ({ text, testID: `${testId}-subtitle${index}` }))
    : [{ text: subtitle, testID: `${testId}-subtitle` }];

  return (
    <ScrollView bounces={false} contentContainerStyle={styles.column}>
      {chip ? (
        <View style={styles.chip}>
          <Text testID={`${testId}-chip`} style={styles.chipText}>
            {chip}
          </Text>
        </View>
      ) : null}
      {title ? (
        <View accessible accessibilityRole="header">
          <Text testID={`${testId}-title`} style={[TEXT_STYLES.TITLE_LARGE, styles.text]}>
            {title}
          </Text>
        </View>
      ) : null}
      {paragraphs.map(({ text, testID }) =>
        text ? (
          <Text key={testID} testID={testID} style={[TEXT_STYLES.BODY_LARGE, styles.text, styles.paragraph]}>
            {text}
          </Text>
        ) : null,
      )}
      {agreeText ? (
        <PrimaryButton
          fullWidth
          testID={`${testId}-agreeButton`}
          loading={isLoading}
          disabled={isLoading}
          onPress={onAgree}
          labelStyle={styles.agreeText}
          style={styles.agree}
        >
          {agreeText}
        </PrimaryButton>
      ) : null}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  column: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingHorizontal: 32,
    paddingTop: 40,
    paddingBottom: 24,
  },
  chip: { marginBottom: 16, paddingHorizontal: 12, borderRadius: 8, backgroundColor: COLORS.YELLOW },
  chipText: { fontSize: 12, lineHeight: 24, fontWeight: '700', color: COLORS.SUBTLE_BLACK },
  text: { textAlign: 'center' },
  paragraph: { marginTop: 16 },
  agree: { marginTop: 32 },
  agreeText: { fontSize: 15, lineHeight: 20, fontWeight: '500', letterSpacing: 0.1, marginHorizontal: 24, marginVertical: 10 },
});

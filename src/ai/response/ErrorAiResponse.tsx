/*
 * Shows the agent's own error message with a button to try again. It keeps no state and makes no
 * request: a press only calls back to the parent, which decides what to render next.
 */
import { StyleSheet, View } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { COLORS } from '#/design/tokens/colors';
import { BodyMedium, LabelLarge } from '#/design/typography';

import type { SingleAgentProperties } from '../agentProperties';

interface Props {
  agentProperties: SingleAgentProperties;
  /**
   * Repeating the request is up to the caller, and so is taking this message away afterwards.
   */
  onRetry: () => void;
}

export function ErrorAiResponse({ agentProperties, onRetry }: Props) {
  return (
    <View style={styles.column} testID="ErrorAiResponse">
      <BodyMedium accessibilityLiveRegion="polite" style={styles.message}>
        {agentProperties.errorMessage}
      </BodyMedium>
      <PrimaryButton icon="replay" alignSelf="flex-start" labelStyle={styles.label} onPress={onRetry} testID="AiResponseRetryButton">
        <LabelLarge style={styles.retry}>Retry</LabelLarge>
      </PrimaryButton>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 24 },
  message: { color: COLORS.DARK_RED },
  label: { fontSize: 20, paddingHorizontal: 8 },
  retry: { color: COLORS.WHITE },
});

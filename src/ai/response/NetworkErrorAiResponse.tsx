/*
 * Shows a spinner beside the agent's message for a lost connection. It offers no retry and starts
 * none, so the parent has to replace it.
 */
import { StyleSheet, View } from 'react-native';

import { ActivityIndicator } from '#/design/kit';
import { COLORS } from '#/design/tokens/colors';
import { BodyMedium } from '#/design/typography';

import type { SingleAgentProperties } from '../agentProperties';

export function NetworkErrorAiResponse({ agentProperties }: { agentProperties: SingleAgentProperties }) {
  return (
    <View style={styles.row} testID="NetworkErrorAiResponse">
      <ActivityIndicator size="small" color={COLORS.DARK_GRAY} style={styles.spinner} />
      <BodyMedium emphasis="high" accessibilityLiveRegion="polite" style={styles.message}>
        {agentProperties.networkErrorMessage}
      </BodyMedium>
    </View>
  );
}

/**
 * The row's gap and the spinner's margin add up to 8 + 8 = 16 between the spinner and the message.
 */
const styles = StyleSheet.create({
  // Drafts may follow.
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 8, marginBottom: 24 },
  spinner: { marginRight: 8 },
  message: { flex: 1 },
});

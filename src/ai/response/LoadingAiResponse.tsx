/*
 * Shows a waiting text that moves through the agent's loading words by time alone, next to
 * blinking dots. It knows nothing of the request and stays until the parent replaces it.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { BodyMedium } from '#/design/typography';

import type { SingleAgentProperties } from '../agentProperties';
import { LoadingEllipses } from './LoadingEllipses';

/** When the second and the third word take their turn. */
const WORD_TIMES_MS = [1500, 2500];

export function LoadingAiResponse({ agentProperties }: { agentProperties: SingleAgentProperties }) {
  const [wordIndex, setWordIndex] = useState(0);

  useEffect(() => {
    // Both timers start together: the first word stands until 1500 ms, the second until 2500 ms,
    // and the third then remains.
    const timers = WORD_TIMES_MS.map((time, index) => setTimeout(() => setWordIndex(index + 1), time));
    return () => timers.forEach(clearTimeout);
  }, []);

  return (
    <View style={styles.row} testID="LoadingAiResponse">
      <BodyMedium style={styles.word}>{agentProperties.loadingWords[wordIndex]}</BodyMedium>
      <LoadingEllipses />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end' },
  word: { flexShrink: 1 },
});

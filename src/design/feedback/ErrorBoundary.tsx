/*
 * Catches errors thrown while the components below it render, reports them and draws an apology in
 * their place. React calls `getDerivedStateFromError` to switch the state and `componentDidCatch`
 * once the apology is in place. Errors from event handlers and promises don't arrive here.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { Component, type ErrorInfo, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { trackError } from '#/analytics/errors';

import { FONT_MULTIPLIER } from '../fontScale';

/** The last resort: once drawing has failed, this replaces the whole app until its next start. */
export class ErrorBoundary extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  /**
   * Reporting is a side effect, so it stands here and not in `getDerivedStateFromError`, which
   * React expects to be pure.
   */
  override componentDidCatch(error: Error, { componentStack }: ErrorInfo) {
    trackError(error, { componentStack });
  }

  override render() {
    // Nothing sets `hasFailed` back, so new children don't end the apology.
    return this.state.hasFailed ? <Apology /> : this.props.children;
  }
}

function Apology() {
  return (
    <LinearGradient colors={['#DC7B80', '#B77399']} style={styles.screen}>
      <View accessible accessibilityRole="alert" style={styles.texts}>
        <ApologyText>Sorry! Something unexpected happened.</ApologyText>
        <ApologyText>We have been notified and will look into it as soon as possible.</ApologyText>
      </View>
    </LinearGradient>
  );
}

/** Uses nothing of the app's own: that may be what failed. */
function ApologyText({ children }: { children: string }) {
  return (
    <Text style={styles.text} maxFontSizeMultiplier={FONT_MULTIPLIER}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, padding: 34 },
  texts: { paddingTop: '40%' },
  text: { padding: 5, color: 'white', fontFamily: 'Inter', fontSize: 15, fontWeight: '700', textAlign: 'center' },
});

import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { MaterialIcon } from '../icons/fonts';
import { Snackbar, Text } from '../kit';
import { useAppTheme } from '../theme';
import { COLORS } from '../tokens/colors';

interface Props {
  message?: string | null;
  visible: boolean;
  onDismiss: () => void;
  /** Milliseconds; the kit's own when absent. */
  duration?: number;
  wrapperStyle?: StyleProp<ViewStyle>;
}

/** The error of a form, near what caused it. */
export function ErrorToast({ message, visible, onDismiss, duration, wrapperStyle }: Props) {
  const { colors } = useAppTheme();
  return (
    <Snackbar
      // The kit counts the time from when it appears: each message appears anew.
      key={message}
      visible={visible && !!message}
      onDismiss={onDismiss}
      duration={duration}
      wrapperStyle={wrapperStyle}
      elevation={2}
      style={styles.toast}
    >
      <View accessible accessibilityRole="alert" style={styles.content}>
        <MaterialIcon name="error" size={20} color={colors.error} />
        <Text style={[styles.message, { color: colors.error }]}>{message}</Text>
      </View>
    </Snackbar>
  );
}

const styles = StyleSheet.create({
  toast: { margin: 0, backgroundColor: COLORS.ZRV_LIGHT_CREAM },
  content: { width: '100%', flexDirection: 'row', alignItems: 'center', paddingRight: 16 },
  message: { flexShrink: 1, marginLeft: 8, fontSize: 16, fontWeight: '500', lineHeight: 20 },
});

import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { MaterialIcon } from '../icons/fonts';
import { Snackbar, Text } from '../kit';
import { COLORS } from '../tokens/colors';

type Props = {
  message?: string | null;
  visible: boolean;
  onDismiss: () => void;
  /** Milliseconds; the kit's own when absent. */
  duration?: number;
  wrapperStyle?: StyleProp<ViewStyle>;
};

/** The error of a form, near what caused it. */
export function ErrorToast({ message, visible, onDismiss, duration, wrapperStyle }: Props) {
  return (
    <Snackbar
      visible={visible && !!message}
      onDismiss={onDismiss}
      duration={duration}
      wrapperStyle={wrapperStyle}
      elevation={2}
      style={styles.toast}
    >
      <View accessible accessibilityRole="alert" style={styles.content}>
        <MaterialIcon name="error" size={20} color={COLORS.RED} />
        <Text style={styles.message}>{message}</Text>
      </View>
    </Snackbar>
  );
}

const styles = StyleSheet.create({
  toast: { margin: 0, backgroundColor: COLORS.ZRV_LIGHT_CREAM },
  content: { width: '100%', flexDirection: 'row', alignItems: 'center', paddingRight: 16 },
  message: { flexShrink: 1, marginLeft: 8, color: COLORS.RED, fontSize: 16, fontWeight: '500', lineHeight: 20 },
});

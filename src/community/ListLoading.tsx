import { StyleSheet } from 'react-native';

import { ActivityIndicator } from '#/design/kit';
import { useAppTheme } from '#/design/theme';

/** Stands in a list while posts or comments are on their way. */
export function ListLoading() {
  const { colors } = useAppTheme();
  return <ActivityIndicator size="large" color={colors.primary} style={styles.loading} />;
}

const styles = StyleSheet.create({ loading: { marginTop: 32 } });

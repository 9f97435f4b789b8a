import { StyleSheet } from 'react-native';

/** The round buttons of the sheet, people and actions alike. */
export const shareSheetStyles = StyleSheet.create({
  item: { alignItems: 'center', gap: 4, width: 96 },
  circle: { alignItems: 'center', justifyContent: 'center', width: 56, height: 56, borderRadius: 28 },
  label: { textAlign: 'center' },
});

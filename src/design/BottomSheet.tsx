import { StyleSheet, TouchableOpacity } from 'react-native';

import { MaterialCommunityIcon } from './icons/fonts';
import { Text } from './kit';
import { SlidingSheet } from './SlidingSheet';
import { COLORS } from './tokens/colors';
import { TEXT_STYLES } from './tokens/textStyles';

export interface BottomSheetMenuItem {
  identifier: string;
  label: string;
  /** Glyph of the main icon font. */
  icon: string;
  callback?: () => void;
  testID?: string;
}

interface Props {
  menuItems: BottomSheetMenuItem[];
  visible: boolean;
  /** Asks the caller, with false, to hide the sheet. */
  setVisibility: (visible: boolean) => void;
  /** Called once the sheet has gone; the place to open another system screen from. */
  hideCallback?: () => void;
}

/** A menu that slides up from the bottom edge. */
export function BottomSheet({ menuItems, visible, setVisibility, hideCallback }: Props) {
  const close = () => setVisibility(false);
  return (
    <SlidingSheet
      visible={visible}
      onClose={close}
      onHidden={hideCallback}
      backdropLabel="Close menu"
      style={styles.panel}
      testID="BottomSheet"
    >
      {menuItems.map(({ identifier, callback, ...row }) => (
        <SheetRow
          key={identifier}
          {...row}
          onPress={() => {
            callback?.();
            close();
          }}
        />
      ))}
      <SheetRow label="Cancel" testID="BottomSheetCancel" onPress={close} />
    </SlidingSheet>
  );
}

interface RowProps {
  label: string;
  icon?: string;
  testID?: string;
  onPress: () => void;
}

/** The kit's own button would cut a long label off. */
function SheetRow({ label, icon, testID, onPress }: RowProps) {
  return (
    <TouchableOpacity
      accessibilityRole="button"
      testID={testID}
      onPress={onPress}
      style={[styles.row, !icon && styles.centeredRow]}
    >
      {icon ? <MaterialCommunityIcon name={icon} size={24} color={COLORS.BLACK_60} /> : null}
      <Text style={styles.label}>{label}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  panel: { borderRadius: 10, paddingVertical: 20 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 34, paddingHorizontal: 20, paddingVertical: 15 },
  centeredRow: { justifyContent: 'center' },
  label: { ...TEXT_STYLES.BODY_LARGE, flexShrink: 1, fontWeight: '700', color: COLORS.BLACK_60 },
});

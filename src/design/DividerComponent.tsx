/*
 * Wraps the kit's divider with a themed color and a top margin of 15, or 0 when `disableTopMargin`
 * is set.
 */
import { StyleSheet, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native';

import { Divider } from './kit';
import { useAppTheme } from './theme';

interface Props {
  disableTopMargin?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  onLayout?: (event: LayoutChangeEvent) => void;
}

/** The rule between the sections of a page. */
export function DividerComponent({ disableTopMargin = false, style, testID, onLayout }: Props) {
  const { colors } = useAppTheme();
  // The caller's style comes last and so wins over the color and the margin set here.
  return (
    <Divider
      testID={testID}
      onLayout={onLayout}
      style={[
        styles.divider,
        { borderTopColor: colors.borderColorOnSurface, marginTop: disableTopMargin ? 0 : 15 },
        style,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  divider: { flexGrow: 1, borderTopWidth: 0.75 },
});

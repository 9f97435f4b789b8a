import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { FONT_MULTIPLIER } from '#/design/fontScale';
import { MaterialCommunityIcon, type MaterialCommunityIconName } from '#/design/icons/fonts';
import { Text } from '#/design/kit';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';

/** Entries grow with the phone's text size up to here. */
export const maxFontSizeMultiplier = FONT_MULTIPLIER;

interface Props {
  iconName: MaterialCommunityIconName;
  labelText: string;
  /** These two take the place of the usual style. */
  containerStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  maxFontSizeMultiplier?: number;
  iconSize?: number;
}

/** What stands on an entry of a list. */
export function DrawerItemLabel({ iconName, labelText, containerStyle, labelStyle, iconSize = 20, ...props }: Props) {
  const { colors } = useAppTheme();
  const styles = useDrawerStyles();
  return (
    <View style={containerStyle ?? styles.drawerItem}>
      <MaterialCommunityIcon name={iconName} size={iconSize} color={colors.icon} />
      <Text
        maxFontSizeMultiplier={props.maxFontSizeMultiplier ?? maxFontSizeMultiplier}
        style={labelStyle ?? styles.drawerItemLabel}
      >
        {labelText}
      </Text>
    </View>
  );
}

export function useDrawerStyles() {
  const { fonts } = useAppTheme();
  return StyleSheet.create({
    drawerItem: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', marginLeft: 4 },
    drawerItemLabel: {
      ...fonts.medium,
      flexShrink: 1,
      marginLeft: 32,
      fontSize: 14,
      lineHeight: 20,
      fontWeight: '500',
      color: COLORS.BLACK_60,
    },
    dividerMargin: { marginVertical: 4 },
  });
}

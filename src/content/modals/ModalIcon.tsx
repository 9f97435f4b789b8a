import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { Text } from '#/design/kit';
import { COLORS } from '#/design/tokens/colors';
import { CachedImage } from '#/platform/imageView';

import type { CtaContentData } from './ctaContentData';

const DEFAULT_SIZE = 48;

/** The icon of a call to action; nothing for a type that this version doesn't know. */
export function ModalIcon({ iconData }: { iconData: NonNullable<CtaContentData['iconData']> }) {
  switch (iconData.type) {
    case 'url': {
      const side = iconData.iconSize || DEFAULT_SIZE;
      return <CachedImage source={{ uri: iconData.iconUrl }} style={{ width: side, height: side }} testID="ModalIcon" />;
    }
    case 'chip':
      return (
        <CtaChip
          chipText={iconData.chipText}
          chipStyle={{
            backgroundColor: iconData.chipColor ?? COLORS.YELLOW,
            paddingVertical: iconData.chipPaddingVertical ?? 6,
            paddingHorizontal: iconData.chipPaddingHorizontal ?? 8,
            borderRadius: iconData.chipBorderRadius ?? 8,
          }}
          chipTextStyle={{ color: iconData.chipTextColor }}
        />
      );
    default:
      return null;
  }
}

interface CtaChipProps {
  chipText?: string;
  chipStyle?: StyleProp<ViewStyle>;
  chipTextStyle?: StyleProp<TextStyle>;
}

export function CtaChip({ chipText, chipStyle, chipTextStyle }: CtaChipProps) {
  return (
    <View style={chipStyle} testID="CtaChip">
      <Text style={[styles.chipText, chipTextStyle]}>{chipText}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ chipText: { fontSize: 14, fontWeight: '700' } });

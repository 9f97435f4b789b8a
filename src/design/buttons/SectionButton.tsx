import type { ReactNode } from 'react';
import {
  Image,
  StyleSheet,
  TouchableOpacity,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { LoadingIndicator } from '../feedback/LoadingIndicator';
import { MaterialCommunityIcon } from '../icons/fonts';
import { ActivityIndicator, Text } from '../kit';
import { useAppTheme } from '../theme';
import { COLORS } from '../tokens/colors';
import { TEXT_STYLES } from '../tokens/textStyles';

interface TrailingProps {
  /** "arrow", "spinner", "loading" or "radioButton"; anything else shows a chevron. */
  chevronVariant?: string;
  chevronColor?: string;
  radioButtonStatus?: 'checked' | 'unchecked';
}

export interface SectionButtonProps extends TrailingProps {
  label?: string;
  subtitle?: string;
  /** Address of an image before the label. */
  iconImage?: string;
  showRadioButton?: boolean;
  hideChevron?: boolean;
  disabled?: boolean;
  isLegacy?: boolean;
  backgroundColor?: string;
  definedActionButtonStyle?: { component?: StyleProp<ViewStyle>; buttonLabel?: StyleProp<TextStyle> };
  style?: StyleProp<ViewStyle>;
  buttonLabelStyle?: StyleProp<TextStyle>;
  subtitleLabelStyle?: StyleProp<TextStyle>;
  testID?: string;
  onPress?: () => void;
}

/** Only shows the state: the whole row is what can be pressed. */
function RadioMark({ status, color }: { status?: 'checked' | 'unchecked'; color: string }) {
  return (
    <MaterialCommunityIcon
      name={status === 'checked' ? 'radiobox-marked' : 'radiobox-blank'}
      size={24}
      color={color}
      style={styles.radioMark}
    />
  );
}

function TrailingElement({ chevronVariant = 'arrow', chevronColor, radioButtonStatus }: TrailingProps) {
  const { colors } = useAppTheme();
  const variants = new Map<string, ReactNode>([
    ['arrow', <TrailingIcon key="arrow" name="arrow-right" color={chevronColor ?? colors.primary} />],
    ['spinner', <ActivityIndicator key="spinner" size="small" animating />],
    ['loading', <LoadingIndicator key="loading" visible />],
    ['radioButton', <RadioMark key="radioButton" status={radioButtonStatus} color={colors.primary} />],
  ]);
  return variants.get(chevronVariant) ?? <TrailingIcon name="chevron-right" color={colors.icon} />;
}

function TrailingIcon({ name, color }: { name: string; color: string }) {
  return <MaterialCommunityIcon name={name} size={24} color={color} style={styles.trailingIcon} />;
}

/** For the `style` of a chosen row: a thicker frame, around texts that stay where they are. */
export const CHOSEN_ROW = { borderWidth: 2, paddingVertical: 15, paddingHorizontal: 11 };

/** A bordered row that opens a section of a page. */
export function SectionButton({
  label,
  subtitle,
  iconImage,
  showRadioButton,
  radioButtonStatus,
  hideChevron,
  chevronVariant,
  chevronColor,
  disabled,
  isLegacy,
  backgroundColor = 'white',
  definedActionButtonStyle,
  style,
  buttonLabelStyle,
  subtitleLabelStyle,
  testID,
  onPress,
}: SectionButtonProps) {
  const { colors } = useAppTheme();
  if (!label && !subtitle) return null;

  const isRadio = showRadioButton || chevronVariant === 'radioButton';
  return (
    <TouchableOpacity
      accessibilityRole={isRadio ? 'radio' : 'button'}
      aria-checked={isRadio ? radioButtonStatus === 'checked' : undefined}
      disabled={disabled}
      testID={testID}
      onPress={onPress}
      style={[
        styles.row,
        { borderColor: colors.borderColorOnSurface },
        definedActionButtonStyle?.component,
        style,
        isLegacy && { backgroundColor },
        disabled && styles.disabled,
      ]}
    >
      {iconImage ? <Image source={{ uri: iconImage }} style={styles.image} /> : null}
      {showRadioButton ? <RadioMark status={radioButtonStatus} color={COLORS.WHITE} /> : null}
      <View style={[styles.texts, hideChevron && styles.textsAlone]}>
        {label ? (
          <Text
            style={[
              isLegacy ? styles.legacyLabel : [TEXT_STYLES.TITLE_MEDIUM, { color: colors.primary }],
              definedActionButtonStyle?.buttonLabel,
              buttonLabelStyle,
            ]}
          >
            {label}
          </Text>
        ) : null}
        {subtitle ? <Text style={[styles.subtitle, subtitleLabelStyle]}>{subtitle}</Text> : null}
      </View>
      {hideChevron ? null : (
        <TrailingElement
          chevronVariant={chevronVariant}
          chevronColor={chevronColor}
          radioButtonStatus={radioButtonStatus}
        />
      )}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  subtitle: { fontSize: 14 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    marginTop: 16,
    paddingVertical: 16,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
  },
  disabled: { opacity: 0.5 },
  image: { width: 32, height: 32, marginRight: 8 },
  texts: { flex: 1, marginRight: 12 },
  textsAlone: { marginRight: 0 },
  legacyLabel: { flexGrow: 1, fontSize: 16 },
  radioMark: { padding: 6 },
  trailingIcon: { marginLeft: 'auto' },
});

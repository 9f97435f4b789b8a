/**
 * The app's text components: each applies one text style, picks its colour by emphasis and caps the font scale. The
 * caller's `style` always wins. Some hand every further property on to the text, others only those their type names.
 */
import type { TextStyle } from 'react-native';

import { FONT_MULTIPLIER } from './fontScale';
import { Text, type TextProps } from './kit';
import { useAppTheme } from './theme';
import { TEXT_STYLES, TEXT_STYLES_V2 } from './tokens/textStyles';

export type Emphasis = 'primary' | 'high' | 'medium';

interface EmphasisProps extends TextProps {
  emphasis?: Emphasis;
}
interface DisablingProps extends EmphasisProps {
  disabled?: boolean;
}
type FixedProps = Pick<
  TextProps,
  'children' | 'style' | 'testID' | 'numberOfLines' | 'textBreakStrategy' | 'maxFontSizeMultiplier'
>;
type FixedDisablingProps = FixedProps & Pick<DisablingProps, 'emphasis' | 'disabled'>;

/** Short titles and captions stand where there is little room to grow. */
const SHORT_TEXT_MULTIPLIER = 1.2;

const emphasisRoles = {
  primary: 'primary',
  high: 'textOnSurfaceHighEmphasisBlack',
  medium: 'textOnSurfaceMediumEmphasisBlack',
} as const;

const inverseEmphasisRoles = {
  primary: 'primary',
  high: 'textOnSurfaceHighEmphasisWhite',
  medium: 'textOnSurfaceMediumEmphasisWhite',
} as const;

function useTextColor(emphasis: Emphasis, disabled = false, inverse = false) {
  const { colors } = useAppTheme();
  const role = disabled ? 'disabled' : (inverse ? inverseEmphasisRoles : emphasisRoles)[emphasis];
  return role && { color: colors[role] };
}

/** The colour that an emphasis stands for, as a style sheet. */
export function useTypographyStyles(emphasis: Emphasis = 'high') {
  return { textColor: useTextColor(emphasis) };
}

function fixedProps({ children, testID, numberOfLines, textBreakStrategy, maxFontSizeMultiplier }: FixedProps) {
  return {
    children,
    testID,
    numberOfLines,
    textBreakStrategy,
    maxFontSizeMultiplier,
  };
}

export function BodyLarge({ emphasis = 'high', disabled, style, ...rest }: DisablingProps) {
  return <Text {...rest} style={[TEXT_STYLES.BODY_LARGE, useTextColor(emphasis, disabled), style]} />;
}

export function BodyMedium({ emphasis = 'medium', disabled, style, ...rest }: DisablingProps) {
  return <Text {...rest} style={[TEXT_STYLES.BODY_MEDIUM, useTextColor(emphasis, disabled), style]} />;
}

export function BodySmall({ emphasis = 'medium', disabled, style, ...rest }: DisablingProps) {
  return <Text {...rest} style={[TEXT_STYLES.BODY_SMALL, useTextColor(emphasis, disabled), style]} />;
}

export function MessageText({ emphasis = 'medium', disabled, style, ...rest }: DisablingProps) {
  return <Text {...rest} style={[TEXT_STYLES.MESSAGE_TEXT, useTextColor(emphasis, disabled), style]} />;
}

export function TitleSmall({ emphasis = 'medium', disabled, style, ...rest }: DisablingProps) {
  return <Text {...rest} style={[TEXT_STYLES.TITLE_SMALL, useTextColor(emphasis, disabled), style]} />;
}

export function LabelLarge({ emphasis = 'high', style, ...rest }: EmphasisProps) {
  return <Text {...rest} style={[TEXT_STYLES.LABEL_LARGE, useTextColor(emphasis), style]} />;
}

export function LabelMedium({ emphasis = 'high', style, ...rest }: EmphasisProps) {
  return <Text {...rest} style={[TEXT_STYLES.LABEL_MEDIUM, useTextColor(emphasis), style]} />;
}

export function LabelSmall({ style, ...rest }: TextProps) {
  return <Text {...rest} style={[TEXT_STYLES.LABEL_SMALL, useTextColor('high'), style]} />;
}

export function TitleLarge({
  emphasis = 'high',
  style,
  ...rest
}: Omit<FixedProps, 'maxFontSizeMultiplier'> & { emphasis?: Emphasis }) {
  return (
    <Text
      {...fixedProps(rest)}
      maxFontSizeMultiplier={FONT_MULTIPLIER}
      style={[TEXT_STYLES.TITLE_LARGE, useTextColor(emphasis), style]}
    />
  );
}

export function TitleMedium({
  emphasis = 'high',
  disabled,
  inverse,
  style,
  ...rest
}: FixedDisablingProps & {
  /** For text on a dark ground. */
  inverse?: boolean;
}) {
  return (
    <Text {...fixedProps(rest)} style={[TEXT_STYLES.TITLE_MEDIUM, useTextColor(emphasis, disabled, inverse), style]} />
  );
}

export function ShortTitle({
  emphasis = 'high',
  disabled,
  maxFontSizeMultiplier = SHORT_TEXT_MULTIPLIER,
  style,
  ...rest
}: FixedDisablingProps) {
  return (
    <Text
      {...fixedProps(rest)}
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      style={[TEXT_STYLES.SHORT_TITLE, useTextColor(emphasis, disabled), style]}
    />
  );
}

export function Caption({
  emphasis = 'high',
  disabled,
  maxFontSizeMultiplier = SHORT_TEXT_MULTIPLIER,
  style,
  ...rest
}: FixedDisablingProps) {
  return (
    <Text
      {...fixedProps(rest)}
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      style={[TEXT_STYLES.CAPTION, useTextColor(emphasis, disabled), style]}
    />
  );
}

export function HeadlineSmall({
  children,
  testID,
  maxFontSizeMultiplier,
  textBreakStrategy = 'simple',
  style,
}: Omit<FixedProps, 'numberOfLines'>) {
  return (
    <Text
      testID={testID}
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      textBreakStrategy={textBreakStrategy}
      style={[TEXT_STYLES.HEADLINE_SMALL, useTextColor('high'), style]}
    >
      {children}
    </Text>
  );
}

type Size = 'large' | 'medium' | 'small' | 'xSmall';
interface SizedProps extends EmphasisProps {
  size?: Size;
}

const headings = {
  large: TEXT_STYLES_V2.HEADING_LARGE,
  medium: TEXT_STYLES_V2.HEADING_MEDIUM,
  small: TEXT_STYLES_V2.HEADING_SMALL,
  xSmall: TEXT_STYLES_V2.HEADING_XSMALL,
};

const labels = {
  large: TEXT_STYLES_V2.LABEL_LARGE,
  medium: TEXT_STYLES_V2.LABEL_MEDIUM,
  small: TEXT_STYLES_V2.LABEL_SMALL,
  xSmall: TEXT_STYLES_V2.LABEL_XSMALL,
};

const paragraphs = {
  large: TEXT_STYLES_V2.PARAGRAPH_LARGE,
  medium: TEXT_STYLES_V2.PARAGRAPH_MEDIUM,
  small: TEXT_STYLES_V2.PARAGRAPH_SMALL,
  xSmall: TEXT_STYLES_V2.PARAGRAPH_XSMALL,
};

export function Heading({ size, emphasis, style, ...rest }: SizedProps) {
  return <Text {...rest} style={[size && headings[size], useTypographyStyles(emphasis).textColor, style]} />;
}

export function Label({ size, emphasis, style, ...rest }: SizedProps) {
  return <Text {...rest} style={[size && labels[size], useTypographyStyles(emphasis).textColor, style]} />;
}

export function Paragraph({ size, emphasis, style, ...rest }: SizedProps) {
  return <Text {...rest} style={[size && paragraphs[size], useTypographyStyles(emphasis).textColor, style]} />;
}

export function LegacyLargeTitle({ textBreakStrategy = 'simple', style, ...rest }: TextProps) {
  return (
    <Text
      {...rest}
      textBreakStrategy={textBreakStrategy}
      style={[{ fontSize: 26, fontWeight: 'bold', lineHeight: 39 }, useTextColor('high'), style]}
    />
  );
}

export function LegacyTitle({ style, ...rest }: TextProps) {
  return <Text {...rest} style={[{ fontSize: 20, fontWeight: 'bold', lineHeight: 27 }, useTextColor('high'), style]} />;
}

const legacyBodySizes = {
  '1': { fontSize: 15, fontWeight: '300', lineHeight: 27 },
  '2': { fontSize: 15, fontWeight: '300', lineHeight: 22 },
  large: { fontSize: 20, lineHeight: 38 },
  micro: { fontSize: 12, fontWeight: '600', lineHeight: 16 },
  bold: { fontSize: 18, fontWeight: '500', lineHeight: 22 },
} as const;

export function LegacyBodyText({
  children,
  size = '1',
  maxFontSizeMultiplier,
  testID,
  style,
}: Pick<FixedProps, 'children' | 'maxFontSizeMultiplier' | 'testID' | 'style'> & {
  size?: keyof typeof legacyBodySizes;
}) {
  return (
    <Text maxFontSizeMultiplier={maxFontSizeMultiplier} testID={testID} style={[legacyBodySizes[size], style]}>
      {children}
    </Text>
  );
}

const legacyPlainSizes = new Map<string, TextStyle>([
  ['large', TEXT_STYLES.large],
  ['small', TEXT_STYLES.small],
]);

export function LegacyPlainText({
  children,
  size = 'Regular',
  maxFontSizeMultiplier,
  allowFontScaling = true,
  style,
}: Pick<TextProps, 'children' | 'maxFontSizeMultiplier' | 'allowFontScaling' | 'style'> & {
  /** "large", "small" or "regular", in any case. */
  size?: string;
}) {
  return (
    <Text
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      allowFontScaling={allowFontScaling}
      style={[legacyPlainSizes.get(size.toLowerCase()) ?? TEXT_STYLES.regular, style]}
    >
      {children}
    </Text>
  );
}

export function DeprecatedP({ style, ...rest }: TextProps) {
  return <Text {...rest} style={[TEXT_STYLES.DEPRECATED_P, style]} />;
}

export function DeprecatedLabel({ style, ...rest }: TextProps) {
  return <Text {...rest} style={[TEXT_STYLES.DEPRECATED_LABEL, style]} />;
}

export function DeprecatedH2({ style, ...rest }: TextProps) {
  return <Text {...rest} style={[TEXT_STYLES.DEPRECATED_H2, style]} />;
}

export function DeprecatedH3({ style, ...rest }: TextProps) {
  return <Text {...rest} style={[TEXT_STYLES.DEPRECATED_H3, style]} />;
}

/** A line of a list. */
export function DeprecatedLi({ children, style, ...rest }: TextProps) {
  return (
    <Text {...rest} style={[{ marginBottom: 10 }, style]}>
      {'• '}
      {children}
    </Text>
  );
}

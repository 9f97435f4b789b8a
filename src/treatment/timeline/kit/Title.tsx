import { Text, type TextProps } from '#/design/kit';
import { COLORS } from '#/design/tokens/colors';
import { TEXT_STYLES_V2 } from '#/design/tokens/textStyles';
import { useTypographyStyles, type Emphasis } from '#/design/typography';

const SIZES = {
  large: TEXT_STYLES_V2.TITLE_LARGE,
  medium: TEXT_STYLES_V2.TITLE_MEDIUM,
  small: TEXT_STYLES_V2.TITLE_SMALL,
};

interface Props extends TextProps {
  size: keyof typeof SIZES;
  emphasis?: Emphasis;
}

/** Goes with `Label` and `Paragraph`. */
export function Title({ size, emphasis, style, ...text }: Props) {
  const { textColor } = useTypographyStyles(emphasis);
  return <Text {...text} style={[SIZES[size], emphasis ? textColor : { color: COLORS.BLACK_87 }, style]} />;
}

import { Text, type TextProps } from '#/design/kit';

/** The kit's text in its usual size, which browsers enlarge with the phone's only if they are given it. */
export function PlainText({ style, ...props }: TextProps) {
  return <Text style={[{ fontSize: 14 }, style]} {...props} />;
}

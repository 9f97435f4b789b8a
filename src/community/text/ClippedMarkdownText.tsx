import { trackError } from '#/analytics/errors';
import { COLORS } from '#/design/tokens/colors';
import { MessageText } from '#/design/typography';
import { openURL } from '#/navigation/openURL';

/** More than any screen shows in four lines. */
const LONGEST_TEXT = 3000;

const LINK = /\[([^\]]+)\]\((https?:\/\/[^\s)]+)\)|https?:\/\/[^\s)]+/g;

interface Segment {
  text: string;
  target?: string;
}

/** The beginning of what somebody has written. Only addresses that name their protocol can be pressed. */
export function ClippedMarkdownText({ message }: { message: string }) {
  return (
    <MessageText emphasis="high" numberOfLines={4} ellipsizeMode="tail">
      {segmentsOf(message.slice(0, LONGEST_TEXT)).map(({ text, target }, index) =>
        target ? (
          <MessageText key={index} accessibilityRole="link" onPress={() => void openURL(target).catch(trackError)} style={linkStyle}>
            {text}
          </MessageText>
        ) : (
          text
        ),
      )}
    </MessageText>
  );
}

export function segmentsOf(message: string): Segment[] {
  const segments: Segment[] = [];
  let end = 0;
  for (const { index, 0: match, 1: label = match, 2: target = match } of message.matchAll(LINK)) {
    segments.push({ text: message.slice(end, index) }, { text: label, target });
    end = index + match.length;
  }
  return [...segments, { text: message.slice(end) }].filter(({ text }) => text);
}

const linkStyle = { color: COLORS.ZRV_BLUE, textDecorationLine: 'underline' } as const;

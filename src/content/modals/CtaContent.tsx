import { useState, type ReactNode } from 'react';
import {
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
  type LayoutChangeEvent,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { Text } from '#/design/kit';
import type { MarkdownRules } from '#/design/markdown/createMarkdownRules';
import { Markdown } from '#/design/markdown/Markdown';
import { MODAL_MARKDOWN_RULES } from '#/design/markdown/markdownRules';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';

interface CtaButton {
  buttonText?: string;
  onPress: () => void;
}

export interface CtaContentProps {
  /** A body that is too long scrolls between the title and the buttons. */
  scrollable?: boolean;
  icon?: ReactNode;
  title?: string;
  bodyMarkdown?: string;
  markdownRules?: MarkdownRules;
  primaryButton: CtaButton;
  secondaryButton?: CtaButton;
  /** Laid over the parts. */
  customStyles?: {
    contentContainer?: StyleProp<ViewStyle>;
    header?: StyleProp<TextStyle>;
    bodyContainer?: StyleProp<ViewStyle>;
    buttonsContainer?: StyleProp<ViewStyle>;
  };
}

/** An icon, a title, a text, and one or two buttons. */
export function CtaContent({ scrollable = false, icon, title, customStyles = {}, ...props }: CtaContentProps) {
  const { height } = useWindowDimensions();
  const { isOverflowing, ...sizeWatch } = useOverflow();
  const body = <Markdown rules={props.markdownRules ?? MODAL_MARKDOWN_RULES}>{props.bodyMarkdown ?? ''}</Markdown>;

  return (
    <View
      testID="CtaContent"
      style={[styles.content, scrollable && { maxHeight: 0.8 * height }, customStyles.contentContainer]}
    >
      {icon}
      {title ? <Text style={[styles.title, customStyles.header]}>{title}</Text> : null}
      {scrollable ? (
        <ScrollView {...sizeWatch} bounces={false} style={[styles.scrollingBody, customStyles.bodyContainer]}>
          {body}
        </ScrollView>
      ) : (
        <View style={[styles.body, customStyles.bodyContainer]}>{body}</View>
      )}
      <View style={[styles.buttons, isOverflowing && styles.raised, customStyles.buttonsContainer]}>
        <PrimaryButton
          fullWidth
          buttonColor={COLORS.ZRV_DARK_BLUE}
          style={isOverflowing && styles.primaryButtonOverText}
          onPress={props.primaryButton.onPress}
          testID="CtaContentPrimaryButton"
        >
          {props.primaryButton.buttonText}
        </PrimaryButton>
        {props.secondaryButton ? (
          <PrimaryButton
            fullWidth
            styleVariant="text"
            buttonColor={COLORS.ZRV_DARK_BLUE}
            onPress={props.secondaryButton.onPress}
            testID="CtaContentSecondaryButton"
          >
            {props.secondaryButton.buttonText}
          </PrimaryButton>
        ) : null}
      </View>
    </View>
  );
}

/** Whether a scroll view holds more than it shows. */
function useOverflow() {
  const [contentHeight, setContentHeight] = useState(0);
  const [visibleHeight, setVisibleHeight] = useState(0);
  return {
    isOverflowing: visibleHeight > 0 && Math.round(contentHeight) > Math.round(visibleHeight),
    onContentSizeChange: (_width: number, height: number) => setContentHeight(height),
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setVisibleHeight(nativeEvent.layout.height),
  };
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingTop: SPACING.BASE },
  title: { marginTop: SPACING.SMALL, paddingHorizontal: SPACING.BASE, fontSize: 22, fontWeight: '500', textAlign: 'center' },
  body: { alignSelf: 'stretch', paddingHorizontal: SPACING.BASE },
  scrollingBody: { alignSelf: 'stretch', flexGrow: 0, paddingHorizontal: SPACING.BASE },
  buttons: { alignSelf: 'stretch', gap: SPACING.TINY, padding: SPACING.BASE },
  raised: {
    paddingTop: 0,
    borderTopWidth: 1,
    borderTopColor: COLORS.BLACK_12,
    backgroundColor: COLORS.WHITE,
    boxShadow: `0px -2px 6px ${COLORS.BLACK_12}`,
  },
  primaryButtonOverText: { marginTop: 24 },
});

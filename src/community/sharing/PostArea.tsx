import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { FONT_MULTIPLIER } from '#/design/fontScale';
import { useFooterLayout } from '#/design/page/fixedFooterContext';
import { scaledTextStyle } from '#/design/scaledTextStyle';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { TEXT_STYLES } from '#/design/tokens/textStyles';

import { useShareEvents } from './useShareEvents';

interface Props {
  content: string;
  onChangeText: (content: string) => void;
  onPress: () => void;
  isLoading: boolean;
}

const FIELD = 'community-post';

/** The draft, which can be changed before it is posted. */
export function PostArea({ content, onChangeText, onPress, isLoading }: Props) {
  const [isFocused, setIsFocused] = useState(false);
  const { colors } = useAppTheme();
  const { log } = useShareEvents();

  const report = (event: 'Focus' | 'Blur') => () => {
    setIsFocused(event === 'Focus');
    log(`TextInput${event}`, { input_test_id: FIELD });
  };

  return (
    // Toasts keep clear of it: one that says what has failed would hide the way to try again.
    <View onLayout={useFooterLayout()} style={styles.area}>
      <TextInput
        testID={FIELD}
        accessibilityLabel="Your post"
        multiline
        numberOfLines={4}
        editable={!isLoading}
        placeholder="Questions for the community Question 1:"
        placeholderTextColor={COLORS.BLACK_60}
        maxFontSizeMultiplier={FONT_MULTIPLIER}
        value={content}
        onChangeText={onChangeText}
        onFocus={report('Focus')}
        onBlur={report('Blur')}
        style={[scaledTextStyle(TEXT_STYLES.MESSAGE_TEXT), styles.field, isFocused && { borderColor: colors.primary }]}
      />
      <PrimaryButton testID="PostButton" fullWidth disabled={isLoading} loading={isLoading} onPress={onPress}>
        {isLoading ? 'Posting' : 'Post'}
      </PrimaryButton>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { gap: 16, padding: 16, borderTopWidth: 1, borderTopColor: COLORS.BLACK_12 },
  field: {
    minHeight: 150,
    maxHeight: 200,
    padding: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: COLORS.BLACK_12,
    color: COLORS.BLACK_87,
    textAlignVertical: 'top',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});

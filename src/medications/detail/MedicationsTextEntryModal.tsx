import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { confirmDiscardChanges } from '#/design/dialogs';
import { FONT_MULTIPLIER } from '#/design/fontScale';
import { Cover } from '#/design/modal/Cover';
import { StandardPage } from '#/design/page/StandardPage';
import { scaledTextStyle } from '#/design/scaledTextStyle';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { TEXT_STYLES } from '#/design/tokens/textStyles';
import { TitleLarge } from '#/design/typography';

interface Props {
  isVisible: boolean;
  setVisible: (isVisible: boolean) => void;
  title: string;
  placeholder: string;
  value?: string | null;
  /** Hears whether leaving would lose something: the page below has to ask then. */
  onEdit: (hasChanges: boolean) => void;
  onSubmit: (text: string) => void;
}

/** Asks for a text on a page of its own, over the screen. */
export function MedicationsTextEntryModal({ isVisible, ...props }: Props) {
  return isVisible ? (
    <Cover>
      <Editor {...props} />
    </Cover>
  ) : null;
}

function Editor({ setVisible, title, placeholder, value, onEdit, onSubmit }: Omit<Props, 'isVisible'>) {
  const { colors } = useAppTheme();
  const before = value ?? '';
  const [text, setText] = useState(before);
  const close = () => setVisible(false);

  function edit(newText: string) {
    setText(newText);
    onEdit(newText !== before);
  }

  function leave() {
    confirmDiscardChanges(text !== before, { onPressOk: close, onNothingToDiscard: close });
  }

  function save() {
    onSubmit(text);
    close();
  }

  return (
    <View style={styles.screen}>
      <StandardPage
        testID="MedicationsTextEntryModal"
        onBack={leave}
        disableTopPadding
        disableHorizontalPadding
        headerStyle={styles.sides}
        contentContainerStyle={[styles.sides, styles.page]}
      >
        <View accessible accessibilityRole="header">
          <TitleLarge>{title}</TitleLarge>
        </View>
        <TextInput
          autoFocus
          multiline
          accessibilityLabel={title}
          placeholder={placeholder}
          placeholderTextColor={COLORS.DARK_GRAY}
          value={text}
          onChangeText={edit}
          textAlignVertical="top"
          maxFontSizeMultiplier={FONT_MULTIPLIER}
          style={[styles.input, { borderColor: colors.primary }, scaledTextStyle(TEXT_STYLES.BODY_LARGE)]}
          testID="MedicationsTextEntryInput"
        />
        <PrimaryButton minWidth={0} alignSelf="flex-end" onPress={save} testID="MedicationsTextEntrySave">
          Save
        </PrimaryButton>
      </StandardPage>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: COLORS.WHITE },
  sides: { paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
  page: { flexGrow: 1, gap: 12 },
  input: {
    flexGrow: 1,
    minHeight: 96,
    borderWidth: 1,
    borderRadius: 10,
    padding: 12,
    color: COLORS.BLACK_87,
    // Browsers would draw a frame of their own.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});

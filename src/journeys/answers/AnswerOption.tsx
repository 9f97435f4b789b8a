import type { ReactNode } from 'react';
import { Pressable, View } from 'react-native';

import { useQuestionnairePageStyles, QUESTIONNAIRE_ICON_SIZE } from '#/design/forms/formPageStyles';
import { hapticService } from '#/design/hapticService';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { Text } from '#/design/kit';
import { useAppTheme } from '#/design/theme';
import { SPACING } from '#/design/tokens/spacing';

import { AnswerTextInput } from './AnswerTextInput';

const ICONS = {
  checkbox: { selected: 'checkbox-marked', unselected: 'checkbox-blank-outline' },
  radio: { selected: 'radiobox-marked', unselected: 'radiobox-blank' },
} as const;

const customTextStyle = { marginTop: SPACING.TINY };

/** Free texts that belong to choices, by the choices' keys. */
export interface CustomTexts {
  customTextAnswers?: Readonly<Record<string, string | undefined>>;
  setCustomTextAnswer?: (key: string, text: string) => void;
}

interface Props extends CustomTexts {
  kind: keyof typeof ICONS;
  answerKey: string;
  label: string;
  isSelected: boolean;
  allowCustomText?: boolean;
  /** Nothing can be changed while an answer is on its way. */
  pendingQuery: boolean;
  onPress: () => void;
  testIDRoot: string;
  /** Belongs to the choice while it is selected. */
  children?: ReactNode;
}

/** One choice of a question. */
export function AnswerOption({
  kind,
  answerKey,
  label,
  isSelected,
  pendingQuery,
  onPress,
  testIDRoot,
  ...props
}: Props) {
  const { customTextAnswers, setCustomTextAnswer } = props;
  const { colors } = useAppTheme();
  const styles = useQuestionnairePageStyles();

  function press() {
    if (pendingQuery) return;
    hapticService.light();
    onPress();
  }

  return (
    <View style={styles.answerRowContainer}>
      <Pressable
        role={kind}
        aria-checked={isSelected}
        aria-disabled={pendingQuery}
        hitSlop={12}
        style={styles.answerRow}
        onPress={press}
        testID={`${testIDRoot}Button`}
      >
        <MaterialCommunityIcon
          name={isSelected ? ICONS[kind].selected : ICONS[kind].unselected}
          size={QUESTIONNAIRE_ICON_SIZE}
          color={isSelected ? colors.primary : colors.icon}
          testID={`${testIDRoot}Icon`}
        />
        <Text style={styles.answerLabel} testID={`${testIDRoot}Label`}>
          {label}
        </Text>
      </Pressable>
      {isSelected ? props.children : null}
      {isSelected && props.allowCustomText && customTextAnswers && setCustomTextAnswer ? (
        <AnswerTextInput
          accessibilityLabel={label}
          style={customTextStyle}
          value={customTextAnswers[answerKey] ?? ''}
          onChangeText={(text) => setCustomTextAnswer(answerKey, text)}
          disabled={pendingQuery}
          testID={`${testIDRoot}CustomTextInput`}
        />
      ) : null}
    </View>
  );
}

import { StyleSheet, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';

import { executeStepCardAction, isPrimaryActionButton, type StepCardButton } from './stepCardUI';

interface Props {
  buttons: Partial<StepCardButton>[];
  isDisabled?: boolean;
}

/** Side by side where they fit, unless one wants the whole width. */
export function ComplexStepCardButtons({ buttons, isDisabled = false }: Props) {
  const primaryButtons = buttons.filter(isPrimaryActionButton);
  const isRow = primaryButtons.length > 1 && !primaryButtons.some(({ fullWidth }) => fullWidth);
  return (
    <View style={isRow && styles.row}>
      {primaryButtons.map(({ buttonType: _, title, variant, action, disabled, minWidth, style, ...look }, index) => (
        <PrimaryButton
          key={title ?? index}
          {...look}
          styleVariant={variant}
          minWidth={isRow ? 0 : minWidth}
          disabled={isDisabled || disabled}
          style={[styles.button, isRow && styles.share, style]}
          onPress={() => void executeStepCardAction({ isDisabled, action }).catch(trackError)}
          testID={`StepCardButton-${title}`}
        >
          {title}
        </PrimaryButton>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16 },
  button: { marginTop: 16, minHeight: 36, borderRadius: 8, elevation: 0 },
  share: { flexGrow: 1, minWidth: '40%' },
});

import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { ModalBox } from '#/design/modal/ModalBox';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { BodyMedium, TitleMedium } from '#/design/typography';

interface Props {
  isVisible: boolean;
  hasSeveralSymptoms: boolean;
  onAnswer: (isManagementWanted: boolean) => void;
}

const IN_AN_EMERGENCY = 'If you are having a severe or life-threatening side effect, please call your doctor or 911.';

/** Says that nobody watches the log, and offers help with what was chosen from the catalogue. */
export function SymptomSubmitConfirmation({ isVisible, hasSeveralSymptoms, onAnswer }: Props) {
  return (
    <Confirmation
      isVisible={isVisible}
      title={`Would you like to see recommended solutions for easing ${hasSeveralSymptoms ? 'these symptoms' : 'this symptom'}?`}
      text={`Recorded symptoms are not monitored by a healthcare professional. ${IN_AN_EMERGENCY}`}
      testID="SymptomSubmitConfirmationModalView"
    >
      <PrimaryButton fullWidth testID="SymptomSubmitConfirmationModalYesButton" onPress={() => onAnswer(true)}>
        {hasSeveralSymptoms ? 'Yes, manage symptoms' : 'Yes, manage symptom'}
      </PrimaryButton>
      <PrimaryButton
        fullWidth
        styleVariant="text"
        testID="SymptomSubmitConfirmationModalNoButton"
        onPress={() => onAnswer(false)}
      >
        No thanks
      </PrimaryButton>
    </Confirmation>
  );
}

/** The same for a symptom of the person's own: there is nothing to offer. */
export function CustomSymptomSubmitConfirmation({ isVisible, onAnswer }: Omit<Props, 'hasSeveralSymptoms'>) {
  return (
    <Confirmation
      isVisible={isVisible}
      title="Please note that recorded symptoms are not being monitored by a healthcare professional."
      text={IN_AN_EMERGENCY}
      testID="CustomSymptomSubmitConfirmationModalView"
    >
      <PrimaryButton fullWidth testID="CustomSymptomSubmitConfirmationModalButton" onPress={() => onAnswer(false)}>
        I understand
      </PrimaryButton>
    </Confirmation>
  );
}

interface ConfirmationProps {
  isVisible: boolean;
  title: string;
  text: string;
  testID: string;
}

function Confirmation({ isVisible, title, text, testID, children }: PropsWithChildren<ConfirmationProps>) {
  return (
    <ModalBox visible={isVisible} contentContainerStyle={styles.content} testID={testID}>
      <View style={styles.badge}>
        <MaterialCommunityIcon name="heart-outline" size={30} color={COLORS.WHITE} />
      </View>
      <TitleMedium style={styles.text}>{title}</TitleMedium>
      <BodyMedium style={styles.text}>{text}</BodyMedium>
      {children}
    </ModalBox>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: SPACING.SMALL },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 52,
    height: 52,
    borderRadius: 26,
    backgroundColor: COLORS.PINK,
  },
  text: { textAlign: 'center' },
});

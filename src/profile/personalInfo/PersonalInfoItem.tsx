import type { RefObject } from 'react';
import { StyleSheet } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { BirthDateFormikPicker } from '#/design/forms/BirthDateFormikPicker';
import { EmailFormikTextInput } from '#/design/forms/EmailFormikTextInput';
import type { TextInputHandle } from '#/design/forms/FormikTextInput';
import { NameFormikTextInput } from '#/design/forms/NameFormikTextInput';
import { TextInputIcon } from '#/design/kitForms';
import { COLORS } from '#/design/tokens/colors';
import { longitudinalJourneyService } from '#/journeys/longitudinal/longitudinalJourneyService';
import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';
import { useAppRoute } from '#/navigation/useAppRoute';

import { getDisplayValueFromOnPressAction } from './displayValue';
import type { PersonalInfoItemData } from './personalInfo';
import { PressableInput } from './PressableInput';

type TextField = 'firstName' | 'lastName' | 'email';
type TextFieldRefs = Record<TextField, RefObject<TextInputHandle | null>>;

/** What the screen does for its rows. */
export interface PersonalInfoContext {
  isThirdPartyIdentityUser: boolean;
  onChangeTextFirstName: (text: string) => void;
  onBlurTextFirstName: () => void;
  onChangeTextLastName: (text: string) => void;
  onBlurTextLastName: () => void;
  onChangeTextEmail: (text: string) => void;
  onBlurTextEmail: () => void;
  onConfirmBirthDate: (date: string) => void;
  inputRefs: TextFieldRefs;
  /** Where the keyboard's next key leads; nothing where that field isn't shown. */
  nextInputRefs: Partial<TextFieldRefs>;
}

interface Props {
  item: PersonalInfoItemData;
  context: PersonalInfoContext;
  hide?: boolean;
}

export function PersonalInfoItem({ item, context, hide = false }: Props) {
  const { label } = item;
  const { inputRefs, nextInputRefs, isThirdPartyIdentityUser } = context;
  const next = (field: TextField) =>
    nextInputRefs[field] ? { nextInputRef: nextInputRefs[field] } : { returnKeyType: undefined };
  if (hide) return null;
  switch (item.type) {
    case 'firstName':
      return (
        <NameFormikTextInput
          formKey="firstName"
          label={label ?? 'First name'}
          testID="FirstNameInput"
          autoComplete="given-name"
          textContentType="givenName"
          inputRef={inputRefs.firstName}
          {...next('firstName')}
          onChangeText={context.onChangeTextFirstName}
          onBlur={context.onBlurTextFirstName}
        />
      );
    case 'lastName':
      return (
        <NameFormikTextInput
          formKey="lastName"
          label={label ?? 'Last name (optional)'}
          testID="LastNameInput"
          autoComplete="family-name"
          textContentType="familyName"
          inputRef={inputRefs.lastName}
          {...next('lastName')}
          onChangeText={context.onChangeTextLastName}
          onBlur={context.onBlurTextLastName}
        />
      );
    case 'birthDate':
      return (
        <BirthDateFormikPicker
          label={label ?? 'Birth date'}
          style={styles.birthDate}
          onConfirm={context.onConfirmBirthDate}
        />
      );
    case 'email':
      return (
        <EmailFormikTextInput
          label={label ?? 'Email'}
          disabled={isThirdPartyIdentityUser}
          infoHelperText={isThirdPartyIdentityUser ? "Social logins can't be edited" : undefined}
          inputRef={inputRefs.email}
          {...next('email')}
          onChangeText={context.onChangeTextEmail}
          onBlur={context.onBlurTextEmail}
        />
      );
    case 'pressableInput':
      return <JourneyStepInput item={item} />;
    default:
      return null;
  }
}

/** A question of the journey with the answer given so far. */
function JourneyStepInput({ item }: Pick<Props, 'item'>) {
  const { label, stepKey, onPressAction, leftIconKey } = item;
  const { name, key, params } = useAppRoute();

  function press() {
    logAnalyticsEvent('Click', {
      feature_name: 'PersonalInfo',
      component_name: 'Summary',
      button_name: stepKey,
      step_key: stepKey,
    });
    // The journey brings people back here.
    longitudinalJourneyService.setEntryPoint({ name, key, params });
    if (isDataDrivenAction(onPressAction)) void executeAction(onPressAction);
    else trackError('PersonalInfoSummary: PressableInput onPressAction is invalid', { stepKey, label, onPressAction });
  }

  return (
    <PressableInput
      testID={`PersonalInfoItem-${stepKey ?? 'pressableInput'}`}
      label={label}
      displayValue={getDisplayValueFromOnPressAction(onPressAction)}
      left={leftIconKey ? <TextInputIcon icon={leftIconKey} size={24} color={COLORS.DARK_GRAY} /> : undefined}
      onPress={press}
    />
  );
}

// The kit's inputs keep as much free for their own labels.
const styles = StyleSheet.create({ birthDate: { marginTop: 11 } });

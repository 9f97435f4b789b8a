import { useFormikContext } from 'formik';
import { useRef } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { isAuthTypeSocialLogin } from '#/base/session/pendingMethods';
import type { TextInputHandle } from '#/design/forms/FormikTextInput';
import { FixedFooter } from '#/design/page/FixedFooter';
import { StandardPage } from '#/design/page/StandardPage';
import { JourneyTrackerForKey } from '#/journeys/tracker/JourneyTrackerForKey';
import { useUserProfile } from '#/user/useUserProfile';

import { EditableProfilePicture } from '../menu/EditableProfilePicture';
import { ChangePasswordPressableText } from './ChangePasswordPressableText';
import { DeleteAccountPressableText } from './DeleteAccountPressableText';
import type { PersonalInfoSectionData } from './personalInfo';
import type { PersonalInfoContext } from './PersonalInfoItem';
import { PersonalInfoSection } from './PersonalInfoSection';
import { PROFILE_FIELDS, type ProfileField, type ProfileForm } from './profileForm';
import { useLeavePersonalInfo } from './useLeavePersonalInfo';
import { useUpdateProfileFormikSave } from './useUpdateProfileFormikSave';

/** What is left out where people only give the name that others in the community see. */
const HIDDEN_FROM_COMMUNITY = ['pressableInput', 'birthDate', 'email'];

export function PersonalInfoForm({ sections }: { sections: PersonalInfoSectionData[] }) {
  const { profilePictureSignedImageUrl, identityProvider } = useUserProfile();
  const isThirdPartyIdentityUser = isAuthTypeSocialLogin(identityProvider);
  const fields = useFields();
  const { isForCommunity, isLeaving, leave, finish } = useLeavePersonalInfo(fields);
  const hideItemVariants = isForCommunity ? HIDDEN_FROM_COMMUNITY : [];
  const shownTypes = sections.flatMap(({ items }) => items.map(({ type }) => type)).filter((type) => !hideItemVariants.includes(type));
  const inputs = useInputRefs(shownTypes);

  function pressBack() {
    Keyboard.dismiss();
    logAnalyticsEvent('Click', { feature_name: 'PersonalInfo', component_name: 'Summary', button_name: 'back' });
    leave();
  }

  return (
    <StandardPage
      testID="PersonalInfoSummary"
      navBarTitle="Basic Information"
      navBarStyle={styles.title}
      onBack={pressBack}
      footerComponent={
        isForCommunity ? (
          <FixedFooter
            primaryButtonProps={{
              buttonText: 'Done',
              testID: 'PersonalInfoDoneButton',
              disabled: isLeaving,
              loading: isLeaving,
              onPress: finish,
            }}
          />
        ) : null
      }
    >
      {isForCommunity ? null : (
        <JourneyTrackerForKey sectionKey="personalInfo" summaryPageSectionKey="personalInfo" containerStyle={styles.tracker} />
      )}
      <View style={styles.picture}>
        <EditableProfilePicture iconSize={96} profilePictureSignedImageUrl={profilePictureSignedImageUrl} />
      </View>
      {sections.map((section, index) => (
        <PersonalInfoSection
          key={index}
          section={section}
          context={{ ...fields, ...inputs, isThirdPartyIdentityUser }}
          hideItemVariants={hideItemVariants}
        />
      ))}
      {isForCommunity ? null : (
        <View style={styles.links}>
          {isThirdPartyIdentityUser ? null : <ChangePasswordPressableText />}
          <DeleteAccountPressableText />
        </View>
      )}
    </StandardPage>
  );
}

function useFields() {
  const { setTouched } = useFormikContext<ProfileForm>();
  const { save, saveIfChanged, keepTyped, hasUnsavedChanges } = useUpdateProfileFormikSave();

  function type(field: ProfileField, text: string) {
    // The messages of the other fields would only distract.
    void setTouched({ [field]: true }, false);
    keepTyped(field, text);
  }

  const handlers = {
    onChangeTextFirstName: (text: string) => type('firstName', text),
    onBlurTextFirstName: () => void saveIfChanged('firstName'),
    onChangeTextLastName: (text: string) => type('lastName', text),
    onBlurTextLastName: () => void saveIfChanged('lastName'),
    onChangeTextEmail: (text: string) => type('email', text),
    onBlurTextEmail: () => void saveIfChanged('email'),
    onConfirmBirthDate(date: string) {
      type('birthDate', date);
      void save('birthDate', date);
    },
  } satisfies Partial<PersonalInfoContext>;
  /** A field that was emptied by its icon has never had the focus to lose. */
  const saveAll = async () => (await Promise.all(PROFILE_FIELDS.map(saveIfChanged))).every(Boolean);
  return { ...handlers, hasUnsavedChanges, saveAll };
}

/** The keyboard's next key leads through the text fields that are shown. */
function useInputRefs(shownTypes: string[]): Pick<PersonalInfoContext, 'inputRefs' | 'nextInputRefs'> {
  const firstName = useRef<TextInputHandle>(null);
  const lastName = useRef<TextInputHandle>(null);
  const email = useRef<TextInputHandle>(null);
  return {
    inputRefs: { firstName, lastName, email },
    nextInputRefs: {
      firstName: shownTypes.includes('lastName') ? lastName : undefined,
      lastName: shownTypes.includes('email') ? email : undefined,
    },
  };
}

const styles = StyleSheet.create({
  title: { justifyContent: 'flex-start', marginLeft: 16 },
  tracker: { marginBottom: 24 },
  picture: { alignItems: 'center' },
  links: { alignItems: 'flex-start', gap: 24, marginTop: 24 },
});

import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { ConfirmationModal, type ConfirmationModalHandle } from '#/design/modal/ConfirmationModal';
import { StandardPage } from '#/design/page/StandardPage';
import { BodyLarge, BodySmall, HeadlineSmall } from '#/design/typography';

import { PortalPicker } from './PortalPicker';
import type { SmartAuthEndpoint } from './portals';

/** Lets people choose the hospital whose patient portal they want to connect. */
export function SmartAuthConfirmConnection() {
  const [chosen, setChosen] = useState<SmartAuthEndpoint>();
  const [isOpen, setIsOpen] = useState(false);
  const { goBack, navigate } = useNavigation();
  const confirmation = useRef<ConfirmationModalHandle>(null);

  function choose(hospital: SmartAuthEndpoint) {
    setChosen(hospital);
    setIsOpen(false);
  }

  return (
    // The open list scrolls by itself.
    <StandardPage
      testID="SmartAuthConfirmConnection"
      standardBackBehavior
      disableScroll={isOpen}
      contentContainerStyle={styles.page}
    >
      <View accessible accessibilityRole="header">
        <HeadlineSmall>Connect Your Medical Records</HeadlineSmall>
      </View>
      <BodyLarge>Let‘s connect your medical records</BodyLarge>
      <BodySmall numberOfLines={1}>{chosen?.iss ?? ''}</BodySmall>
      <PortalPicker chosen={chosen} isOpen={isOpen} setIsOpen={setIsOpen} onChoose={choose} />
      {isOpen ? null : (
        <>
          <BodyLarge>
            Continue to the institution site to sign in and connect your account. Then we‘ll return you to the app and bring in
            your electronic health records.
          </BodyLarge>
          <PrimaryButton fullWidth testID="ContinueButton" onPress={() => confirmation.current?.show()}>
            Continue
          </PrimaryButton>
          <PrimaryButton fullWidth styleVariant="outlined" testID="CancelConnectionButton" onPress={goBack}>
            Cancel
          </PrimaryButton>
        </>
      )}
      <ConfirmationModal
        ref={confirmation}
        modalTitle="You are leaving Zorvane"
        modalContent="You are being redirected to your selected institution to connect your medical records."
        confirmButtonText="Continue"
        cancelButtonText="Cancel"
        onConfirm={() => navigate('SmartAuthWebview', { issuer: chosen?.iss ?? null })}
      />
    </StandardPage>
  );
}

const styles = StyleSheet.create({ page: { gap: 16 } });

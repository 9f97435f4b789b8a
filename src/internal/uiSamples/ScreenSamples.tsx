import { CommonActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Modal } from 'react-native';

import { TextButton } from '#/design/buttons/TextButton';
import { ConfirmationInterstitial } from '#/design/interstitial/ConfirmationInterstitial';
import { TipsOutline } from '#/design/interstitial/TipsOutline';
import { BodyMedium } from '#/design/typography';
import type { RouteName, RouteParams } from '#/navigation/routeTypes';
import { buildSettings } from '#/platform/buildSettings';

import success from '../../img/icon-success.png';
import { Samples } from './Samples';

const SCREENS: Record<string, { route: RouteName; params: RouteParams }> = {
  'Interstitial page': {
    route: 'GenericInterstitialModal',
    params: {
      headerImageKey: 'helix',
      titleText: 'Thank you',
      bodyText: 'We will let you know as soon as your results are here.',
      buttonText: 'Okay',
      buttonOnPressParams: { notificationPermissionCheck: true },
      enableHeaderBackButton: true,
    },
  },
  'Web page': { route: 'GenericWebView', params: { uri: `${buildSettings.RN_WEB_SITE_URL}/privacy/` } },
  'Web page that can not be opened': { route: 'GenericWebView', params: { uri: 'file:///etc/hosts' } },
  'PDF without an address': { route: 'PDFViewer', params: {} },
  Video: { route: 'VideoView', params: { videoId: 'sample' } },
};

export function ScreenSamples() {
  const navigation = useNavigation();
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  return (
    <>
      <Samples
        title="Whole screens"
        samples={{
          'Press to open': (
            <>
              <TextButton onPress={() => setIsOpen(true)}>Confirmation with confetti</TextButton>
              {Object.entries(SCREENS).map(([name, { route, params }]) => (
                <TextButton key={name} onPress={() => navigation.dispatch(CommonActions.navigate(route, params))}>
                  {name}
                </TextButton>
              ))}
            </>
          ),
          TipsOutline: (
            <TipsOutline>
              <BodyMedium>Keep your insurance card at hand.</BodyMedium>
            </TipsOutline>
          ),
        }}
      />
      <Modal visible={isOpen} onRequestClose={close} animationType="fade">
        <ConfirmationInterstitial
          showConfetti
          enableCloseButton
          closeButtonOnPress={close}
          progressBarCompletion={0.6}
          headerImage={success}
          titleText="Your request is on its way"
          bodyText={'We have asked your hospital for your records.\nThis takes about two weeks.'}
          tipText="You can follow the request on the Records tab."
          primaryButtonText="Go on"
          primaryButtonIcon="arrow-right"
          primaryButtonOnPress={close}
          secondaryButtonText="Later"
          secondaryButtonOnPress={close}
        />
      </Modal>
    </>
  );
}

import { showAlert } from '../alerts';
import { localFlags } from '../flags/local';
import type { Biometrics } from './types';

/** A browser has no sensor to offer. While the demo's flag "device-biometrics" is on, a dialog plays one. */
export const localBiometrics: Biometrics = {
  async getSensor() {
    const { value: available } = localFlags.readBoolean('device-biometrics', false);
    return available ? { available, type: 'Biometrics' } : { available };
  },
  prompt: (message) =>
    new Promise((resolve) =>
      showAlert({
        title: message,
        buttons: [
          { text: 'Cancel', style: 'cancel', onPress: () => resolve({ success: false }) },
          { text: 'Touch the sensor', onPress: () => resolve({ success: true }) },
        ],
      }),
    ),
};

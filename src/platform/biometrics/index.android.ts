import type { Biometrics } from './types';

const authentication = () => import('expo-local-authentication');

const cancellations = ['user_cancel', 'app_cancel', 'system_cancel', 'user_fallback'];

export const biometrics: Biometrics = {
  async getSensor() {
    const { getEnrolledLevelAsync, SecurityLevel } = await authentication();
    // The prompt takes no others: a camera alone, such as most phones know a face by, can be fooled by a picture.
    const available = (await getEnrolledLevelAsync()) === SecurityLevel.BIOMETRIC_STRONG;
    return available ? { available, type: 'Biometrics' } : { available };
  },
  async prompt(message) {
    const { authenticateAsync } = await authentication();
    const result = await authenticateAsync({
      promptMessage: message,
      disableDeviceFallback: true,
      biometricsSecurityLevel: 'strong',
    });
    if (result.success || cancellations.includes(result.error)) return { success: result.success };
    throw new Error(`The biometric prompt failed: ${result.error}`);
  },
};

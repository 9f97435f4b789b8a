export { localBiometrics as biometrics } from './local';

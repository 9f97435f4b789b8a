export { localDeviceInfo as deviceInfo } from './local';

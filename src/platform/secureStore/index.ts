export { localSecureStore as secureStore } from './local';

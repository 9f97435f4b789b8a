export { showLocalAlert as showAlert } from './local';

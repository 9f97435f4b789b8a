export { localPhotoPicker as photoPicker } from './local';

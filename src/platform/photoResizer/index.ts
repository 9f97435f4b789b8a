export { resizeLocalPhoto as resizePhoto } from './local';

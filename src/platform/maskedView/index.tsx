export { LocalMaskedView as MaskedView } from './local';

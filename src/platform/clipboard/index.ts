export { copyLocalText as copyText } from './local';

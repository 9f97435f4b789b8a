export { localFlags as flags } from './local';

export { localRandom as random } from './local';

export { getLocalPosition as getPosition } from './local';

export { localLinks as links } from './local';

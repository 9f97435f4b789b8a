export { localLinkOpener as linkOpener } from './local';

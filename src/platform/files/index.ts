export { localFiles as files } from './local';

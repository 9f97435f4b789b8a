export { openLocalKeyValueStore as openKeyValueStore } from './local';

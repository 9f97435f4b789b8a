export { localAsyncStore as asyncStore } from './local';

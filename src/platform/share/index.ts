export { openLocalShareSheet as openShareSheet } from './local';

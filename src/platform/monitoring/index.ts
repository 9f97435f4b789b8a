export { localMonitoring as monitoring } from './local';

export { localAppState as appState } from './local';

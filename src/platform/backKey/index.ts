export { exitLocalApp as exitApp, onLocalBackKey as onBackKey } from './local';

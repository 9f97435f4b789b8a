export { localLocale as locale } from './local';

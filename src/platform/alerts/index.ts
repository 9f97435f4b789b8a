export { closeLocalAlerts as closeAlerts, showLocalAlert as showAlert } from './local';

export { localPermissions as permissions } from './local';

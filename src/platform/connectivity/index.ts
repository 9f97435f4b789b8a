export { localConnectivity as connectivity } from './local';
export { useConnectivity } from './useConnectivity';

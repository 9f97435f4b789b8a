export { PlainMap as MapView } from './PlainMap';

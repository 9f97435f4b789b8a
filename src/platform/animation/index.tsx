export { LocalFrameAnimation as FrameAnimation } from './local';

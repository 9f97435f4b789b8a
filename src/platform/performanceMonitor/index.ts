export { localPerformanceMonitor as performanceMonitor } from './local';

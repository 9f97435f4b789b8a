export { createLocalAnalyticsClient as createAnalyticsClient } from './local';

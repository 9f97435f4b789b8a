import { buildSettings } from '#/platform/buildSettings';

const site = buildSettings.RN_WEB_SITE_URL;

export const TERMS_OF_SERVICE_URL = `${site}/termsofservice/`;
export const PRIVACY_POLICY_URL = `${site}/privacy/`;
export const CONSUMER_HEALTH_DATA_POLICY_URL = `${site}/health/`;

import { buildSettings } from '../buildSettings';
import { withinLimit } from '../withinLimit';
import { localAttribution } from './local';
import type { Attribution } from './types';

const { RN_APPSFLYER_DEVKEY: devKey, RN_RELEASE_TYPE: releaseType } = buildSettings;

const START_LIMIT_MS = 15_000;
const ANSWER_LIMIT_MS = 3000;

const appsFlyer = () => import('react-native-appsflyer');

const appsFlyerAttribution: Attribution = {
  setConsent: ({ isUserSubjectToGdpr, hasConsentForDataUsage, hasConsentForAdsPersonalization }) =>
    void appsFlyer().then(({ default: client, AppsFlyerConsent }) =>
      client.setConsentData(
        new AppsFlyerConsent(isUserSubjectToGdpr, hasConsentForDataUsage, hasConsentForAdsPersonalization),
      ),
    ),
  async start() {
    const { default: client } = await appsFlyer();
    const options = { devKey, isDebug: releaseType !== 'production', onInstallConversionDataListener: false };
    return withinLimit(START_LIMIT_MS, client.initSdk(options));
  },
  setCustomerUserId: (id) => void appsFlyer().then(({ default: client }) => client.setCustomerUserId(id)),
  async logEvent(name) {
    await (await appsFlyer()).default.logEvent(name, {});
  },
  async getInstallId() {
    const { default: client } = await appsFlyer();
    const id = new Promise<string>((resolve, reject) =>
      client.getAppsFlyerUID((error, uid) => (error ? reject(error) : resolve(uid))),
    );
    return withinLimit(ANSWER_LIMIT_MS, id);
  },
};

export const attribution = devKey ? appsFlyerAttribution : localAttribution;

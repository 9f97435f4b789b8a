import { mmkvService } from '#/base/storage/mmkvService';

const CONSENT_KEY = 'user_consent_given';

/** Whether marketing services may be used. Given once for the device; nothing takes it back. */
class UserConsentService {
  private static instance?: UserConsentService;

  static getInstance(): UserConsentService {
    UserConsentService.instance ??= new UserConsentService();
    return UserConsentService.instance;
  }

  setUserConsent(given: boolean): void {
    mmkvService.getStorage('user-consent').set(CONSENT_KEY, given);
  }

  getUserConsent(): boolean {
    return mmkvService.getStorage('user-consent').getBoolean(CONSENT_KEY) ?? false;
  }

  hasUserConsent(): boolean {
    return this.getUserConsent();
  }
}

export const userConsentService = UserConsentService.getInstance();

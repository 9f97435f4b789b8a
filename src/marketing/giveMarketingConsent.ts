import { marketingEventService } from '#/marketing/marketingEventService';
import { userConsentService } from '#/marketing/userConsentService';

/** Whoever has agreed to the terms may be reported to the marketing services from now on. */
export function giveMarketingConsent(): void {
  userConsentService.setUserConsent(true);
  void marketingEventService.initializeMarketingServices();
}

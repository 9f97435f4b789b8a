import { trackError } from '#/analytics/errors';
import { mmkvService } from '#/base/storage/mmkvService';
import {
  diseaseSpecificEvent,
  EVENT_OF_PATIENT_STATUS,
  isAgnosticEvent,
  isCancerDiseaseCode,
  MARKETING_EVENT,
} from '#/marketing/marketingEvents';
import {
  initializeAppsFlyer,
  isAppsFlyerEvent,
  isFacebookEvent,
  isFirebaseEvent,
  logAppsFlyerEvent,
  logFacebookEvent,
  logFirebaseEvent,
  setAppsFlyerCustomerUserId,
} from '#/marketing/marketingServices';
import { attribution } from '#/platform/attribution';
import { isPatientStatus, type PatientStatus, type UserRole } from '#/user/userProfile';

export { MARKETING_EVENT };

export interface MarketingUserDetails {
  userId?: number | null;
  marketingDiseaseCode?: string | null;
}

export function isMarketingUserDetails(value: unknown): value is MarketingUserDetails {
  return typeof value === 'object' && value !== null;
}

type Role = UserRole | null;
type Status = PatientStatus | null;

const DISEASE_CODE_KEY = 'diseaseMarketingCode';

/**
 * Milestones for the attribution and advertising services. Each service sends nothing before the person has consented.
 * Once the person's disease has a marketing code, a milestone goes out a second time under the name for that disease.
 */
export class MarketingEventService {
  initializeMarketingServices(): Promise<void> {
    return initializeAppsFlyer();
  }

  /** What is absent stays as it was. */
  updateUserDetails({ userId, marketingDiseaseCode }: MarketingUserDetails): void {
    if (userId || userId === null) setAppsFlyerCustomerUserId(`zrv-${userId}`);
    if (marketingDiseaseCode) this.setCancerDiseaseCode(marketingDiseaseCode);
  }

  clearDisease(): void {
    this.setCancerDiseaseCode('');
  }

  logMarketingEventImmediate(eventName: string): void {
    const diseaseName = isAgnosticEvent(eventName) ? this.diseaseEvent(eventName) : null;
    for (const name of diseaseName ? [eventName, diseaseName] : [eventName]) {
      if (isAppsFlyerEvent(name)) void logAppsFlyerEvent(name);
      if (isFacebookEvent(name)) void logFacebookEvent(name);
      if (isFirebaseEvent(name)) void logFirebaseEvent(name);
    }
  }

  getCancerDiseaseCode(): string | null {
    const code = mmkvService.getStorage('marketing').getString(DISEASE_CODE_KEY);
    return isCancerDiseaseCode(code) ? code : null;
  }

  setCancerDiseaseCode(code: string): void {
    const storage = mmkvService.getStorage('marketing');
    if (code) storage.set(DISEASE_CODE_KEY, code);
    else storage.delete(DISEASE_CODE_KEY);
  }

  /** Null when there is no form for the disease: nobody's registration is tied to one. */
  diseaseEvent(eventName: string): string | null {
    const code = this.getCancerDiseaseCode();
    return code && eventName !== MARKETING_EVENT.USER_REGISTERED ? diseaseSpecificEvent(code, eventName) : null;
  }

  isUserPatient(role?: Role): boolean {
    return role === 'patient';
  }

  isUserActivePatient(role?: Role, status?: Status): boolean {
    return this.isUserPatient(role) && isPatientStatus(status) && status !== 'in-remission';
  }

  logMarketingEventsPostRegistration({ patient_status: status, userRole: role }: { patient_status?: Status; userRole?: Role }): void {
    try {
      this.logMarketingForPatientStatus(status, this.isUserPatient(role));
    } catch (error) {
      trackError(error);
    }
    this.logMarketingForUserRegisteredCaregiver(role);
    this.logMarketingForUserRegisteredSelectedCancer(role, status);
  }

  logMarketingForUserRegisteredCaregiver(role?: Role): void {
    if (role === 'caregiver') this.logMarketingEventImmediate(MARKETING_EVENT.USER_REGISTERED_WHILE_CAREGIVER);
  }

  logMarketingForPatientStatus(status: Status | undefined, isPatient: boolean): void {
    if (!isPatientStatus(status)) return;
    this.logMarketingEventImmediate(MARKETING_EVENT.USER_REGISTERED_FIRST_TIME_SET_STATUS);
    this.logMarketingEventImmediate(EVENT_OF_PATIENT_STATUS[status]);
    if (!isPatient) return;
    this.logMarketingEventImmediate(MARKETING_EVENT.USER_REGISTERED_FIRST_TIME_SET_STATUS_WHILE_PATIENT);
    if (status === 'in-remission') return;
    this.logMarketingEventImmediate(MARKETING_EVENT.USER_REGISTERED_FIRST_TIME_SET_STATUS_WHILE_ACTIVE_PATIENT);
  }

  logMarketingForUserRegisteredSelectedCancer(role?: Role, status?: Status): void {
    this.logMarketingEventImmediate(MARKETING_EVENT.USER_REGISTERED_SELECTED_CANCER);
    if (!this.isUserPatient(role)) return;
    this.logMarketingEventImmediate(MARKETING_EVENT.USER_REGISTERED_SELECTED_CANCER_WHILE_PATIENT);
    if (!this.isUserActivePatient(role, status)) return;
    this.logMarketingEventImmediate(MARKETING_EVENT.USER_REGISTERED_SELECTED_CANCER_WHILE_ACTIVE_PATIENT);
  }
}

export const marketingEventService = new MarketingEventService();

/** Rejects when the attribution service can't tell. */
export function getAppsFlyerInstallID(): Promise<string> {
  return attribution.getInstallId();
}

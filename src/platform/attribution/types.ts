export interface AttributionConsent {
  isUserSubjectToGdpr: boolean;
  hasConsentForDataUsage?: boolean;
  hasConsentForAdsPersonalization?: boolean;
}

export interface Attribution {
  /** To be called before the start. */
  setConsent(consent: AttributionConsent): void;
  /** Settles within a bounded time, with what the service answered. */
  start(): Promise<unknown>;
  setCustomerUserId(id: string): void;
  /** Rejects when the service refused the event. */
  logEvent(name: string): Promise<void>;
  getInstallId(): Promise<string>;
}

export const ENABLE_EPIC_MYCHART_AUTHORIZATION = 'enable-epic-mychart-authorization';
export const NEW_MEDICAL_RECORD_CTA = 'new-medical-record-cta';
export const PRIVACY_POLICY_UPDATE_MODAL_ENABLED = 'privacy-policy-update-modal-enabled';
export const SOCIAL_REGISTRATION_ENABLED = 'social-registration-enabled';
export const HIDE_EMAIL_LOGIN = 'hide-email-login';
export const HIDE_EMAIL_REGISTRATION = 'hide-email-registration';
export const HIDE_GOOGLE_LOGIN = 'hide-google-login';
export const HIDE_GOOGLE_REGISTRATION = 'hide-google-registration';
export const HIDE_APPLE_LOGIN = 'hide-apple-login';
export const HIDE_APPLE_REGISTRATION = 'hide-apple-registration';
export const HIDE_FACEBOOK_LOGIN = 'hide-facebook-login';
export const HIDE_FACEBOOK_REGISTRATION = 'hide-facebook-registration';
export const EMAIL_CODE_LOGIN_ENABLED = 'email-code-login-enabled';
export const MEDICATION_SCHEDULING = 'medication-scheduling';
export const MOOD_TRACKER_MODAL = 'mood-tracker-modal';
export const MOOD_TRACKER_MODAL_AD = 'mood-tracker-modal-ad';
export const REPORTED_SYMPTOMS_AGENT = 'reported-symptoms-agent';
export const REPORTED_MEDICATIONS_AGENT = 'reported-medications-agent';
export const SINGLE_MEDICATION_AGENT = 'single-medication-agent';
export const ARTICLE_CONTENT_AGENT = 'article-content-agent';
export const MULTIPLE_TREATMENT_SETS_AGENT = 'multiple-treatment-sets-agent';
export const SINGLE_TREATMENT_SET_AGENT = 'single-treatment-set-agent';
export const HELP_ME_ASK_AGENT = 'help-me-ask-agent';
export const TREATMENT_PATH_TIMELINE = 'treatment-plan-timeline';

export const BOOLEAN_FLAGS = [
  ENABLE_EPIC_MYCHART_AUTHORIZATION,
  NEW_MEDICAL_RECORD_CTA,
  PRIVACY_POLICY_UPDATE_MODAL_ENABLED,
  'test-flag',
  SOCIAL_REGISTRATION_ENABLED,
  HIDE_EMAIL_LOGIN,
  HIDE_EMAIL_REGISTRATION,
  HIDE_GOOGLE_LOGIN,
  HIDE_GOOGLE_REGISTRATION,
  HIDE_APPLE_LOGIN,
  HIDE_APPLE_REGISTRATION,
  HIDE_FACEBOOK_LOGIN,
  HIDE_FACEBOOK_REGISTRATION,
  EMAIL_CODE_LOGIN_ENABLED,
  MEDICATION_SCHEDULING,
  MOOD_TRACKER_MODAL,
  MOOD_TRACKER_MODAL_AD,
  REPORTED_SYMPTOMS_AGENT,
  REPORTED_MEDICATIONS_AGENT,
  SINGLE_MEDICATION_AGENT,
  ARTICLE_CONTENT_AGENT,
  MULTIPLE_TREATMENT_SETS_AGENT,
  SINGLE_TREATMENT_SET_AGENT,
  HELP_ME_ASK_AGENT,
  TREATMENT_PATH_TIMELINE,
] as const;

export type BooleanFeatureFlag = (typeof BOOLEAN_FLAGS)[number];

export const STRING_FLAGS = ['test-string-flag'] as const;

export type StringFeatureFlag = (typeof STRING_FLAGS)[number];

export function isValidBooleanFeatureFlag(key: unknown): key is BooleanFeatureFlag {
  return BOOLEAN_FLAGS.some((flag) => flag === key);
}

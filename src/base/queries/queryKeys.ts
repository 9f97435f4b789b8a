/** The names that a query key may begin with. Refetch commands from the server are checked against them. */
const APP_QUERY_KEYS = [
  'AppAsyncStorage', 'UserStorage', 'activity', 'activityList', 'ad', 'aiAgentProperties', 'aiAgentResponse',
  'apiDrivenModal', 'appActions', 'appMounted', 'arePushNotificationsEnabled', 'articleContentAiAgentControls',
  'askZorvaneComponent', 'authLoadingFallback', 'autocompleteUserAddress', 'biometrics', 'bookmarks', 'careTeam',
  'careTeamProviderTypes', 'channel', 'clinicalDetails', 'clinicalDetailsTimelineEdit', 'clinicalTrials',
  'clinicalTrialsCampaign', 'cognitoUser', 'comments', 'communityActionableEvents', 'communityFeedComponent',
  'communityUnreads', 'contentPageByMedication', 'currentDiagnosisEvent', 'currentSession', 'deletedNotes', 'diseases',
  'doses', 'dynamicContentGroupNames', 'dynamicContentVersions', 'epicEndpoints', 'featuredComponent', 'feed', 'feeds',
  'finalizeQuestionnaire', 'followupCare', 'highlightsComponent', 'home', 'homeCampaign', 'initialData',
  'journeysComponent', 'journeysSteps', 'legacyPdf', 'likes', 'loggedSymptoms', 'longitudinalJourney',
  'longTermAndLateEffects', 'matchingTrialsComponent', 'medicalRecordRequestEvent', 'medicalRecordSummary',
  'medicalRecordSummaryCta', 'medicalRecordsCta', 'medicationSearchRecommendations', 'medications', 'message',
  'navigationStructure', 'news', 'newsComponent', 'notes', 'notificationsHistoryList', 'notificationsHistoryUnreadCount',
  'onboarding', 'onboardingContent', 'onboardingPostNavigation', 'pdfData', 'pendingAuthMethod', 'permissionCheck',
  'personalInfo', 'pinnedContentComponent', 'pinnedMessages', 'questionnaireState', 'questionnaireSummary', 'replies',
  'replyInputPrefill', 'resources', 'resourcesComponent', 'screens', 'searchMedicalInstitutions', 'searchMedications',
  'searchRegimens', 'shouldShowArticleContentAgent', 'socialAuthDebugIncludeEmail', 'socialAuthDebugIncludeFirstName',
  'socialAuthDebugIncludeLastName', 'staticContent', 'symptomsSections', 'thread', 'timeline', 'timelineEvent',
  'trackersAndReminders', 'trackingPixel', 'treatmentDetailsSourceContent', 'treatmentOptionsComponent', 'treatmentPath',
  'treatments', 'userGeolocation', 'userLocation', 'userMedications', 'userProfile', 'userTreatments',
  'visitStepOrSection', 'wasSecondOpinionOfferStarted', 'webinarsComponent', 'welcomeComponent', 'wrapupsComponent',
] as const;

/** First element of a query key. */
export type AppQueryKey = (typeof APP_QUERY_KEYS)[number];

type KeyParam = string | number | boolean | undefined;

/** A whole query key, such as `['longitudinalJourney', sectionKey]`. */
export type AppQueryKeys = readonly [AppQueryKey, ...KeyParam[]];

/** Queries whose last good answer survives a restart. */
export const PERSISTED_QUERY_KEYS: readonly AppQueryKey[] = [
  'cognitoUser', 'userProfile', 'appActions', 'clinicalTrials', 'home', 'askZorvaneComponent', 'highlightsComponent',
  'matchingTrialsComponent', 'newsComponent', 'pinnedContentComponent', 'resourcesComponent', 'treatmentOptionsComponent',
  'webinarsComponent', 'welcomeComponent', 'wrapupsComponent', 'userGeolocation', 'diseases',
];

/** Those that a start reads before its first screen. */
export const FIRST_QUERY_KEYS: readonly AppQueryKey[] = ['userProfile', 'appActions', 'home', 'welcomeComponent'];

export function isValidAppQueryKey(name: unknown): name is AppQueryKey {
  return APP_QUERY_KEYS.some((known) => known === name);
}

export function isValidAppQueryNonKeyParam(value: unknown): value is KeyParam {
  return ['string', 'number', 'boolean', 'undefined'].includes(typeof value);
}

export function areValidAppQueryKeys(key: unknown): key is AppQueryKeys {
  return (
    Array.isArray(key) && isValidAppQueryKey(key[0]) && key.slice(1).every((param) => isValidAppQueryNonKeyParam(param))
  );
}

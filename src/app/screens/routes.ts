import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';

import type { BottomTabName, RootRouteName, RouteParams, TopTabName } from '#/navigation/routeTypes';

/**
 * Every route and the screen that it shows. A screen's code loads when it is first opened. To add a route, name it in
 * `routeTypes.ts` with its parameters and give it a line here.
 */

export interface ScreenDefinition {
  load: () => Promise<ComponentType>;
  /** The server's parameters for the route win over these, and those of a navigation over both. */
  initialParams?: RouteParams;
  options?: NativeStackNavigationOptions;
}

const MODAL: NativeStackNavigationOptions = { presentation: 'modal' };
const FADE: NativeStackNavigationOptions = { animation: 'fade' };
const FROM_BOTTOM: NativeStackNavigationOptions = { animation: 'slide_from_bottom' };

/** Shows the name of a page that the app doesn't have yet. */
export const LATER: ScreenDefinition = { load: () => import('./PlaceholderScreen').then((m) => m.PlaceholderScreen) };

/** Screens behind several routes. */
const loadEditNote = () => import('#/content/notes/EditNote').then((m) => m.EditNote);
const loadBestDescribesYou = () => import('#/profile/onboarding/BestDescribesYou').then((m) => m.BestDescribesYou);
const loadQuestionnaireLoader = () =>
  import('#/journeys/questionnaire/QuestionnaireLoader').then((m) => m.QuestionnaireLoader);
const loadQuestionnairePage = () =>
  import('#/journeys/questionnaire/QuestionnairePage').then((m) => m.QuestionnairePage);
const loadVideoView = () => import('#/content/media/VideoView').then((m) => m.VideoView);
const loadAuthentication = () => import('#/auth/entry/Authentication').then((m) => m.Authentication);
const loadCancerSearch = () => import('#/treatment/cancerSelection/CancerSearch').then((m) => m.CancerSearch);
const loadCancerSelection = () => import('#/treatment/cancerSelection/CancerSelection').then((m) => m.CancerSelection);

export const ROOT_SCREENS: Record<RootRouteName, ScreenDefinition> = {
  // Pages of the app.
  BottomTabNavigator: { load: () => import('./BottomTabNavigator').then((m) => m.BottomTabNavigator) },
  AddMedication: LATER,
  AddMedicationDetail: LATER,
  AddMedicationInfo: LATER,
  MedicationDosage: LATER,
  MedicationFoodInstruction: LATER,
  MedicationNotes: LATER,
  MedicationDuration: LATER,
  MedicationSchedule: LATER,
  MedicationScheduleInfo: LATER,
  MedicationReminders: LATER,
  MedicationSummary: LATER,
  TreatmentSummary: LATER,
  Address: LATER,
  AddressSearch: LATER,
  AiResponse: { ...LATER, options: MODAL },
  AppUpdateRequiredPrompt: {
    load: () => import('../appGuard/AppUpdateRequiredPrompt').then((m) => m.AppUpdateRequiredPrompt),
  },
  ArchiveMedication: LATER,
  BasicInfo: LATER,
  CareTeamLookup: LATER,
  ChangePassword: { load: () => import('#/auth/password/ChangePassword').then((m) => m.ChangePassword) },
  ClinicalTrialsAbout: LATER,
  ClinicalTrialsDetails: LATER,
  ClinicalTrialsEditNote: { load: loadEditNote },
  ClinicalTrialsEligibility: LATER,
  ClinicalTrialsIntro: LATER,
  ClinicalTrialsLocations: LATER,
  ClinicalTrialsMyNotes: LATER,
  ClinicalTrialsQuestionsToAsk: LATER,
  CommunityPost: LATER,
  CommunityPostList: LATER,
  CommunityFullScreenMessageInput: LATER,
  ActivityList: LATER,
  FullScreenActivityInput: { ...LATER, options: FROM_BOTTOM },
  ReactionList: LATER,
  ClinicalDetailsSummary: LATER,
  DoesCaregiverKnowPatientDiagnosis: {
    load: () =>
      import('#/profile/onboarding/DoesCaregiverKnowPatientDiagnosis').then((m) => m.DoesCaregiverKnowPatientDiagnosis),
  },
  DebugInternalTools: LATER,
  LongitudinalJourneyPostQuestionnaireLoaderPage: {
    load: () =>
      import('#/journeys/longitudinal/LongitudinalJourneyPostQuestionnaireLoaderPage').then(
        (m) => m.LongitudinalJourneyPostQuestionnaireLoaderPage,
      ),
  },
  EditMedicalInstitution: LATER,
  EditNote: { load: loadEditNote },
  EditProfile: LATER,
  EnableBiometricsInterstitial: {
    load: () => import('#/auth/biometrics/EnableBiometricsInterstitial').then((m) => m.EnableBiometricsInterstitial),
  },
  EpicAuth: LATER,
  Feedback: LATER,
  FinalizeQuestionnaire: {
    load: () => import('#/journeys/questionnaire/FinalizeQuestionnaire').then((m) => m.FinalizeQuestionnaire),
  },
  FollowUpCare: LATER,
  FollowUpItemInfo: LATER,
  FoundationBasicInfo: LATER,
  FoundationCaseInfo: LATER,
  GenericCta: { load: () => import('#/content/cta/GenericCta').then((m) => m.GenericCta) },
  GenericInterstitialModal: {
    load: () => import('#/content/cta/GenericInterstitialPage').then((m) => m.GenericInterstitialPage),
  },
  GenericLandingPage: { load: () => import('#/content/cta/GenericLandingPage').then((m) => m.GenericLandingPage) },
  HomeAddress: LATER,
  HomeAddressSearch: LATER,
  IDKGenomicTestingLab: LATER,
  InitialDiagnosisDate: {
    load: () => import('#/profile/onboarding/InitialDiagnosisDate').then((m) => m.InitialDiagnosisDate),
  },
  InterestedInFeatures: {
    load: () => import('#/profile/onboarding/InterestedInFeatures').then((m) => m.InterestedInFeatures),
  },
  Institution: LATER,
  InvitaeAddressInfo: LATER,
  InvitaeBasicInfo: LATER,
  RadurOravazuResults: {
    load: () => import('#/journeys/questionnaire/RadurOravazuResults').then((m) => m.RadurOravazuResults),
  },
  ZudaravBasicInfo: LATER,
  ZudaravAddressSearch: LATER,
  ZudaravAddress: LATER,
  LogAFeeling: LATER,
  LongitudinalJourneyLandingPage: {
    load: () =>
      import('#/journeys/longitudinal/LongitudinalJourneyLandingPage').then((m) => m.LongitudinalJourneyLandingPage),
  },
  LongitudinalJourneyQuestionPage: {
    load: () =>
      import('#/journeys/longitudinal/LongitudinalJourneyQuestionPage').then((m) => m.LongitudinalJourneyQuestionPage),
  },
  LongTermAndLateEffectItemInfo: LATER,
  LongTermAndLateEffects: LATER,
  ManageNotifications: LATER,
  MedicalRecordOptionSelect: LATER,
  MedicalRecordHelpRequestSent: LATER,
  MedicalRecordSummary: LATER,
  MedicalRecordsAnalyzed: LATER,
  MedicationArchived: LATER,
  MedicationDetail: LATER,
  MedicationDetailsSummary: LATER,
  MedicationInfo: LATER,
  MetastaticDiagnosisDate: {
    load: () => import('#/profile/onboarding/MetastaticDiagnosisDate').then((m) => m.MetastaticDiagnosisDate),
  },
  MoreJourneysSteps: { load: () => import('#/content/steps/MoreJourneysSteps').then((m) => m.MoreJourneysSteps) },
  NewTreatmentOptions: LATER,
  NewsWebView: { load: () => import('#/content/web/NewsWebView').then((m) => m.NewsWebView) },
  NotificationsCenter: {
    load: () => import('#/notifications/NotificationsHistory').then((m) => m.NotificationsHistory),
  },
  NotificationsPermissionsRequest: {
    load: () =>
      import('#/notifications/NotificationsPermissionsRequest').then((m) => m.NotificationsPermissionsRequest),
  },
  OtherGenomicTestingLab: LATER,
  PersonalInfoSummary: LATER,
  PatientStatus: { load: loadBestDescribesYou },
  PDFViewer: { load: () => import('#/content/media/PDFViewer').then((m) => m.PDFViewer) },
  PersonalizationCenter: LATER,
  PersonalizationLoader: {
    load: () => import('#/profile/onboarding/PersonalizationLoader').then((m) => m.PersonalizationLoader),
  },
  PostRegistrationWelcome: {
    load: () => import('#/profile/onboarding/PostRegistrationWelcome').then((m) => m.PostRegistrationWelcome),
  },
  PreHellosign: LATER,
  Profile: { load: () => import('#/profile/menu/Profile').then((m) => m.Profile) },
  ProfileEditNote: { load: loadEditNote },
  QuestionnaireDone: {
    load: () => import('#/journeys/questionnaire/QuestionnaireDone').then((m) => m.QuestionnaireDone),
  },
  QuestionnaireLoader: { load: loadQuestionnaireLoader },
  QuestionnaireLoaderModal: {
    load: loadQuestionnaireLoader,
    initialParams: { isModalPresentation: true },
    options: MODAL,
  },
  QuestionnairePage: { load: loadQuestionnairePage },
  QuestionnairePageModal: { load: loadQuestionnairePage, initialParams: { isModalPresentation: true }, options: MODAL },
  QuestionnaireSummary: {
    load: () => import('#/journeys/questionnaire/QuestionnaireSummary').then((m) => m.QuestionnaireSummary),
  },
  QuestionnaireSummaryEntry: {
    load: () => import('#/journeys/questionnaire/QuestionnaireSummaryEntry').then((m) => m.QuestionnaireSummaryEntry),
  },
  Saved: { load: () => import('#/content/saved/Saved').then((m) => m.Saved) },
  SavedDetail: { load: () => import('#/content/saved/SavedDetail').then((m) => m.SavedDetail) },
  SavedNotes: { load: () => import('#/content/saved/SavedNotes').then((m) => m.SavedNotes) },
  ShareSymptomReport: LATER,
  ShareToCommunity: { ...LATER, options: MODAL },
  SignatureRequest: LATER,
  SignatureWebView: LATER,
  SignForm: LATER,
  SingleSymptomViewer: LATER,
  SkipMedication: LATER,
  SmartAuthConfirmConnection: LATER,
  SmartAuthDenied: LATER,
  SmartAuthSuccess: LATER,
  SmartAuthTimedOut: LATER,
  SmartAuthUnknownError: LATER,
  SmartAuthWebview: LATER,
  SurvivorshipCarePlanPdfViewer: LATER,
  SymptomsManagement: LATER,
  SymptomsModal: LATER,
  SymptomsReportViewer: LATER,
  SymptomsSummaryManagement: LATER,
  TakeMedication: LATER,
  TimelineEditNote: { load: loadEditNote },
  TimelineEditClinicalDetails: { ...LATER, options: MODAL },
  TimelineEventDetailPage: LATER,
  Treatment: LATER,
  TreatmentDetails: LATER,
  TreatmentEditNote: { load: loadEditNote, options: MODAL },
  TreatmentNotes: LATER,
  TreatmentSection: LATER,
  UnsupportedGenomicTestingLab: LATER,
  VideoView: { load: loadVideoView },
  YouTubeVideoView: { load: loadVideoView },

  // Sign-in and onboarding.
  AuthLoading: { load: () => import('../AuthLoadingScreen').then((m) => m.AuthLoadingScreen) },
  AuthenticationSignout: { load: () => import('#/auth/AuthenticationSignout').then((m) => m.AuthenticationSignout) },
  AuthenticationRegister: { load: loadAuthentication, initialParams: { interfaceType: 'registration' } },
  AuthenticationLogin: { load: loadAuthentication, initialParams: { interfaceType: 'sign-in' } },
  AuthenticationPolicy: { load: loadAuthentication, initialParams: { interfaceType: 'policy' } },
  BestDescribesYou: { load: loadBestDescribesYou },
  CancerIntroNavigationLoader: {
    load: () =>
      import('#/treatment/cancerSelection/CancerIntroNavigationLoader').then((m) => m.CancerIntroNavigationLoader),
  },
  CancerSearch: { load: loadCancerSearch, options: FADE },
  CancerSearchModal: { load: loadCancerSearch, initialParams: { isModalPresentation: true }, options: MODAL },
  CancerSelection: { load: loadCancerSelection, initialParams: { isModalPresentation: false } },
  CancerSelectionModal: { load: loadCancerSelection, initialParams: { isModalPresentation: true }, options: MODAL },
  CareTeam: LATER,
  ConnectionErrorInterstitial: {
    load: () => import('../ConnectionErrorInterstitial').then((m) => m.ConnectionErrorInterstitial),
  },
  CreateEmailAccount: { load: () => import('#/auth/email/CreateEmailAccount').then((m) => m.CreateEmailAccount) },
  EmailCodeAuthentication: {
    load: () => import('#/auth/emailCode/EmailCodeAuthentication').then((m) => m.EmailCodeAuthentication),
    initialParams: { interfaceType: 'sign-in' },
  },
  EmailCodeInputPage: { load: () => import('#/auth/emailCode/EmailCodeInputPage').then((m) => m.EmailCodeInputPage) },
  EmailLogin: { load: () => import('#/auth/email/EmailLogin').then((m) => m.EmailLogin) },
  ExtendedCancerSelection: { load: loadCancerSearch, options: FADE },
  CareTeamSearch: { ...LATER, options: MODAL },
  FinishYourProfile: { load: () => import('#/auth/email/FinishYourProfile').then((m) => m.FinishYourProfile) },
  ForgotPassword: { load: () => import('#/auth/password/ForgotPassword').then((m) => m.ForgotPassword) },
  ForgotPasswordSuccessInterstitial: {
    load: () =>
      import('#/auth/password/ForgotPasswordSuccessInterstitial').then((m) => m.ForgotPasswordSuccessInterstitial),
  },
  GenericWebView: { load: () => import('#/content/web/GenericWebView').then((m) => m.GenericWebView) },
  LoginRedirectInterstitial: {
    load: () => import('#/auth/LoginRedirectInterstitial').then((m) => m.LoginRedirectInterstitial),
  },
  ResetPassword: { load: () => import('#/auth/password/ResetPassword').then((m) => m.ResetPassword) },
  StaticContent: { load: () => import('#/content/static/StaticContent').then((m) => m.StaticContent) },
  UserRoleInfo: { load: () => import('#/profile/onboarding/UserRoleInfo').then((m) => m.UserRoleInfo) },

  // For staff: the way in is offered to them only.
  DebugApi: LATER,
  DebugAnalytics: LATER,
  DebugAppContent: LATER,
  DebugCardPage: LATER,
  DebugCardPageFlatList: LATER,
  DebugCardPageSectionList: LATER,
  DebugEnvVars: LATER,
  DebugFeatureFlags: LATER,
  DebugPDFs: LATER,
  DebugCards: LATER,
  DebugCardsWithAnalytics: LATER,
  DebugIcons: LATER,
  DebugFonts: LATER,
  AiAgentInternalTools: LATER,
  CampaignInternalTools: LATER,
  DynamicContentInternalTools: LATER,
  MedicalRecordsInternalTools: LATER,
  UiComponentsInternalTools: {
    load: () => import('#/internal/UiComponentsInternalTools').then((m) => m.UiComponentsInternalTools),
  },
  QuestionnaireInternalTools: LATER,
  OnboardingInternalTools: LATER,
  LongitudinalJourneyInternalTools: LATER,
  TreatmentPlanOptimizationInternalTools: LATER,
  MoodTrackerModalInternalTools: LATER,
  SocialAuthenticationDebugTools: LATER,
  TreatmentDataInternalTools: LATER,
};

export const BOTTOM_TAB_SCREENS: Record<BottomTabName, ScreenDefinition> = {
  Home: { load: () => import('#/content/home/Home').then((m) => m.Home) },
  TrackerTopNavigator: { load: () => import('./topTabNavigators').then((m) => m.TrackerTopNavigator) },
  TreatmentTopNavigator: { load: () => import('./topTabNavigators').then((m) => m.TreatmentTopNavigator) },
  ActivityFeedsTopNavigator: {
    load: () => import('./ActivityFeedsNavigator').then((m) => m.ActivityFeedsNavigator),
  },
  ResourcesTopNavigator: { load: () => import('./topTabNavigators').then((m) => m.ResourcesTopNavigator) },
};

export const TOP_TAB_SCREENS: Record<TopTabName, ScreenDefinition> = {
  Symptoms: LATER,
  Medications: LATER,
  Journal: LATER,
  Records: LATER,
  YourTreatmentPath: LATER,
  ClinicalTrials: LATER,
  GeneticTesting: LATER,
  GenomicTesting: LATER,
  ActivityFeedsList: LATER,
  Discover: { load: () => import('#/content/discover/Resources').then((m) => m.Resources) },
  News: { load: () => import('#/content/news/News').then((m) => m.News) },
};

import type { NavigatorScreenParams } from '@react-navigation/native';

import type { GenericInterstitialPageParams } from '#/content/cta/GenericInterstitialPage';
import type { LandingPageParams } from '#/content/cta/landingPageParams';
import type { PDFViewerParams } from '#/content/media/PDFViewer';
import type { VideoViewParams } from '#/content/media/VideoView';
import type { EditNoteRouteParams } from '#/content/notes/editNoteRoute';
import type { StaticContentRouteParams } from '#/content/static/routeParams';
import type { GenericWebViewParams } from '#/content/web/GenericWebView';
import type { LongitudinalJourneyQuestionParams } from '#/journeys/longitudinal/questionParams';
import type { QuestionnaireRouteParams } from '#/journeys/questionnaire/questionnaireFlow';
import type { DoneAction } from '#/journeys/questionnaire/questionnaireState';
import type { RouteName, RouteParams } from '#/navigation/routeTypes';
import type { NotificationsPermissionsRequestParams } from '#/notifications/notificationsPermission';
import type { DiagnosisDateParams } from '#/profile/onboarding/DiagnosisDateQuestion';
import type { CancerSelectionMode } from '#/treatment/cancerSelection/useCancerSelection';

/** A route opens without parameters too: a screen counts on none of those named here. */
type Opened<Params extends object = object> = (Partial<Params> & RouteParams) | undefined;

type InterfaceType = 'policy' | 'sign-in' | 'registration';

interface OnboardingParams {
  isOnboarding: boolean;
  forceUserForward: boolean;
}

export type TrackerTabsParamList = {
  Symptoms: Opened;
  Medications: Opened;
  Journal: Opened;
};

export type TreatmentTabsParamList = {
  Records: Opened;
  YourTreatmentPath: Opened;
  ClinicalTrials: Opened;
  GeneticTesting: Opened;
  GenomicTesting: Opened;
};

export type ResourcesTabsParamList = {
  Discover: Opened;
  News: Opened;
};

export type ActivityFeedsParamList = {
  ActivityFeedsList: Opened;
};

export type BottomTabsParamList = {
  Home: Opened;
  TrackerTopNavigator: NavigatorScreenParams<TrackerTabsParamList> | undefined;
  TreatmentTopNavigator: NavigatorScreenParams<TreatmentTabsParamList> | undefined;
  ActivityFeedsTopNavigator: NavigatorScreenParams<ActivityFeedsParamList> | undefined;
  ResourcesTopNavigator: NavigatorScreenParams<ResourcesTabsParamList> | undefined;
};

/** Every route of the root stack with its parameters. */
export type RootParamList = {
  // Pages of the app.
  BottomTabNavigator: NavigatorScreenParams<BottomTabsParamList> | undefined;
  AddMedication: Opened;
  AddMedicationDetail: Opened;
  AddMedicationInfo: Opened;
  MedicationDosage: Opened;
  MedicationFoodInstruction: Opened;
  MedicationNotes: Opened;
  MedicationDuration: Opened;
  MedicationSchedule: Opened;
  MedicationScheduleInfo: Opened;
  MedicationReminders: Opened;
  MedicationSummary: Opened;
  TreatmentSummary: Opened;
  Address: Opened;
  AddressSearch: Opened;
  AiResponse: Opened;
  AppUpdateRequiredPrompt: Opened<{
    minimumVersion: string;
    header: string;
    subHeader: string;
    buttonText: string;
    forceUserToUpdate: boolean;
  }>;
  ArchiveMedication: Opened;
  BasicInfo: Opened;
  CareTeamLookup: Opened;
  ChangePassword: Opened;
  ClinicalTrialsAbout: Opened;
  ClinicalTrialsDetails: Opened;
  ClinicalTrialsEditNote: Opened<EditNoteRouteParams>;
  ClinicalTrialsEligibility: Opened;
  ClinicalTrialsIntro: Opened;
  ClinicalTrialsLocations: Opened;
  ClinicalTrialsMyNotes: Opened;
  ClinicalTrialsQuestionsToAsk: Opened;
  CommunityPost: Opened;
  CommunityPostList: Opened;
  CommunityFullScreenMessageInput: Opened;
  ActivityList: Opened;
  FullScreenActivityInput: Opened;
  ReactionList: Opened;
  ClinicalDetailsSummary: Opened;
  DoesCaregiverKnowPatientDiagnosis: Opened<OnboardingParams>;
  DebugInternalTools: Opened;
  LongitudinalJourneyPostQuestionnaireLoaderPage: Opened;
  EditMedicalInstitution: Opened;
  EditNote: Opened<EditNoteRouteParams>;
  EditProfile: Opened;
  EnableBiometricsInterstitial: Opened;
  EpicAuth: Opened;
  Feedback: Opened;
  FinalizeQuestionnaire: Opened;
  FollowUpCare: Opened;
  FollowUpItemInfo: Opened;
  FoundationBasicInfo: Opened;
  FoundationCaseInfo: Opened;
  GenericCta: Opened;
  GenericInterstitialModal: Opened<GenericInterstitialPageParams>;
  GenericLandingPage: Opened<LandingPageParams>;
  HomeAddress: Opened;
  HomeAddressSearch: Opened;
  IDKGenomicTestingLab: Opened;
  InitialDiagnosisDate: Opened<DiagnosisDateParams>;
  InterestedInFeatures: Opened<{ isOnboarding: boolean }>;
  Institution: Opened;
  InvitaeAddressInfo: Opened;
  InvitaeBasicInfo: Opened;
  RadurOravazuResults: Opened;
  ZudaravBasicInfo: Opened;
  ZudaravAddressSearch: Opened;
  ZudaravAddress: Opened;
  LogAFeeling: Opened;
  LongitudinalJourneyLandingPage: Opened;
  LongitudinalJourneyQuestionPage: Opened<LongitudinalJourneyQuestionParams>;
  LongTermAndLateEffectItemInfo: Opened;
  LongTermAndLateEffects: Opened;
  ManageNotifications: Opened;
  MedicalRecordOptionSelect: Opened;
  MedicalRecordHelpRequestSent: Opened;
  MedicalRecordSummary: Opened;
  MedicalRecordsAnalyzed: Opened;
  MedicationArchived: Opened;
  MedicationDetail: Opened;
  MedicationDetailsSummary: Opened;
  MedicationInfo: Opened;
  MetastaticDiagnosisDate: Opened<DiagnosisDateParams>;
  MoreJourneysSteps: Opened<{ subtitle: string }>;
  NewTreatmentOptions: Opened;
  NewsWebView: Opened<GenericWebViewParams>;
  NotificationsCenter: Opened;
  NotificationsPermissionsRequest: Opened<NotificationsPermissionsRequestParams>;
  OtherGenomicTestingLab: Opened;
  PersonalInfoSummary: Opened;
  PatientStatus: Opened;
  PDFViewer: Opened<PDFViewerParams>;
  PersonalizationCenter: Opened;
  PersonalizationLoader: Opened<{
    isOnboarding: boolean;
    restoreLongitudinalJourneyEntryPoint: boolean;
    nextRouteName: RouteName;
  }>;
  PostRegistrationWelcome: Opened;
  PreHellosign: Opened;
  Profile: Opened;
  ProfileEditNote: Opened<EditNoteRouteParams>;
  QuestionnaireDone: Opened<QuestionnaireRouteParams & DoneAction>;
  QuestionnaireLoader: Opened<QuestionnaireRouteParams>;
  QuestionnaireLoaderModal: Opened<QuestionnaireRouteParams>;
  QuestionnairePage: Opened<QuestionnaireRouteParams>;
  QuestionnairePageModal: Opened<QuestionnaireRouteParams>;
  QuestionnaireSummary: Opened<QuestionnaireRouteParams>;
  QuestionnaireSummaryEntry: Opened<QuestionnaireRouteParams>;
  Saved: Opened<{ navBarTitle: string }>;
  SavedDetail: Opened<{ category: string; title: string }>;
  SavedNotes: Opened<{ hideFAB: boolean }>;
  ShareSymptomReport: Opened;
  ShareToCommunity: Opened;
  SignatureRequest: Opened;
  SignatureWebView: Opened;
  SignForm: Opened;
  SingleSymptomViewer: Opened;
  SkipMedication: Opened;
  SmartAuthConfirmConnection: Opened;
  SmartAuthDenied: Opened;
  SmartAuthSuccess: Opened;
  SmartAuthTimedOut: Opened;
  SmartAuthUnknownError: Opened;
  SmartAuthWebview: Opened;
  SurvivorshipCarePlanPdfViewer: Opened;
  SymptomsManagement: Opened;
  SymptomsModal: Opened;
  SymptomsReportViewer: Opened;
  SymptomsSummaryManagement: Opened;
  TakeMedication: Opened;
  TimelineEditNote: Opened<EditNoteRouteParams>;
  TimelineEditClinicalDetails: Opened;
  TimelineEventDetailPage: Opened;
  Treatment: Opened;
  TreatmentDetails: Opened;
  TreatmentEditNote: Opened<EditNoteRouteParams>;
  TreatmentNotes: Opened;
  TreatmentSection: Opened;
  UnsupportedGenomicTestingLab: Opened;
  VideoView: Opened<VideoViewParams>;
  YouTubeVideoView: Opened<VideoViewParams>;

  // Sign-in and onboarding.
  AuthLoading: Opened;
  AuthenticationSignout: Opened;
  AuthenticationRegister: Opened<{ interfaceType: InterfaceType }>;
  AuthenticationLogin: Opened<{ interfaceType: InterfaceType }>;
  AuthenticationPolicy: Opened<{ interfaceType: InterfaceType }>;
  BestDescribesYou: Opened;
  CancerIntroNavigationLoader: Opened;
  CancerSearch: Opened<CancerSelectionMode>;
  CancerSearchModal: Opened<CancerSelectionMode>;
  CancerSelection: Opened<CancerSelectionMode>;
  CancerSelectionModal: Opened<CancerSelectionMode>;
  CareTeam: Opened;
  ConnectionErrorInterstitial: Opened;
  CreateEmailAccount: Opened;
  EmailCodeAuthentication: Opened<{ interfaceType: InterfaceType }>;
  EmailCodeInputPage: Opened<{ email: string }>;
  EmailLogin: Opened<{
    initialEmail: string;
    lastRememberedEmail: string;
    useBiometricAuth: boolean;
    availableBiometryType: string;
  }>;
  ExtendedCancerSelection: Opened<CancerSelectionMode>;
  CareTeamSearch: Opened;
  FinishYourProfile: Opened;
  ForgotPassword: Opened<{ defaultEmail: string }>;
  ForgotPasswordSuccessInterstitial: Opened<{ email: string }>;
  GenericWebView: Opened<GenericWebViewParams>;
  LoginRedirectInterstitial: Opened<{ socialLoginType: string; email: string }>;
  ResetPassword: Opened<{ email: string; resetCode: string }>;
  StaticContent: Opened<StaticContentRouteParams>;
  UserRoleInfo: Opened<OnboardingParams>;

  // For staff.
  DebugApi: Opened;
  DebugAnalytics: Opened;
  DebugAppContent: Opened;
  DebugCardPage: Opened;
  DebugCardPageFlatList: Opened;
  DebugCardPageSectionList: Opened;
  DebugEnvVars: Opened;
  DebugFeatureFlags: Opened;
  DebugPDFs: Opened;
  DebugCards: Opened;
  DebugCardsWithAnalytics: Opened;
  DebugIcons: Opened;
  DebugFonts: Opened;
  AiAgentInternalTools: Opened;
  CampaignInternalTools: Opened;
  DynamicContentInternalTools: Opened;
  MedicalRecordsInternalTools: Opened;
  UiComponentsInternalTools: Opened;
  QuestionnaireInternalTools: Opened;
  OnboardingInternalTools: Opened;
  LongitudinalJourneyInternalTools: Opened;
  TreatmentPlanOptimizationInternalTools: Opened;
  MoodTrackerModalInternalTools: Opened;
  SocialAuthenticationDebugTools: Opened;
  TreatmentDataInternalTools: Opened;
};

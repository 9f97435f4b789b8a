/*
 * Lookup tables that tie route names to definitions: a function that fetches the screen's
 * component and, where needed, default parameters, native stack options and a rule for page
 * identity. The root routes, the bottom tabs and the top tabs each have a table, and the Record
 * types make the compiler insist on an entry for every name. Building the tables imports no
 * screen; a module is requested only when someone calls its load. The shared loaders and option
 * objects come first, because the tables read those constants while this module is being
 * evaluated.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';

import type { BottomTabName, RootRouteName, RouteParams, TopTabName } from '#/navigation/routeTypes';

/**
 * Every route and the screen that it shows. A screen's code loads when it is first opened. To add a route, name it in
 * `routeParams.ts` with its parameters and give it a line here.
 */

export interface ScreenDefinition {
  /**
   * Resolves to the component itself and not to a module, which is why each loader ends in a then
   * that picks a named export. If the module cannot be fetched, or throws while it is evaluated,
   * the promise rejects and the caller of load receives the error. ComponentType without an
   * argument means a component that requires no props.
   */
  load: () => Promise<ComponentType>;
  /** The server's parameters for the route win over these, and those of a navigation over both. */
  initialParams?: RouteParams;
  /**
   * Typed for the native stack. The two tab tables share this interface, but none of their entries
   * sets options.
   */
  options?: NativeStackNavigationOptions;
  /** Tells the pages of one route apart: another one opens above. Without it, what is open gets the new parameters. */
  getId?: (route: { params?: object }) => string;
}

/**
 * The entries that use this hold the same object, so a property changed here changes all of those
 * routes at once. A route that needs something extra should get its own copy, for example {
 * ...MODAL, animation: 'fade' }.
 */
const MODAL: NativeStackNavigationOptions = { presentation: 'modal' };
/**
 * Only the transition differs. Presentation keeps its default, so the page remains an ordinary
 * card in the stack, unlike one opened with MODAL.
 */
const FADE: NativeStackNavigationOptions = { animation: 'fade' };
const FROM_BOTTOM: NativeStackNavigationOptions = { animation: 'slide_from_bottom' };

/** Screens behind several routes. */
const loadFeedList = () => import('#/community/feeds/FeedList').then((m) => m.FeedList);
/**
 * Behind both BestDescribesYou and PatientStatus. A module is evaluated once, so a later import()
 * hands out the same component, while each route keeps its own name, parameters and options.
 */
const loadBestDescribesYou = () => import('#/profile/onboarding/BestDescribesYou').then((m) => m.BestDescribesYou);
/**
 * The plain route and the modal one share this loader. The screen can tell them apart by
 * isModalPresentation, which the modal entry sets to true and the plain entry leaves unset.
 */
const loadQuestionnaireLoader = () =>
  import('#/journeys/questionnaire/QuestionnaireLoader').then((m) => m.QuestionnaireLoader);
/**
 * Paired in the same way as the loader above. The MODAL option and the isModalPresentation
 * parameter are independent: the option tells the stack how to present the page, and the parameter
 * is what the screen itself can read. An entry that sets one without the other would leave the
 * screen with a wrong idea of how it is shown.
 */
const loadQuestionnairePage = () =>
  import('#/journeys/questionnaire/QuestionnairePage').then((m) => m.QuestionnairePage);
/**
 * Behind AddMedicationDetail and MedicationDetail. Neither entry sets parameters, so the component
 * can tell the two apart only by the route's name or by parameters that come from elsewhere.
 */
const loadMedicationsDetail = () => import('#/medications/detail/MedicationsDetail').then((m) => m.MedicationsDetail);
const loadMedicationsInfo = () => import('#/medications/info/MedicationsInfo').then((m) => m.MedicationsInfo);
const loadVideoView = () => import('#/content/media/VideoView').then((m) => m.VideoView);
/**
 * Registration, sign-in and policy are one component, and interfaceType says which is meant. Each
 * of the three entries supplies it through initialParams. A further route with this loader but
 * without that parameter would open with interfaceType undefined, unless the server or the
 * navigation passed one.
 */
const loadAuthentication = () => import('#/auth/entry/Authentication').then((m) => m.Authentication);
const loadPersonalInfoSummary = () =>
  import('#/profile/personalInfo/PersonalInfoSummary').then((m) => m.PersonalInfoSummary);
const loadCareTeam = () => import('#/records/careTeam/CareTeam').then((m) => m.CareTeam);
/**
 * Three routes lead here. CancerSearch and ExtendedCancerSelection fade in and set no parameters,
 * while CancerSearchModal opens as a modal and sets isModalPresentation to true. For the first two
 * the parameter is therefore undefined by default, not false.
 */
const loadCancerSearch = () => import('#/treatment/cancerSelection/CancerSearch').then((m) => m.CancerSearch);
/**
 * Unlike the search, both entries for this one set isModalPresentation explicitly, to false for
 * CancerSelection and to true for CancerSelectionModal.
 */
const loadCancerSelection = () => import('#/treatment/cancerSelection/CancerSelection').then((m) => m.CancerSelection);

/** What was begun in one note stays there when another is opened. */
const NOTE: ScreenDefinition = {
  // The note routes share this whole definition, getId included, and not just a loader, so a
  // change here reaches all of them. TreatmentEditNote spreads it into a new object to add MODAL,
  // which leaves the definition that the others hold untouched.
  load: () => import('#/content/notes/EditNote').then((m) => m.EditNote),
  // Two openings are the same page when these texts are equal. The spread turns missing parameters
  // into an empty object, so the id is '{}', where JSON.stringify(undefined) would return
  // undefined and not a string. Key order counts: { a: 1, b: 2 } gives '{"a":1,"b":2}', and the
  // same values written b first give a different id. Properties that are undefined or functions
  // are dropped and cannot tell pages apart. A cyclic value makes stringify throw, so parameters
  // must stay plain data.
  getId: ({ params }) => JSON.stringify({ ...params }),
};

/**
 * Complete in both directions: a RootRouteName without an entry fails to compile, and so does an
 * entry whose name is not in that union. This holds for names known to the compiler only; a plain
 * string looked up at run time may still yield undefined. If a navigator is built by walking over
 * the keys, it sees them in the order written here, and React Navigation starts with the first
 * screen unless initialRouteName says otherwise.
 */
export const ROOT_SCREENS: Record<RootRouteName, ScreenDefinition> = {
  // Pages of the app.
  BottomTabNavigator: { load: () => import('./BottomTabNavigator').then((m) => m.BottomTabNavigator) },
  AddMedication: { load: () => import('#/medications/search/AddMedication').then((m) => m.AddMedication) },
  AddMedicationDetail: { load: loadMedicationsDetail },
  AddMedicationInfo: { load: loadMedicationsInfo },
  MedicationDosage: { load: () => import('#/medications/flow/MedicationDosage').then((m) => m.MedicationDosage) },
  MedicationFoodInstruction: {
    // The path is spelled out as a literal in each entry because bundlers such as Metro find
    // modules by reading the import() calls ahead of time. A helper that put the path together
    // from the route's name would give them nothing to find, so the repetition has to stay.
    load: () => import('#/medications/flow/MedicationFoodInstruction').then((m) => m.MedicationFoodInstruction),
  },
  MedicationNotes: { load: () => import('#/medications/flow/MedicationNotes').then((m) => m.MedicationNotes) },
  MedicationDuration: { load: () => import('#/medications/flow/MedicationDuration').then((m) => m.MedicationDuration) },
  MedicationSchedule: { load: () => import('#/medications/flow/MedicationSchedule').then((m) => m.MedicationSchedule) },
  MedicationScheduleInfo: {
    load: () => import('#/medications/flow/MedicationScheduleInfo').then((m) => m.MedicationScheduleInfo),
  },
  MedicationReminders: {
    load: () => import('#/medications/flow/MedicationReminders').then((m) => m.MedicationReminders),
  },
  MedicationSummary: { load: () => import('#/medications/summary/MedicationSummary').then((m) => m.MedicationSummary) },
  TreatmentSummary: { load: () => import('#/medications/summary/TreatmentSummary').then((m) => m.TreatmentSummary) },
  Address: { load: () => import('#/records/request/MedicalAddress').then((m) => m.MedicalAddress) },
  AddressSearch: { load: () => import('#/records/request/MedicalAddressSearch').then((m) => m.MedicalAddressSearch) },
  AiResponse: {
    load: () => import('#/ai/response/AiResponseScreen').then((m) => m.AiResponseScreen),
    options: MODAL,
  },
  AppUpdateRequiredPrompt: {
    // A relative path is resolved from this folder, here to src/app/appGuard, so moving this file
    // breaks the entries that begin with a dot. The paths that begin with # do not depend on where
    // this file is.
    load: () => import('../appGuard/AppUpdateRequiredPrompt').then((m) => m.AppUpdateRequiredPrompt),
  },
  ArchiveMedication: { load: () => import('#/medications/past/MedicationsArchive').then((m) => m.MedicationsArchive) },
  BasicInfo: { load: () => import('#/records/request/MedicalBasicInfo').then((m) => m.MedicalBasicInfo) },
  CareTeamLookup: { load: loadCareTeam },
  ChangePassword: { load: () => import('#/auth/password/ChangePassword').then((m) => m.ChangePassword) },
  ClinicalTrialsAbout: { load: () => import('#/trials/detail/ClinicalTrialsAbout').then((m) => m.ClinicalTrialsAbout) },
  ClinicalTrialsDetails: {
    // Without a getId, navigating to a second trial while this page is open gives the open page
    // new parameters and no page of its own. The screen therefore has to follow its parameters and
    // cannot keep the trial it first opened with.
    load: () => import('#/trials/detail/ClinicalTrialsDetails').then((m) => m.ClinicalTrialsDetails),
  },
  ClinicalTrialsEditNote: NOTE,
  ClinicalTrialsEligibility: {
    load: () => import('#/trials/detail/ClinicalTrialsEligibility').then((m) => m.ClinicalTrialsEligibility),
  },
  ClinicalTrialsIntro: {
    load: () => import('#/trials/detail/ClinicalTrialsIntroduction').then((m) => m.ClinicalTrialsIntroduction),
  },
  ClinicalTrialsLocations: {
    load: () => import('#/trials/locations/ClinicalTrialsLocations').then((m) => m.ClinicalTrialsLocations),
  },
  ClinicalTrialsMyNotes: {
    load: () => import('#/trials/detail/ClinicalTrialsMyNotes').then((m) => m.ClinicalTrialsMyNotes),
  },
  ClinicalTrialsQuestionsToAsk: {
    load: () => import('#/trials/detail/ClinicalTrialsQuestionsToAsk').then((m) => m.ClinicalTrialsQuestionsToAsk),
  },
  CommunityPost: { load: loadFeedList },
  CommunityPostList: { load: loadFeedList },
  CommunityFullScreenMessageInput: { load: loadFeedList },
  ActivityList: { load: () => import('#/community/posts/ActivityList').then((m) => m.ActivityList) },
  FullScreenActivityInput: {
    load: () => import('#/community/composer/FullScreenActivityInput').then((m) => m.FullScreenActivityInput),
    options: FROM_BOTTOM,
  },
  ReactionList: { load: () => import('#/community/comments/ReactionList').then((m) => m.ReactionList) },
  ClinicalDetailsSummary: {
    load: () => import('#/treatment/clinicalDetails/ClinicalDetailsSummary').then((m) => m.ClinicalDetailsSummary),
  },
  DoesCaregiverKnowPatientDiagnosis: {
    load: () =>
      import('#/profile/onboarding/DoesCaregiverKnowPatientDiagnosis').then((m) => m.DoesCaregiverKnowPatientDiagnosis),
  },
  DebugInternalTools: { load: () => import('#/internal/entries/DebugInternalTools').then((m) => m.DebugInternalTools) },
  LongitudinalJourneyPostQuestionnaireLoaderPage: {
    load: () =>
      import('#/journeys/longitudinal/LongitudinalJourneyPostQuestionnaireLoaderPage').then(
        (m) => m.LongitudinalJourneyPostQuestionnaireLoaderPage,
      ),
  },
  EditMedicalInstitution: { load: () => import('#/records/request/EditMedicalInstitution').then((m) => m.EditMedicalInstitution) },
  EditNote: NOTE,
  EditProfile: { load: loadPersonalInfoSummary },
  EnableBiometricsInterstitial: {
    load: () => import('#/auth/biometrics/EnableBiometricsInterstitial').then((m) => m.EnableBiometricsInterstitial),
  },
  EpicAuth: { load: () => import('#/records/portal/EpicAuth').then((m) => m.EpicAuth) },
  Feedback: { load: () => import('#/profile/feedback/Feedback').then((m) => m.Feedback) },
  FinalizeQuestionnaire: {
    load: () => import('#/journeys/questionnaire/FinalizeQuestionnaire').then((m) => m.FinalizeQuestionnaire),
  },
  FollowUpCare: { load: () => import('#/profile/survivorship/FollowUpCare').then((m) => m.FollowUpCare) },
  FollowUpItemInfo: { load: () => import('#/profile/survivorship/FollowUpItemInfo').then((m) => m.FollowUpItemInfo) },
  FoundationBasicInfo: {
    load: () => import('#/records/genomics/labs/FoundationBasicInfo').then((m) => m.FoundationBasicInfo),
  },
  FoundationCaseInfo: {
    load: () => import('#/records/genomics/labs/FoundationCaseInfo').then((m) => m.FoundationCaseInfo),
  },
  GenericCta: { load: () => import('#/content/cta/GenericCta').then((m) => m.GenericCta) },
  GenericInterstitialModal: {
    // Opens with the stack's default presentation, since the name of a route decides nothing about
    // that. It takes options: MODAL, as in ShareToCommunity, to present a page as a modal.
    load: () => import('#/content/cta/GenericInterstitialPage').then((m) => m.GenericInterstitialPage),
  },
  GenericLandingPage: { load: () => import('#/content/cta/GenericLandingPage').then((m) => m.GenericLandingPage) },
  HomeAddress: { load: () => import('#/profile/homeAddress/HomeAddress').then((m) => m.HomeAddress) },
  HomeAddressSearch: {
    // The profile has address pages of its own. Address and AddressSearch, without Home, show the
    // medical ones from the records request, so the prefix matters when navigating.
    load: () => import('#/profile/homeAddress/HomeAddressSearch').then((m) => m.HomeAddressSearch),
  },
  IDKGenomicTestingLab: {
    load: () => import('#/records/genomics/help/IDKGenomicTestingLab').then((m) => m.IDKGenomicTestingLab),
  },
  InitialDiagnosisDate: {
    load: () => import('#/profile/onboarding/InitialDiagnosisDate').then((m) => m.InitialDiagnosisDate),
  },
  InterestedInFeatures: {
    load: () => import('#/profile/onboarding/InterestedInFeatures').then((m) => m.InterestedInFeatures),
  },
  Institution: { load: () => import('#/records/request/MedicalInstitution').then((m) => m.MedicalInstitution) },
  InvitaeAddressInfo: {
    load: () => import('#/records/genomics/labs/InvitaeAddressInfo').then((m) => m.InvitaeAddressInfo),
  },
  InvitaeBasicInfo: { load: () => import('#/records/genomics/labs/InvitaeBasicInfo').then((m) => m.InvitaeBasicInfo) },
  RadurOravazuResults: {
    load: () => import('#/journeys/questionnaire/RadurOravazuResults').then((m) => m.RadurOravazuResults),
  },
  ZudaravBasicInfo: { load: () => import('#/records/genomics/labs/ZudaravBasicInfo').then((m) => m.ZudaravBasicInfo) },
  ZudaravAddressSearch: {
    load: () => import('#/records/genomics/labs/ZudaravAddressSearch').then((m) => m.ZudaravAddressSearch),
  },
  ZudaravAddress: { load: () => import('#/records/genomics/labs/ZudaravAddress').then((m) => m.ZudaravAddress) },
  LogAFeeling: { load: () => import('#/symptoms/mood/LogAFeeling').then((m) => m.LogAFeeling) },
  LongitudinalJourneyLandingPage: {
    load: () =>
      import('#/journeys/longitudinal/LongitudinalJourneyLandingPage').then((m) => m.LongitudinalJourneyLandingPage),
  },
  LongitudinalJourneyQuestionPage: {
    load: () =>
      import('#/journeys/longitudinal/LongitudinalJourneyQuestionPage').then((m) => m.LongitudinalJourneyQuestionPage),
  },
  LongTermAndLateEffectItemInfo: {
    load: () => import('#/profile/survivorship/LongTermAndLateEffectItemInfo').then((m) => m.LongTermAndLateEffectItemInfo),
  },
  LongTermAndLateEffects: {
    load: () => import('#/profile/survivorship/LongTermAndLateEffects').then((m) => m.LongTermAndLateEffects),
  },
  ManageNotifications: { load: () => import('#/profile/menu/ManageNotifications').then((m) => m.ManageNotifications) },
  MedicalRecordOptionSelect: { load: () => import('#/records/tab/MedicalRecordOptionSelect').then((m) => m.MedicalRecordOptionSelect) },
  MedicalRecordHelpRequestSent: { load: () => import('#/records/tab/MedicalRecordHelpRequestSent').then((m) => m.MedicalRecordHelpRequestSent) },
  MedicalRecordSummary: { load: () => import('#/records/summary/MedicalRecordSummary').then((m) => m.MedicalRecordSummary) },
  MedicalRecordsAnalyzed: { load: () => import('#/records/tab/MedicalRecordsAnalyzed').then((m) => m.MedicalRecordsAnalyzed) },
  MedicationArchived: {
    // Not the screen of ArchiveMedication: that one is MedicationsArchive, one letter shorter and
    // in the same folder. The types would accept either component under either route, because they
    // check that load yields a component and not which one.
    load: () => import('#/medications/past/MedicationsArchived').then((m) => m.MedicationsArchived),
  },
  MedicationDetail: { load: loadMedicationsDetail },
  MedicationDetailsSummary: {
    load: () => import('#/medications/overview/MedicationDetailsSummary').then((m) => m.MedicationDetailsSummary),
  },
  MedicationInfo: { load: loadMedicationsInfo },
  MetastaticDiagnosisDate: {
    load: () => import('#/profile/onboarding/MetastaticDiagnosisDate').then((m) => m.MetastaticDiagnosisDate),
  },
  MoreJourneysSteps: { load: () => import('#/content/steps/MoreJourneysSteps').then((m) => m.MoreJourneysSteps) },
  NewTreatmentOptions: { load: () => import('#/treatment/path/NewTreatmentOptions').then((m) => m.NewTreatmentOptions) },
  NewsWebView: { load: () => import('#/content/web/NewsWebView').then((m) => m.NewsWebView) },
  NotificationsCenter: {
    // The key and the component may have different names. Renaming the component touches only this
    // entry. Renaming the key affects the route types and whatever navigates to it, and also
    // analytics: the screen tracker builds its event from the route's name, such as
    // navigate-PDFViewer for PDFViewer, unless an analyticsPageName replaces it.
    load: () => import('#/notifications/NotificationsHistory').then((m) => m.NotificationsHistory),
  },
  NotificationsPermissionsRequest: {
    load: () =>
      import('#/notifications/NotificationsPermissionsRequest').then((m) => m.NotificationsPermissionsRequest),
  },
  OtherGenomicTestingLab: {
    load: () => import('#/records/genomics/help/OtherGenomicTestingLab').then((m) => m.OtherGenomicTestingLab),
  },
  PersonalInfoSummary: { load: loadPersonalInfoSummary },
  PatientStatus: { load: loadBestDescribesYou },
  PDFViewer: { load: () => import('#/content/media/PDFViewer').then((m) => m.PDFViewer) },
  PersonalizationCenter: { load: () => import('#/profile/PersonalizationCenter').then((m) => m.PersonalizationCenter) },
  PersonalizationLoader: {
    load: () => import('#/profile/onboarding/PersonalizationLoader').then((m) => m.PersonalizationLoader),
  },
  PostRegistrationWelcome: {
    load: () => import('#/profile/onboarding/PostRegistrationWelcome').then((m) => m.PostRegistrationWelcome),
  },
  PreHellosign: { load: () => import('#/records/request/MedicalPreHellosign').then((m) => m.MedicalPreHellosign) },
  Profile: { load: () => import('#/profile/menu/Profile').then((m) => m.Profile) },
  ProfileEditNote: NOTE,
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
  ShareSymptomReport: { load: () => import('#/symptoms/report/ShareSymptomReport').then((m) => m.ShareSymptomReport) },
  ShareToCommunity: {
    load: () => import('#/community/sharing/ShareToCommunity').then((m) => m.ShareToCommunity),
    options: MODAL,
  },
  SignatureRequest: { load: () => import('#/records/signature/SignatureRequest').then((m) => m.SignatureRequest) },
  SignatureWebView: { load: () => import('#/records/request/SignatureWebView').then((m) => m.SignatureWebView) },
  SignForm: { load: () => import('#/records/signature/SignForm').then((m) => m.SignForm) },
  SingleSymptomViewer: {
    load: () => import('#/symptoms/viewer/SingleSymptomViewer').then((m) => m.SingleSymptomViewer),
  },
  SkipMedication: { load: () => import('#/medications/doses/MedicationsSkip').then((m) => m.MedicationsSkip) },
  SmartAuthConfirmConnection: { load: () => import('#/records/portal/SmartAuthConfirmConnection').then((m) => m.SmartAuthConfirmConnection) },
  SmartAuthDenied: { load: () => import('#/records/portal/createSmartAuthTryAgain').then((m) => m.SmartAuthDenied) },
  SmartAuthSuccess: { load: () => import('#/records/portal/SmartAuthSuccess').then((m) => m.SmartAuthSuccess) },
  SmartAuthTimedOut: { load: () => import('#/records/portal/createSmartAuthTryAgain').then((m) => m.SmartAuthTimedOut) },
  SmartAuthUnknownError: { load: () => import('#/records/portal/createSmartAuthTryAgain').then((m) => m.SmartAuthUnknownError) },
  SmartAuthWebview: { load: () => import('#/records/portal/SmartAuthWebview').then((m) => m.SmartAuthWebview) },
  SurvivorshipCarePlanPdfViewer: {
    load: () => import('#/profile/survivorship/SurvivorshipCarePlanPdfViewer').then((m) => m.SurvivorshipCarePlanPdfViewer),
  },
  SymptomsManagement: {
    load: () => import('#/symptoms/management/SymptomsManagement').then((m) => m.SymptomsManagement),
  },
  SymptomsModal: { load: () => import('#/symptoms/logging/SymptomsModal').then((m) => m.SymptomsModal) },
  SymptomsReportViewer: {
    load: () => import('#/symptoms/report/SymptomsReportViewer').then((m) => m.SymptomsReportViewer),
  },
  SymptomsSummaryManagement: {
    load: () => import('#/symptoms/management/SymptomsSummaryManagement').then((m) => m.SymptomsSummaryManagement),
  },
  TakeMedication: { load: () => import('#/medications/doses/TakeMedication').then((m) => m.TakeMedication) },
  TimelineEditNote: NOTE,
  TimelineEditClinicalDetails: {
    load: () => import('#/treatment/clinicalDetails/TimelineEditClinicalDetails').then((m) => m.TimelineEditClinicalDetails),
    options: MODAL,
  },
  TimelineEventDetailPage: {
    load: () => import('#/treatment/timeline/detail/TimelineEventDetailPage').then((m) => m.TimelineEventDetailPage),
  },
  Treatment: { load: () => import('#/treatment/information/Treatment').then((m) => m.Treatment) },
  TreatmentDetails: { load: () => import('#/treatment/information/TreatmentDetails').then((m) => m.TreatmentDetails) },
  TreatmentEditNote: { ...NOTE, options: MODAL },
  TreatmentNotes: { load: () => import('#/treatment/information/TreatmentMyNotes').then((m) => m.TreatmentMyNotes) },
  TreatmentOptions: { load: () => import('#/treatment/path/TreatmentOptions').then((m) => m.TreatmentOptions) },
  TreatmentSection: { load: () => import('#/treatment/information/TreatmentSection').then((m) => m.TreatmentSection) },
  UnsupportedGenomicTestingLab: {
    load: () => import('#/records/genomics/help/UnsupportedGenomicTestingLab').then((m) => m.UnsupportedGenomicTestingLab),
  },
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
  CareTeam: { load: loadCareTeam },
  ConnectionErrorInterstitial: {
    load: () => import('../ConnectionErrorInterstitial').then((m) => m.ConnectionErrorInterstitial),
  },
  CreateEmailAccount: { load: () => import('#/auth/email/CreateEmailAccount').then((m) => m.CreateEmailAccount) },
  EmailCodeAuthentication: {
    // The 'sign-in' below is only a starting value. If the server sends another interfaceType for
    // this route, that one is used, and one passed by the navigation replaces both. A caller that
    // wants anything but sign-in must therefore pass it.
    load: () => import('#/auth/emailCode/EmailCodeAuthentication').then((m) => m.EmailCodeAuthentication),
    initialParams: { interfaceType: 'sign-in' },
  },
  EmailCodeInputPage: { load: () => import('#/auth/emailCode/EmailCodeInputPage').then((m) => m.EmailCodeInputPage) },
  EmailLogin: { load: () => import('#/auth/email/EmailLogin').then((m) => m.EmailLogin) },
  ExtendedCancerSelection: { load: loadCancerSearch, options: FADE },
  CareTeamSearch: {
    load: () => import('#/records/careTeam/CareTeamSearch').then((m) => m.CareTeamSearch),
    options: MODAL,
  },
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
  DebugApi: { load: () => import('#/internal/information/DebugApi').then((m) => m.DebugApi) },
  DebugAnalytics: { load: () => import('#/internal/information/DebugAnalytics').then((m) => m.DebugAnalytics) },
  DebugAppContent: { load: () => import('#/internal/cards/DebugAppContent').then((m) => m.DebugAppContent) },
  DebugCardPage: { load: () => import('#/internal/cards/debugCardPages').then((m) => m.DebugCardPage) },
  DebugCardPageFlatList: { load: () => import('#/internal/cards/debugCardPages').then((m) => m.DebugCardPageFlatList) },
  DebugCardPageSectionList: {
    // The three card pages are exports of one module, so opening any of them evaluates the code of
    // the other two as well. The SmartAuthDenied, SmartAuthTimedOut and SmartAuthUnknownError
    // pages above share a module in the same way.
    load: () => import('#/internal/cards/debugCardPages').then((m) => m.DebugCardPageSectionList),
  },
  DebugEnvVars: { load: () => import('#/internal/information/DebugEnvVars').then((m) => m.DebugEnvVars) },
  DebugFeatureFlags: {
    load: () => import('#/internal/information/DebugFeatureFlags').then((m) => m.DebugFeatureFlags),
  },
  DebugPDFs: { load: () => import('#/internal/information/DebugPDFs').then((m) => m.DebugPDFs) },
  DebugCards: { load: () => import('#/internal/cards/DebugCards').then((m) => m.DebugCards) },
  DebugCardsWithAnalytics: {
    // Another export of the module behind DebugCards. The export ends in Info and the route does
    // not, so the two names cannot be swapped here.
    load: () => import('#/internal/cards/DebugCards').then((m) => m.DebugCardsWithAnalyticsInfo),
  },
  DebugIcons: { load: () => import('#/internal/information/DebugIcons').then((m) => m.DebugIcons) },
  DebugFonts: { load: () => import('#/internal/information/DebugFonts').then((m) => m.DebugFonts) },
  AiAgentInternalTools: {
    // The staff tools sit in the same table as the other root routes, so they too need a name in
    // the route types. Listing them costs only these small functions until one of them is opened.
    load: () => import('#/internal/ai/AiAgentInternalTools').then((m) => m.AiAgentInternalTools),
  },
  CampaignInternalTools: {
    load: () => import('#/internal/campaigns/CampaignInternalTools').then((m) => m.CampaignInternalTools),
  },
  DynamicContentInternalTools: {
    load: () => import('#/internal/contentVersions/DynamicContentInternalTools').then((m) => m.DynamicContentInternalTools),
  },
  MedicalRecordsInternalTools: {
    load: () => import('#/internal/records/MedicalRecordsInternalTools').then((m) => m.MedicalRecordsInternalTools),
  },
  UiComponentsInternalTools: {
    load: () => import('#/internal/UiComponentsInternalTools').then((m) => m.UiComponentsInternalTools),
  },
  QuestionnaireInternalTools: {
    load: () => import('#/internal/QuestionnaireInternalTools').then((m) => m.QuestionnaireInternalTools),
  },
  OnboardingInternalTools: {
    load: () => import('#/internal/onboarding/OnboardingInternalTools').then((m) => m.OnboardingInternalTools),
  },
  LongitudinalJourneyInternalTools: {
    load: () =>
      import('#/internal/journey/LongitudinalJourneyInternalTools').then((m) => m.LongitudinalJourneyInternalTools),
  },
  TreatmentPlanOptimizationInternalTools: {
    load: () =>
      import('#/internal/timeline/TreatmentPlanOptimizationInternalTools').then(
        (m) => m.TreatmentPlanOptimizationInternalTools,
      ),
  },
  MoodTrackerModalInternalTools: {
    load: () => import('#/internal/MoodTrackerModalInternalTools').then((m) => m.MoodTrackerModalInternalTools),
  },
  SocialAuthenticationDebugTools: {
    load: () =>
      import('#/internal/socialAuth/SocialAuthenticationDebugTools').then((m) => m.SocialAuthenticationDebugTools),
  },
  TreatmentDataInternalTools: {
    load: () => import('#/internal/TreatmentDataInternalTools').then((m) => m.TreatmentDataInternalTools),
  },
};

/**
 * Apart from Home, these entries load navigators instead of single pages, and the tabs inside them
 * are not named here. Three of the navigators come from topTabNavigators, so opening the first of
 * them also evaluates the code that defines the other two. ActivityFeedsNavigator has a module of
 * its own.
 */
export const BOTTOM_TAB_SCREENS: Record<BottomTabName, ScreenDefinition> = {
  Home: { load: () => import('#/content/home/Home').then((m) => m.Home) },
  TrackerTopNavigator: { load: () => import('./topTabNavigators').then((m) => m.TrackerTopNavigator) },
  TreatmentTopNavigator: { load: () => import('./topTabNavigators').then((m) => m.TreatmentTopNavigator) },
  ActivityFeedsTopNavigator: {
    load: () => import('./ActivityFeedsNavigator').then((m) => m.ActivityFeedsNavigator),
  },
  ResourcesTopNavigator: { load: () => import('./topTabNavigators').then((m) => m.ResourcesTopNavigator) },
};

/**
 * A flat list: which navigator holds which tab is not decided here, so a new entry makes a tab
 * loadable without placing it anywhere. ActivityFeedsList uses the same loader as CommunityPost,
 * and whichever opens first loads the feed code for both. Some names differ from the component:
 * YourTreatmentPath shows Plan, and Discover shows Resources, which is not the bottom tab
 * ResourcesTopNavigator.
 */
export const TOP_TAB_SCREENS: Record<TopTabName, ScreenDefinition> = {
  Symptoms: { load: () => import('#/symptoms/tracker/Symptoms').then((m) => m.Symptoms) },
  Medications: { load: () => import('#/medications/tracker/Medications').then((m) => m.Medications) },
  Journal: { load: () => import('#/profile/journal/Journal').then((m) => m.Journal) },
  Records: { load: () => import('#/records/tab/Records').then((m) => m.Records) },
  YourTreatmentPath: { load: () => import('#/treatment/plan/Plan').then((m) => m.Plan) },
  ClinicalTrials: { load: () => import('#/trials/list/ClinicalTrials').then((m) => m.ClinicalTrials) },
  GeneticTesting: { load: () => import('#/records/genomics/GeneticTesting').then((m) => m.GeneticTesting) },
  GenomicTesting: { load: () => import('#/records/genomics/GenomicTestingIntro').then((m) => m.GenomicTestingIntro) },
  ActivityFeedsList: { load: loadFeedList },
  Discover: { load: () => import('#/content/discover/Resources').then((m) => m.Resources) },
  News: { load: () => import('#/content/news/News').then((m) => m.News) },
};

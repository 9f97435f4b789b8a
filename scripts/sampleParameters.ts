import { presentationOf } from '../demo/ai/agentsData';
import { createMedicine, createRegimen } from '../demo/medications/cabinet';
import { medicineNamed, searchRegimens } from '../demo/medications/catalogue';
import { samplePlans } from '../demo/profile/carePlanData';
import { portalHospitals } from '../demo/records/institutionsData';
import { summaryOfGrace } from '../demo/records/summaryData';
import { optionsPages } from '../demo/treatment/treatmentPathData';
import { treatmentCatalogue } from '../demo/treatment/treatmentsData';
import { createMatch } from '../demo/trials/trialsData';

const hospital = { number: 1, entityType: 'institution', name: 'Cedar Hill Hospital', address: '2200 Cedar Hill Road\nPortland, OR 97210' };

/** What the server answers for one picture, by path, where the account that sees it has nothing to show. */
export const sampleAnswers: Partial<Record<string, Record<string, object>>> = {
  MedicalRecordSummary: { '/users/medicalRecordSummary': { data: { summary: summaryOfGrace() } } },
};

/**
 * What screens are opened with for a picture, where they need something to show. A name with a dot is one more picture
 * of the route before the dot.
 */
export function sampleParameters(origin: string): Partial<Record<string, Record<string, unknown>>> {
  const question = (questionType: string, title: string, settings: object) => ({
    stepKey: 'sample',
    sectionKey: 'personalInfo',
    cancelAction: { type: 'resetToHome' },
    questionType,
    title,
    ...settings,
  });
  const options = ['On my phone', 'By email', 'Not at all'].map((text) => ({ key: text, text }));
  const article = { uri: `${origin}/site/webinars/` };
  const diagnosis = { questionnaireName: 'diagnosis' };
  const note = { id: 1, type: 'SAVED', title: 'For Thursday', content: 'Ask about the new pills. With food or without?' };

  const carePlan = samplePlans['breast.survivor@example.com']?.();

  const { treatmentDetails } = treatmentCatalogue(origin);
  const pages = optionsPages('breast_cancer');
  const treatmentSets = [pages.radiation, pages.longTerm].map((details) => ({ title: details.linkLabel, details }));

  return {
    ...medicationParameters(),
    ...trialParameters(),
    // A link to one of these leads home.
    EnableBiometricsInterstitial: {},
    FinishYourProfile: {},
    InterestedInFeatures: {},
    PostRegistrationWelcome: {},
    ActivityList: { feedId: 'breast-cancer' },
    AiResponse: {
      agentName: 'single-treatment-set',
      agentVariables: { treatmentSetsInFocusIds: [pages.medicines.treatmentSetId] },
      agentProperties: presentationOf('single-treatment-set'),
    },
    'AiResponse.unknown': {},
    AppUpdateRequiredPrompt: { header: 'A new version is here', subHeader: 'It is faster.', buttonText: 'Update' },
    'CareTeam.onboarding': { isOnboarding: true },
    CareTeamSearch: { providerType: { id: 1, type: 'medicalOncologist', displayName: 'Medical oncologist' } },
    EditNote: { note, savedPage: true, category: 'SAVED' },
    'EditNote.new': { noteType: 'SAVED', isAddingNewNote: true },
    EmailCodeInputPage: { email: 'patient@example.com' },
    FollowUpItemInfo: { item: carePlan?.clinicalFollowUps.items[0] },
    FullScreenActivityInput: { feedId: 'breast-cancer' },
    ForgotPasswordSuccessInterstitial: { email: 'patient@example.com' },
    GenericCta: {
      headerText: 'An invitation',
      callToAction: { titleText: 'Write it down', bodyText: 'A line that explains.', buttonText: 'Begin', icon: 'microscope' },
    },
    GenericInterstitialModal: {
      headerImageKey: 'helix',
      titleText: 'Thank you',
      bodyText: 'A line that explains.',
      buttonText: 'Continue',
      footerText: 'Not now',
    },
    GenericLandingPage: {
      headerImage: `${origin}/media/two-cups`,
      title: 'That was the first part',
      bodyText: 'You can go on now.\nOr leave the rest for another day.',
      tipText: 'Your answers are kept.',
      primaryButtonText: 'Go on',
      primaryButtonIcon: 'arrow-right',
      secondaryButtonText: 'Later',
      enableCloseButton: true,
      progressBarCompletion: 0.4,
    },
    GenericWebView: article,
    LoginRedirectInterstitial: { socialLoginType: 'Google' },
    HomeAddress: { address: { street1: '12 Maple Street', city: 'Portland', state: 'OR', zip: '97205', country: 'USA' } },
    HomeAddressSearch: { skippable: true },
    LongTermAndLateEffectItemInfo: { item: carePlan?.existingTreatmentComplications.items[0] },
    LongitudinalJourneyLandingPage: {
      stepKey: 'sample',
      headerImage: `${origin}/media/dawn`,
      title: 'A little about you',
      bodyText: 'Five small questions.',
    },
    LongitudinalJourneyQuestionPage: question('single-select', 'How should we remind you?', {
      subtitle: 'You can change this **at any time**.',
      singleSelectProps: { answerOptions: options, currentAnswer: 'By email' },
    }),
    LongitudinalJourneyPostQuestionnaireLoaderPage: { stepKey: 'sample', sectionKey: 'clinicalDetails' },
    'LongitudinalJourneyQuestionPage.date': question('date', 'When was your last scan?', { dateInputProps: { mode: 'date' } }),
    'LongitudinalJourneyQuestionPage.multiple': question('multiple-select', 'What makes you feel good?', {
      multipleSelectProps: { answerGroups: [options], currentAnswer: ['By email'] },
    }),
    'LongitudinalJourneyQuestionPage.phone': question('phone', 'How can we reach you by phone?', {
      phoneInputProps: { placeholder: 'Phone number', showClearIcon: true, currentAnswer: '+12133734253' },
    }),
    'LongitudinalJourneyQuestionPage.text': question('text', 'What would you like to be called?', {
      textInputProps: { placeholder: 'Your name', variant: 'normal' },
    }),
    NewsWebView: { ...article, fromNotificationOrDeepLink: true },
    'NewsWebView.refused': { uri: 'file:///', fromNotificationOrDeepLink: true },
    QuestionnaireLoader: diagnosis,
    QuestionnaireLoaderModal: diagnosis,
    ...Object.fromEntries(
      ['stage', 'treatments', 'appointment', 'support', 'center', 'wish'].map((questionKey) => [
        `QuestionnairePage.${questionKey}`,
        { ...diagnosis, questionKey, isFirstQuestion: false, currentQuestionNumber: 4 },
      ]),
    ),
    QuestionnairePage: { ...diagnosis, questionKey: 'confirmed' },
    QuestionnairePageModal: { ...diagnosis, questionKey: 'confirmed', isModalPresentation: true },
    QuestionnaireSummary: diagnosis,
    QuestionnaireSummaryEntry: diagnosis,
    RadurOravazuResults: diagnosis,
    Address: { address: { street1: '12 Maple Street', city: 'Portland', state: 'OR', zip: '97205', country: 'USA' } },
    EditMedicalInstitution: { submittedMedicalInstitution: 'Old Mill Practice' },
    EpicAuth: { institutions: [hospital] },
    PreHellosign: { institutions: [hospital] },
    SignForm: { formName: 'blankForm' },
    SmartAuthWebview: { issuer: portalHospitals[0]?.iss },
    ReactionList: { feedId: 'breast-cancer', activityId: 'silver-hair' },
    ResetPassword: { email: 'patient@example.com', resetCode: '123456' },
    SavedDetail: { category: 'samples', title: 'Samples' },
    SingleSymptomViewer: {
      symptomOccurrenceId: 1,
      symptomId: 10,
      name: 'Nausea',
      severity: 3,
      note: 'Started an hour after dinner.',
      images: [`${origin}/media/bowl`],
      datetime: '2026-03-05T21:00:00.000Z',
      timezone: 'America/New_York',
    },
    ShareToCommunity: { responseId: 1, communityActivity: { content: 'How did you tell your family?' } },
    StaticContent: { target: 'fatigue' },
    'StaticContent.blended': { target: 'isi-blended-default-example' },
    'StaticContent.items': { target: 'every-kind-of-item' },
    'StaticContent.unblended': { target: 'isi-unblended-default-example' },
    NewTreatmentOptions: { treatmentStepDetails: pages.medicines },
    TimelineEventDetailPage: { eventId: 1 },
    Treatment: { item: { id: 4 } },
    TreatmentDetails: { item: treatmentDetails[101] },
    'TreatmentDetails.surgery': { item: treatmentDetails[201] },
    TreatmentNotes: { item: { id: 4 } },
    TreatmentOptions: { title: 'Next Treatment Options for You', treatmentSets },
    TreatmentSection: { item: treatmentDetails[101], section: 'keep-in-mind' },
    UnsupportedGenomicTestingLab: { labName: 'Northern Lab' },
    'SymptomsModal.home': { from: 'trackers-and-reminders' },
    SymptomsManagement: { symptoms: { 'March 5': [{ symptom_id: 10, symptomText: 'Nausea' }] }, keyMap: { 10: 'nausea' } },
    SymptomsSummaryManagement: { symptoms: [{ symptom_id: 10, description: 'Nausea' }], keyMap: { 10: 'nausea' } },
    UserRoleInfo: { isOnboarding: true },
    VideoView: { videoUrl: `${origin}/video/embed/garden?autoplay=1` },
    YouTubeVideoView: { videoId: 'garden' },
  };
}

/** The steps of adding a medicine, each with what is tapped on the one before. The first one follows `AddMedicationInfo`. */
const STEPS: [name: string, ...taps: string[]][] = [
  ['MedicationDosage', 'MedicationSaveButton'],
  ['MedicationFoodInstruction', 'QuestionNextButton'],
  ['MedicationSchedule', 'QuestionNextButton'],
  ['MedicationScheduleInfo', 'SingleSelectQuestionOption0Button', 'QuestionNextButton'],
  ['MedicationReminders', 'QuestionNextButton'],
  ['MedicationNotes', 'QuestionNextButton'],
  ['MedicationDuration', 'QuestionNextButton', 'EditableField-Duration'],
];

/** Some pages can't be opened by themselves: where the way to them begins, and what is tapped on it. */
export function wayTo(name: string): { start: string; taps: string[] } {
  const steps = STEPS.slice(0, STEPS.findIndex(([step]) => step === name) + 1);
  return { start: steps.length > 0 ? 'AddMedicationInfo' : name, taps: steps.flatMap(([, ...taps]) => taps) };
}

function trialParameters() {
  const { trial: item } = createMatch(4, 'breast cancer');
  return {
    ClinicalTrialsDetails: { item },
    ClinicalTrialsAbout: { item },
    ClinicalTrialsLocations: { item },
    'ClinicalTrialsLocations.unplaced': { item: { ...item, site: item.site?.map((site) => ({ ...site, location: undefined })) } },
    ClinicalTrialsQuestionsToAsk: { item },
    ClinicalTrialsEligibility: { item },
    ClinicalTrialsMyNotes: { item },
  };
}

function medicationParameters() {
  const medication = medicineNamed('Ondansetron');
  const userMedication = createMedicine(medication, { dosage: '8 mg', foodInfo: 'Take before food', notes: 'Not with the other one.' });
  const newMedication = { ...userMedication, id: undefined };
  const userTreatment = createRegimen(searchRegimens('CMF')[0]?.zrve_id);
  return {
    AddMedicationDetail: { mode: 'add', userMedication: newMedication },
    AddMedicationInfo: { medication, userMedication: newMedication, enableAddFooter: true },
    ArchiveMedication: { userMedication },
    MedicationDetail: { mode: 'edit', userMedication },
    'MedicationDetail.regimen': { mode: 'edit', userTreatment },
    MedicationInfo: { medication },
    MedicationSummary: { mode: 'edit', userMedication },
    SkipMedication: { userMedication },
    TakeMedication: { userTreatment },
    TreatmentSummary: { mode: 'edit', userTreatment },
  };
}

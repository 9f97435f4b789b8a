import { navigate, navigatePush, type AppAction } from '../actions';
import type { Account } from '../auth/accounts';
import { homeAddress } from '../auth/accountsData';
import { calendarDay } from '../dates';
import { medicinesOf } from '../medications/sampleMedicines';
import { recordStatusOf } from '../records/recordRequest';
import { care } from '../sampleCare';
import { hasFinishedQuestionnaire } from './questionnaires';

export interface JourneyStep {
  key: string;
  /** How the to-do list calls it. */
  name: string;
  /** Stands before the answer on the page of personal information, where only steps with an icon are listed. */
  fieldIcon?: string;
  /** Opens the page that asks, with the answer given so far. */
  open: (currentAnswer: unknown, sectionKey: string) => AppAction;
  /** Where the answer lives when the journey doesn't keep it itself. */
  storedElsewhere?: (account: Account) => unknown;
  /** The page of the section offers it again and again. */
  isRepeatable?: boolean;
  /** Asked only once it is time to. */
  isFollowUp?: boolean;
}

/** A page without a question, before or after those of a section. */
export interface LandingPage {
  title: string;
  bodyText: string;
  picture: string;
}

export interface JourneySection {
  key: string;
  name: string;
  iconKey: string;
  completionTextInsert: string;
  outdatedTextInsert?: string;
  introduction?: LandingPage;
  farewell?: LandingPage;
  /** Opens the page of the section once there is nothing left to ask. */
  summary?: AppAction;
  steps: JourneyStep[];
}

type QuestionType = 'single-select' | 'multiple-select' | 'text' | 'phone' | 'date';

const settingsNames = {
  'single-select': 'singleSelectProps',
  'multiple-select': 'multipleSelectProps',
  text: 'textInputProps',
  phone: 'phoneInputProps',
  date: 'dateInputProps',
} satisfies Record<QuestionType, string>;

/** Back to where the journey was entered. */
export const leaveJourney = navigate('PersonalizationLoader', {
  isOnboarding: false,
  nextRouteName: 'Profile',
  restoreLongitudinalJourneyEntryPoint: true,
});

/** The app may return to the page it has open (navigate) or put another on top (navigatePush): both occur. */
function question(
  key: string,
  name: string,
  title: string,
  questionType: QuestionType,
  settings: Record<string, unknown>,
  { subtitle, fieldIcon, openWith = navigatePush }: { subtitle?: string; fieldIcon?: string; openWith?: typeof navigate } = {},
): JourneyStep {
  return {
    key,
    name,
    fieldIcon,
    open: (currentAnswer, sectionKey) =>
      openWith('LongitudinalJourneyQuestionPage', {
        title,
        subtitle,
        questionType,
        stepKey: key,
        sectionKey,
        cancelAction: leaveJourney,
        [settingsNames[questionType]]: { ...settings, currentAnswer },
      }),
  };
}

const choice = (key: string, text: string) => ({ key, text });

function followUp(key: string, name: string, title: string, ...answers: string[]): JourneyStep {
  const settings = { answerOptions: answers.map((answer) => choice(answer.toLowerCase(), answer)) };
  return { ...question(key, name, title, 'single-select', settings), isFollowUp: true };
}

function hasMedicines(account: Account): boolean {
  const { medicines, regimens } = medicinesOf(account);
  return medicines.length + regimens.length > 0;
}

export const journeySections: JourneySection[] = [
  {
    key: 'personalInfo',
    name: 'Personal information',
    iconKey: 'person',
    completionTextInsert: 'Personal information is',
    introduction: {
      title: 'Let’s start with you',
      bodyText: 'Just a few quick questions.\nYou can skip any of them.',
      picture: 'dawn',
    },
    farewell: { title: 'Nice to meet you', bodyText: 'That’s the first part done.', picture: 'two-cups' },
    summary: navigate('PersonalInfoSummary'),
    steps: [
      question('preferredName', 'Preferred name', 'What would you like to be called?', 'text', {
        placeholder: 'Your name',
        variant: 'normal',
      }),
      question(
        'phoneNumber',
        'Phone number',
        'How can we reach you by phone?',
        'phone',
        { placeholder: 'Phone number', showClearIcon: true, autoFocus: true },
        { fieldIcon: 'phone-outline' },
      ),
      question(
        'contactWay',
        'Reminders',
        'How should we remind you?',
        'single-select',
        { answerOptions: [choice('push', 'On my phone'), choice('email', 'By email'), choice('never', 'Not at all')] },
        { fieldIcon: 'bell-outline' },
      ),
      question(
        'enjoys',
        'What you enjoy',
        'What makes you feel good?',
        'multiple-select',
        {
          answerGroups: [
            [
              choice('outdoors', 'Being outdoors'),
              choice('people', 'Spending time with people'),
              choice('music', 'Music'),
              choice('reading', 'Reading'),
              choice('making', 'Making things'),
            ],
            [choice('rest', 'Time to myself')],
          ],
        },
        { subtitle: 'Choose all that apply.', fieldIcon: 'heart-outline' },
      ),
      question(
        'reminderTime',
        'Quiet hours',
        'When do you wind down for the night?',
        'date',
        { mode: 'time', label: 'Time' },
        {
          subtitle: 'We won’t bother you after that.',
          openWith: navigate,
        },
      ),
      {
        key: 'addressQuestion',
        name: 'Home address',
        fieldIcon: 'home-outline',
        open: (address, sectionKey) => {
          const params = { stepKey: 'addressQuestion', sectionKey, cancelAction: leaveJourney };
          return address ? navigate('HomeAddress', { ...params, address }) : navigate('HomeAddressSearch', { ...params, skippable: true });
        },
      },
    ],
  },
  {
    key: 'clinicalDetails',
    name: 'Clinical details',
    iconKey: 'medical_information',
    completionTextInsert: 'Clinical details are',
    summary: navigate('ClinicalDetailsSummary'),
    steps: [
      {
        key: 'patientStatusQuestion',
        name: 'Stage of care',
        open: () => navigatePush('PatientStatus', { isLongitudinalJourney: true }),
        storedElsewhere: ({ profile }) => profile?.patient_status,
      },
      {
        key: 'initialDiagnosisDate',
        name: 'Date of diagnosis',
        open: () => navigatePush('InitialDiagnosisDate', { isLongitudinalJourney: true }),
        storedElsewhere: ({ profile }) => profile?.initialDiagnosisDate,
      },
      question('lastScan', 'Last scan', 'When was your last scan?', 'date', {
        mode: 'date',
        excludeTimezone: true,
        disableMaximumDate: false,
        label: 'Date',
      }),
      followUp('biopsyQuestion', 'Biopsy', 'Do you have your biopsy results?', 'Yes', 'No'),
      followUp('testedForKi67Question', 'Ki-67 test', 'Has your tumor been tested for Ki-67?', 'Yes', 'No', 'I don’t know'),
      followUp('ki67ResultQuestion', 'Ki-67 result', 'What was your Ki-67 result?', 'Low', 'High', 'I don’t know'),
      followUp('surgeryScheduledQuestion', 'Surgery', 'Do you have surgery scheduled?', 'Yes', 'No'),
      {
        key: 'diagnosisDetails',
        name: 'Diagnosis',
        open: () => navigatePush('QuestionnaireLoader', { questionnaireName: 'diagnosis', isLongitudinalJourney: true }),
        storedElsewhere: (account) => hasFinishedQuestionnaire(account, 'diagnosis'),
      },
      {
        key: 'medicalRecordsFlow',
        name: 'Medical records',
        open: () => navigatePush('BasicInfo', { isLongitudinalJourney: true, cancelAction: leaveJourney }),
        storedElsewhere: (account) => recordStatusOf(account) !== 'none',
      },
    ],
  },
  {
    key: 'medicationDetails',
    name: 'Medication details',
    iconKey: 'pill',
    completionTextInsert: 'Medication details are',
    outdatedTextInsert: 'medication details are',
    summary: navigate('MedicationDetailsSummary'),
    steps: [
      {
        key: 'medicines',
        name: 'What you take',
        open: () =>
          navigatePush('AddMedication', {
            title: 'What do you take?',
            subtitle: 'Start with just one. You can add more at any time.',
            source: 'medication-details-flow',
            cancelAction: leaveJourney,
          }),
        storedElsewhere: (account) => hasMedicines(account),
        isRepeatable: true,
      },
      question('takesMedicines', 'Medicines', 'Do you take medicines every day?', 'single-select', {
        answerOptions: [choice('yes', 'Yes'), choice('sometimes', 'Only once in a while'), choice('no', 'No')],
      }),
      question('allergies', 'Allergies', 'Are you allergic to any medicines?', 'text', {
        placeholder: 'Names, or "none"',
        multiline: true,
        variant: 'multiline',
      }),
    ],
  },
];

/** Grace has answered everything. */
export const completeAnswers = () =>
  new Map<string, unknown>([
    ['preferredName', 'Grace'],
    ['phoneNumber', '+15035550123'],
    ['contactWay', 'push'],
    ['enjoys', ['outdoors', 'reading']],
    ['reminderTime', '20:30:00'],
    ['addressQuestion', homeAddress],
    ['lastScan', calendarDay(care.scans)],
    ['takesMedicines', 'yes'],
    ['allergies', 'Penicillin'],
  ]);

/** What others told us who have been here for long; it is time to ask again. */
export const oldAnswers = new Map<string, unknown>([
  ['takesMedicines', 'yes'],
  ['allergies', 'Penicillin'],
]);

/*
 * Supplies the people that the backend starts with after each reset, and a shorter list of those
 * who have a password. `Accounts.reset` walks `sampleUsers` in order: it creates an account from
 * `identity`, sets the password if there is one, backdates `joinedAt` and registers the `profile`.
 * The array is built once, when the module loads, so its `calendarDay` values stay as they were
 * then, while `joinedAt` is worked out anew with each reset. The import from `./accounts` has to
 * stay type-only, because that module needs `sampleUsers` from here at run time.
 */
import type { LoginType, Profile } from './accounts';
import { calendarDay } from '../dates';
import { care } from '../sampleCare';

/**
 * One entry feeds both halves of an account: `identity` becomes what the user pool knows,
 * `profile` what the backend knows, and registration fills gaps in the second from the first.
 */
interface SampleUser {
  /**
   * Has to be unique once trimmed and lower-cased, since accounts are kept under that form: a
   * second entry with the same address would replace the first.
   */
  email: string;
  /**
   * Decides the profile's `identityProvider` too: 'Apple ID' becomes 'Apple', the others stay as
   * they are.
   */
  loginType: LoginType;
  /**
   * Left out for the social accounts; their stored password then stays null, and `hasPassword`
   * answers false.
   */
  password?: string;
  description: string;
  /**
   * Taken off the time of the reset in days of 86,400,000 milliseconds: 110 puts `joinedAt`
   * 9,504,000,000 milliseconds back, 0 leaves it at the reset itself.
   */
  joinedDaysAgo: number;
  /**
   * Birth dates are written month first, as '09/30/1975' shows. Registration copies the three
   * values to `first_name`, `last_name` and `birth_date`.
   */
  identity: { given_name: string; family_name: string; birthdate: string };
  /**
   * These fields win over the defaults in `register`, such as the empty `cohorts`, but `id` and
   * `email` are set after them. The copy is only one level deep, so a `cohorts` list given here is
   * the very array that the account holds: replace it rather than push to it, or the change
   * outlives a reset.
   */
  profile: Partial<Profile>;
}

/** One for all, and no secret: the accounts exist on the reader's own machine only. */
const password = 'Sample123';

/** Grace's, who has told everything that the app asks. */
export const homeAddress = { street1: '12 Maple Street', city: 'Portland', state: 'OR', zip: '97205', country: 'USA' };

/** What each of them has in a feature stands with that feature: see `perAccount`. */
export const sampleUsers: readonly SampleUser[] = [
  {
    email: 'patient@example.com',
    loginType: 'email',
    password,
    description: 'Grace, in treatment for breast cancer',
    joinedDaysAgo: 110,
    identity: { given_name: 'Grace', family_name: 'Miller', birthdate: '04/12/1968' },
    profile: {
      userRole: 'patient',
      patient_status: 'in-treatment',
      disease: 'breast_cancer',
      marketingDiseaseCode: '01',
      ...homeAddress,
      has_full_birthday: true,
      initialDiagnosisDate: calendarDay(care.diagnosis),
    },
  },
  {
    email: 'new@example.com',
    loginType: 'email',
    password,
    description: 'Noah, who has just signed up',
    joinedDaysAgo: 0,
    identity: { given_name: 'Noah', family_name: 'Fisher', birthdate: '09/30/1975' },
    profile: {
      userRole: 'patient',
      patient_status: 'just-diagnosed',
      disease: 'non_small_cell_lung_cancer',
      marketingDiseaseCode: '02',
    },
  },
  {
    email: 'caregiver@example.com',
    loginType: 'email',
    password,
    description: 'Amara, who cares for her father',
    joinedDaysAgo: 60,
    identity: { given_name: 'Amara', family_name: 'Reed', birthdate: '01/22/1990' },
    profile: {
      userRole: 'caregiver',
      patient_status: 'in-treatment',
      doesCaregiverKnowPatientDiagnosis: true,
      isNonPatient: true,
      disease: 'prostate_cancer',
      marketingDiseaseCode: '03',
    },
  },
  {
    email: 'staff@example.com',
    loginType: 'email',
    password,
    description: 'Sam, a staff member with the internal tools',
    joinedDaysAgo: 400,
    identity: { given_name: 'Sam', family_name: 'Okafor', birthdate: '06/03/1984' },
    profile: {
      userRole: 'patient',
      patient_status: 'in-remission',
      disease: 'breast_cancer',
      marketingDiseaseCode: '01',
      cohorts: ['isTestUser', 'showInternalTools'],
    },
  },
  {
    email: 'long@example.com',
    loginType: 'email',
    password,
    description: 'Rosalind, who has written down everything for years',
    joinedDaysAgo: 2500,
    identity: { given_name: 'Rosalind', family_name: 'Featherstone-Whitmore', birthdate: '12/19/1951' },
    profile: {
      userRole: 'patient',
      patient_status: 'in-treatment',
      disease: 'breast_cancer',
      marketingDiseaseCode: '01',
      state: 'NY',
      initialDiagnosisDate: calendarDay(-2600),
      metastaticDiagnosisDate: calendarDay(-900),
    },
  },
  {
    email: 'path@example.com',
    loginType: 'email',
    password,
    description: 'June, who sees a treatment path in place of a timeline',
    joinedDaysAgo: 130,
    identity: { given_name: 'June', family_name: 'Sandoval', birthdate: '05/21/1970' },
    profile: {
      userRole: 'patient',
      patient_status: 'in-treatment',
      disease: 'breast_cancer',
      marketingDiseaseCode: '01',
      cohorts: ['showTreatmentPath'],
      initialDiagnosisDate: calendarDay(-140),
    },
  },
  {
    email: 'rare@example.com',
    loginType: 'email',
    password,
    description: 'Yusuf, whose cancer the app knows little about yet',
    joinedDaysAgo: 45,
    identity: { given_name: 'Yusuf', family_name: 'Haddad', birthdate: '08/05/1988' },
    profile: {
      userRole: 'patient',
      patient_status: 'in-treatment',
      disease: 'soft_tissue_sarcoma',
      marketingDiseaseCode: '21',
    },
  },
  {
    email: 'breast.survivor@example.com',
    loginType: 'email',
    password,
    description: 'Helen, after breast cancer, with a plan for the years to come',
    joinedDaysAgo: 500,
    identity: { given_name: 'Helen', family_name: 'Brooks', birthdate: '03/27/1963' },
    profile: {
      userRole: 'patient',
      patient_status: 'in-remission',
      disease: 'breast_cancer',
      marketingDiseaseCode: '01',
      cohorts: ['nci_scp_breast'],
      initialDiagnosisDate: calendarDay(-1100),
    },
  },
  {
    email: 'prostate.survivor@example.com',
    loginType: 'email',
    password,
    description: 'Walter, after prostate cancer, whose plan has gaps',
    joinedDaysAgo: 300,
    identity: { given_name: 'Walter', family_name: 'Jensen', birthdate: '10/02/1949' },
    profile: {
      userRole: 'patient',
      patient_status: 'in-remission',
      disease: 'prostate_cancer',
      marketingDiseaseCode: '03',
      cohorts: ['nci_scp_prostate'],
      initialDiagnosisDate: calendarDay(-900),
    },
  },
  {
    email: 'google@example.com',
    loginType: 'Google',
    description: 'Ines, who signs in with Google',
    joinedDaysAgo: 30,
    identity: { given_name: 'Ines', family_name: 'Duarte', birthdate: '11/08/1971' },
    profile: {
      userRole: 'patient',
      patient_status: 'in-treatment',
      disease: 'breast_cancer',
      marketingDiseaseCode: '01',
    },
  },
  {
    email: 'apple@example.com',
    loginType: 'Apple ID',
    description: 'Tomas, who signs in with Apple',
    joinedDaysAgo: 20,
    identity: { given_name: 'Tomas', family_name: 'Lind', birthdate: '02/14/1959' },
    profile: {
      userRole: 'patient',
      patient_status: 'in-remission',
      disease: 'prostate_cancer',
      marketingDiseaseCode: '03',
    },
  },
  {
    email: 'facebook@example.com',
    loginType: 'Facebook',
    description: 'Mila, who signs in with Facebook',
    joinedDaysAgo: 10,
    identity: { given_name: 'Mila', family_name: 'Novak', birthdate: '07/21/1980' },
    profile: {
      userRole: 'caregiver',
      patient_status: 'just-diagnosed',
      doesCaregiverKnowPatientDiagnosis: true,
      isNonPatient: true,
      disease: 'non_small_cell_lung_cancer',
      marketingDiseaseCode: '02',
    },
  },
];

interface SampleAccount {
  email: string;
  password: string;
  description: string;
}

/** The accounts that anyone can sign in to with e-mail and password. */
export function sampleAccounts(): SampleAccount[] {
  // An empty list drops a user, and the condition narrows `password` to a string, as
  // `SampleAccount` demands. Of the twelve users nine come through; Ines, Tomas and Mila have no
  // password. The destructured name hides the module's constant, so each user's own value counts.
  return sampleUsers.flatMap(({ email, password, description }) => (password ? [{ email, password, description }] : []));
}

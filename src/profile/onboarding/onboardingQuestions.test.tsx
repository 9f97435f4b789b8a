import { screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';

import * as amplitude from '#/analytics/amplitude';
import { getQueryData } from '#/base/queries/queryClient';
import { navigationService } from '#/navigation/navigationService';
import { localEvents } from '#/platform/localEvents';
import { CancerIntroNavigationLoader } from '#/treatment/cancerSelection/CancerIntroNavigationLoader';
import { CancerSelection } from '#/treatment/cancerSelection/CancerSelection';
import { PreRegistrationMmkvCache } from '#/user/preRegistrationStore';

import { backend, openRoutes, openScreen, press, requests, signIn } from '#/app/testScreens';
import { BestDescribesYou } from './BestDescribesYou';
import { DoesCaregiverKnowPatientDiagnosis } from './DoesCaregiverKnowPatientDiagnosis';
import { InitialDiagnosisDate } from './InitialDiagnosisDate';
import { UserRoleInfo } from './UserRoleInfo';

function Introduction() {
  return <Text onPress={() => void navigationService.navigateWithAction('CancerIntroNavigationLoader')}>Go on</Text>;
}

const SCREENS = {
  UserRoleInfo,
  PatientStatus: BestDescribesYou,
  CancerSelection,
  StaticContent: Introduction,
  CancerIntroNavigationLoader,
  DoesCaregiverKnowPatientDiagnosis,
  InitialDiagnosisDate,
};

const answers = new PreRegistrationMmkvCache();
const startOnboarding = () => openScreen(SCREENS, { isOnboarding: true }, ['AuthenticationRegister']);
const arriveAtRegistration = () => waitFor(() => expect(openRoutes()).toEqual(['AuthenticationRegister']));

test.each([
  ["I'm a patient", 'In treatment', ['Next']],
  ["I'm a patient", 'Waiting for diagnosis', []],
  ["I'm a caregiver", 'Just diagnosed', ['Yes, I know some details', 'Next']],
  ["I'm a caregiver", 'No evidence of disease', ['Not yet']],
  ["I'm a caregiver", 'Waiting for diagnosis', []],
  ["I'm a medical professional", 'In treatment', []],
  ["I'm just exploring", 'In treatment', []],
])('%s, %s: is asked all that the registration needs', async (role, status, furtherAnswers) => {
  startOnboarding();
  for (const answer of [role, status, 'Breast cancer', 'Go on', ...furtherAnswers]) await press(answer);
  await arriveAtRegistration();
  expect(answers.isPreRegistrationComplete()).toBe(true);
  expect(requests.filter(({ name }) => !name.startsWith('get'))).toEqual([]);
});

test('a caregiver who comes back to say that there is no diagnosis yet can register', async () => {
  await answers.setPreRegistrationValue('doesCaregiverKnowPatientDiagnosis', true);
  startOnboarding();
  for (const answer of ["I'm a caregiver", 'Waiting for diagnosis', 'Breast cancer', 'Go on']) await press(answer);
  await arriveAtRegistration();
  expect(answers.isPreRegistrationComplete()).toBe(true);
});

test('analytics that fail hold nobody up, and two quick taps open one page', async () => {
  const tell = jest.spyOn(amplitude, 'setAmplitudeUserProperties').mockRejectedValue(new Error('no analytics'));
  startOnboarding();
  await Promise.all([press("I'm a patient"), press("I'm a caregiver")]);
  await screen.findByText('In treatment');
  await new Promise(setImmediate);
  expect(openRoutes()).toEqual(['UserRoleInfo', 'PatientStatus']);
  expect(answers.getUserRole()).toBe('patient');
  expect(localEvents.errors).toContainEqual(expect.objectContaining({ message: 'no analytics' }));
  tell.mockRestore();
});

describe('somebody with an account', () => {
  beforeEach(() => signIn('long@example.com'));

  test('changes where they are in their care, and is told when that fails', async () => {
    openScreen({ PatientStatus: BestDescribesYou }, undefined, ['BottomTabNavigator']);
    await waitFor(() => expect(screen.getByTestId('InTreatmentOptionButton')).toBeChecked());
    backend.switches.fail({ path: '/users/*', method: 'PUT', status: 500 });
    await press('No evidence of disease');
    await screen.findByText('There was an error, please try again');
    expect(screen.getByTestId('InRemissionOptionButton')).toBeChecked();

    await press('No evidence of disease');
    await waitFor(() => expect(openRoutes()).toEqual(['BottomTabNavigator']));
    expect(requests.at(-1)?.body).toEqual({ patient_status: 'in-remission' });
  });

  test('is not told that it was saved while there is no profile to save it to', async () => {
    backend.switches.fail({ path: '/users/*', method: 'GET', status: 500, times: 99 });
    openScreen({ PatientStatus: BestDescribesYou }, undefined, ['BottomTabNavigator']);
    await press('No evidence of disease');
    await screen.findByText('There was an error, please try again');
    expect(openRoutes()).toEqual(['PatientStatus']);
  });

  test('answers it as a step of the journey, which leads on', async () => {
    openScreen({ PatientStatus: BestDescribesYou }, { isLongitudinalJourney: true }, ['LongitudinalJourneyQuestionPage']);
    await press('Just diagnosed');
    await waitFor(() => expect(openRoutes()).toHaveLength(2));
    expect(requests.find(({ name }) => name === 'post /longitudinal-journey/saveAnswer')?.body).toEqual({
      stepKey: 'patientStatusQuestion',
      answer: 'just-diagnosed',
    });
  });

  test('is moved nowhere by a save that ends after they have left', async () => {
    openScreen({ Profile: () => <Text>Profile</Text>, PatientStatus: BestDescribesYou }, undefined, ['BottomTabNavigator']);
    await navigationService.navigateWithAction('PatientStatus');
    await waitFor(() => expect(getQueryData(['userProfile'])).toBeDefined());
    backend.switches.fail({ path: '/users/*', method: 'PUT', delayMilliseconds: 100 });
    await press('Just diagnosed');
    await press('BackButton');
    await waitFor(() => expect(getQueryData(['userProfile'])).toMatchObject({ patient_status: 'just-diagnosed' }));
    await new Promise(setImmediate);
    expect(openRoutes()).toEqual(['Profile']);
  });
});

import { screen, waitFor } from '@testing-library/react-native';

import { longitudinalJourneyService } from '#/journeys/longitudinal/longitudinalJourneyService';
import { navigationService } from '#/navigation/navigationService';
import { backend, openRoutes, openScreen, press, signIn } from '#/app/testScreens';

import { ClinicalDetailsSummary } from './ClinicalDetailsSummary';
import { TimelineEditClinicalDetails } from './TimelineEditClinicalDetails';

const PATH = '/clinical-details/timeline-edit';

beforeEach(() => signIn());

test('the clinical details say how an update has ended, and what else can be changed', async () => {
  backend.switches.fail({ path: PATH, status: 403, times: 4 });
  openScreen({ TimelineEditClinicalDetails }, { toast: 'Updated.', toastTimestamp: 1 }, ['QuestionnaireLoaderModal']);
  await screen.findByText('Updated.');
  await press('Try Again');
  await screen.findByText('Breast cancer');
  expect(screen.getAllByTestId('EditClinicalDetailsButton')).toHaveLength(2);

  await press('EditClinicalDetailsButton');
  await waitFor(() => expect(openRoutes()).toEqual(['TimelineEditClinicalDetails', 'QuestionnaireLoaderModal']));
});

test('the journey’s summary leads to every question and back to itself', async () => {
  openScreen({ ClinicalDetailsSummary }, undefined, ['LongitudinalJourneyQuestionPage', 'QuestionnairePage']);
  await screen.findByText('Stage: Stage II');
  await press('SummaryItem1EditButton');
  await waitFor(() => expect(openRoutes()).toEqual(['ClinicalDetailsSummary', 'QuestionnairePage']));
  expect(navigationService.navigationRef.getCurrentRoute()?.params).toMatchObject({
    questionnaireName: 'diagnosis',
    questionKey: 'diagnosed',
    currentQuestionNumber: 2,
    isLongitudinalJourney: true,
  });
  expect(longitudinalJourneyService.getEntryPoint()?.name).toBe('ClinicalDetailsSummary');
});

test('a summary that can’t be loaded leads back to the profile', async () => {
  backend.switches.fail({ path: '/longitudinal-journey/clinicalDetails', status: 403, times: 9 });
  openScreen({ ClinicalDetailsSummary }, undefined, ['Profile']);
  await press('Go back to Profile');
  await waitFor(() => expect(openRoutes()).toEqual(['ClinicalDetailsSummary', 'Profile']));
});

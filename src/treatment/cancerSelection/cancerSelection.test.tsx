/*
 * Runs the cancer selection and search screens against a fake backend and checks what a person
 * ends up with: the open routes, the requests sent and the marks on the buttons. The first group
 * signs in before each test and covers saving, retrying, changing person and updating the
 * timeline. The second opens the search as a newcomer and covers results, the fallback to "Other"
 * and paging. Failures are switched on per path, so their place in a test decides which requests
 * they hit.
 */
import { StackActions } from '@react-navigation/native';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';

import { navigationService } from '#/navigation/navigationService';
import { backend, openRoutes, openScreen, press, requests, signIn } from '#/app/testScreens';
import { PreRegistrationMmkvCache } from '#/user/preRegistrationStore';
import { userDataService } from '#/user/userDataService';

import { CancerSearch } from './CancerSearch';
import { CancerSelection } from './CancerSelection';

const SET_DISEASE = 'put /users/set-patient-disease';
/**
 * Filters anew on each call, so it gives the saves made up to that moment.
 */
const saves = () => requests.filter(({ name }) => name === SET_DISEASE);
/**
 * Enters the text and submits it, as someone would with the keyboard.
 */
const search = (text: string) => {
  const field = screen.getByTestId('SearchQueryInput');
  fireEvent.changeText(field, text);
  fireEvent(field, 'submitEditing');
};

describe('somebody with an account', () => {
  beforeEach(() => signIn());

  test('picks another cancer, saves it once and goes home, whatever else fails', async () => {
    openScreen({ CancerSelection }, undefined, ['BottomTabNavigator']);
    // Waits for the profile's own cancer to be marked, because the comparison below depends on it.
    await waitFor(() => expect(screen.getByTestId('BreastOptionButton')).toBeChecked());
    await press('BreastOptionButton');
    // Picking the cancer that the profile already has leaves nothing to save, so the footer stays
    // away.
    expect(screen.queryByText('Next')).toBeNull();

    await press('ProstateOptionButton');
    // Set only after the screen is up, so the failure falls in the time of the save. It must not
    // keep the person from getting home.
    backend.switches.fail({ path: '/navigation/structure', status: 404, times: 9 });
    const next = await screen.findByTestId('CancerSelectionFooter-NextButton');
    // Two presses with nothing awaited between them: the second comes before the first save can
    // have finished, and the list of saves below must still hold one entry.
    fireEvent.press(next);
    fireEvent.press(next);
    await waitFor(() => expect(openRoutes()).toEqual(['BottomTabNavigator']), { timeout: 8000 });
    expect(saves().map(({ body }) => body)).toEqual([{ disease: 'prostate_cancer', resetPreviousDates: true }]);
  });

  test('is told when the choice could not be saved, and can try again', async () => {
    openScreen({ CancerSelection }, undefined, ['BottomTabNavigator']);
    backend.switches.fail({ path: '/users/set-patient-disease', status: 403, times: 4 });
    await press('ColorectalOptionButton');
    await press('CancerSelectionFooter-NextButton');
    await screen.findByText('Your choice could not be saved. Please try again.', undefined, { timeout: 8000 });
    // The pick is cleared only after a save has succeeded, so it is still marked here and "Next"
    // can send it again without another tap.
    expect(screen.getByTestId('ColorectalOptionButton')).toBeChecked();
    backend.switches.reset();
    await press('CancerSelectionFooter-NextButton');
    await waitFor(() => expect(openRoutes()).toEqual(['BottomTabNavigator']));
  });

  test('leaves nothing picked for the next person', async () => {
    openScreen({ CancerSelection });
    await press('NonSmallCellLungOptionButton');
    expect(screen.getByTestId('NonSmallCellLungOptionButton')).toBeChecked();
    // The pick lives in a context outside the screen, so a new screen alone would not drop it. It
    // has to stop counting because the person has changed.
    userDataService.clearCache();
    await navigationService.dispatchWithAction(StackActions.replace('CancerSelection'));
    await waitFor(() => expect(screen.getByTestId('NonSmallCellLungOptionButton')).not.toBeChecked());
  });

  // Serves as the params the page is opened with and, in the next test, as part of what the
  // questionnaire must receive.
  const update = { isTimelineUpdate: true, isModalPresentation: true };
  const updatePages = ['QuestionnaireLoaderModal', 'TimelineEditClinicalDetails'] as const;

  test('goes on to the questions about the new cancer when they came from the timeline', async () => {
    openScreen({ CancerSelectionModal: CancerSelection }, update, [...updatePages]);
    await press('NonSmallCellLungOptionButton');
    await press('CancerSelectionFooter-NextButton');
    await waitFor(() => expect(openRoutes()).toEqual(['CancerSelectionModal', 'QuestionnaireLoaderModal']));
    // The match is on the whole object, so it also shows that `editMode` is not handed on to the
    // next page.
    expect(navigationService.navigationRef.getCurrentRoute()?.params).toEqual({
      questionnaireName: 'diagnosis',
      forceUserForward: false,
      isOnboarding: false,
      ...update,
    });
  });

  test('sees the new diagnosis on the timeline when there are no questions', async () => {
    // The toast's button carries a function.
    jest.spyOn(console, 'warn').mockImplementation(() => {});
    // Without named actions there is no questionnaire to go to, which leads to the branch that
    // adds the diagnosis to the timeline.
    backend.switches.fail({ path: '/app-actions', body: { data: {} }, times: 9 });
    const diagnosis = { id: 7, eventType: 'diagnosis', date: null, outdated: false };
    // Here the switch supplies an answer of its own; the ID 7 in it must come back as `eventId` at
    // the end.
    backend.switches.fail({ path: '/timeline/current-diagnosis-event', body: diagnosis, times: 9 });
    openScreen({ CancerSelectionModal: CancerSelection }, update, [...updatePages, 'BottomTabNavigator', 'TimelineEventDetailPage']);
    await press('BreastOptionButton');
    await press('CancerSelectionFooter-NextButton');
    await waitFor(() => expect(openRoutes()).toEqual(['CancerSelectionModal', 'TimelineEditClinicalDetails']));

    const { toast } = Object(navigationService.navigationRef.getCurrentRoute()?.params);
    expect(toast.message).toBe('Clinical details updated. A new diagnosis event was added to your timeline.');
    // Calls the button's function straight from the route params. The two update pages must then
    // be gone from the stack, with the event on top of the home tabs.
    toast.action.onPress();
    await waitFor(() => expect(openRoutes()).toEqual(['BottomTabNavigator', 'TimelineEventDetailPage']));
    expect(navigationService.navigationRef.getCurrentRoute()?.params).toEqual({ eventId: 7 });
  });

  test('isn’t called back to an update that takes long', async () => {
    // The delay keeps the next step from being ready until the person has moved on to another
    // page.
    backend.switches.fail({ path: '/app-actions', body: { data: {} }, delayMilliseconds: 300, times: 9 });
    openScreen({ CancerSelectionModal: CancerSelection }, update, [...updatePages, 'Feedback']);
    await press('BreastOptionButton');
    await press('CancerSelectionFooter-NextButton');
    await navigationService.navigateWithAction('Feedback');
    // The news arrives as a toast while the stack stays as it was, so the finished save reports
    // itself without navigating.
    await screen.findByText('Clinical details updated. A new diagnosis event was added to your timeline.');
    expect(openRoutes()).toEqual(['CancerSelectionModal', 'Feedback']);
  });

  test('can leave an update from any of its pages', async () => {
    const Start = () => <Text>Diagnosis</Text>;
    openScreen({ Profile: Start, TimelineEventDetailPage: Start, CancerSelectionModal: CancerSelection, CancerSearchModal: CancerSearch });
    // Stacks three pages over the profile, with the search on top. Cancelling there has to close
    // both cancer pages and stop at the event page beneath them.
    for (const routeName of ['TimelineEventDetailPage', 'CancerSelectionModal', 'CancerSearchModal'] as const) {
      await navigationService.navigateWithAction({ routeName, params: update });
    }
    await press('CancelButton');
    await waitFor(() => expect(openRoutes()).toEqual(['Profile', 'TimelineEventDetailPage']));
  });
});

describe('the search', () => {
  const searchAsNewcomer = () => openScreen({ CancerSearch }, { isOnboarding: true }, ['StaticContent']);

  test('finds a cancer, keeps it for the registration and introduces it', async () => {
    searchAsNewcomer();
    search('lung');
    await screen.findByText('Small cell lung cancer');
    // "Other" has to be the last button on the screen, after whatever was found.
    expect(screen.getAllByRole('button').at(-1)).toHaveProp('testID', 'OtherOptionButton');
    await press('SmallCellLungOptionButton');
    await waitFor(() => expect(openRoutes()).toEqual(['CancerSearch', 'StaticContent']));
    expect(navigationService.navigationRef.getCurrentRoute()?.params).toEqual({
      target: 'onboarding-intro-lung-cancer',
      isOnboarding: true,
      forceUserForward: true,
    });
    // A newcomer has no account to save to: the slug is kept on the device for the registration,
    // and no save request goes out.
    expect(new PreRegistrationMmkvCache().getDiseaseSlug()).toBe('small_cell_lung_cancer');
    expect(saves()).toEqual([]);
  });

  test.each([
    ['nothing that fits', 200],
    ['a failure', 404],
  ])('offers "Other" after %s', async (_case, status) => {
    // With 200 the backend is left alone and simply finds no match; only the other case needs a
    // switch.
    if (status !== 200) backend.switches.fail({ path: '/diseases/search', status, times: 9 });
    searchAsNewcomer();
    search('no such thing');
    await screen.findByText(/^Select "Other" to access tools/, undefined, { timeout: 5000 });
    screen.getByTestId('OtherOptionButton');
    // Emptying the field takes effect at once, without waiting for the debounce, because the
    // results depend on the text as typed.
    fireEvent.changeText(screen.getByTestId('SearchQueryInput'), '');
    expect(screen.queryByTestId('OtherOptionButton')).toBeNull();
  });

  test('goes on below the first results', async () => {
    searchAsNewcomer();
    search('cancer');
    await screen.findByText('Bladder cancer');
    const list = screen.getByTestId('CancerSearchResults');
    // Ten diseases and "Other" make 11. After the next page it is seventeen and "Other", so 18:
    // the fixed entry is not repeated per page.
    expect(list.props.data).toHaveLength(11);
    fireEvent(list, 'endReached');
    await waitFor(() => expect(list.props.data).toHaveLength(18));
  });
});

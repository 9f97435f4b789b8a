import { act, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';

import { useTooltipContext } from '#/design/tooltip/tooltipContext';
import { longitudinalJourneyService } from '#/journeys/longitudinal/longitudinalJourneyService';
import { navigationService } from '#/navigation/navigationService';
import type { RouteParams } from '#/navigation/routeTypes';
import * as pushPermission from '#/notifications/pushPermission';
import { pressLocalBackKey } from '#/platform/backKey/local';
import { localEvents } from '#/platform/localEvents';
import { permissions } from '#/platform/permissions';

import { backend, openRoutes, openScreen, press, requests, signIn } from '#/app/testScreens';
import { InterestedInFeatures } from './InterestedInFeatures';
import { onboardingService } from './onboardingContent';
import { OnboardingDataMmkvCache } from './onboardingDataStore';
import { PersonalizationLoader } from './PersonalizationLoader';
import { PostRegistrationWelcome } from './PostRegistrationWelcome';

const HOME = ['BottomTabNavigator'];
/**
 * The posts recorded so far, which shows how often the interests were sent and with what.
 */
const posts = () => requests.filter(({ name }) => name === 'post /onboarding/interested-in-features');

beforeEach(() => signIn());
afterEach(() => {
  // The loader tests switch to fake timers, which would otherwise carry over into the tests that
  // wait in real time.
  jest.useRealTimers();
  jest.restoreAllMocks();
});

describe('the welcome', () => {
  const open = () => openScreen({ PostRegistrationWelcome }, undefined, ['QuestionnaireLoader', 'InterestedInFeatures']);
  // Read from the navigation container, so these are the parameters of whichever route is open
  // now.
  const params = () => navigationService.navigationRef.getCurrentRoute()?.params;

  test('leads those who know a diagnosis to its questions', async () => {
    const welcomeScreenLayout = [{ type: 'titleRow', title: 'Hello Grace' }];
    backend.switches.fail({ path: '/onboarding/content', body: { showDiagnosticQuestionnaire: true, welcomeScreenLayout } });
    open();
    await screen.findByText('Hello Grace');
    expect(pressLocalBackKey()).toBe(true);
    await press('Next');
    await waitFor(() => expect(openRoutes()).toEqual(['PostRegistrationWelcome', 'QuestionnaireLoader']));
    // The name comes from the questionnaire action, the two flags from the parameters that the
    // welcome page adds.
    expect(params()).toEqual({ questionnaireName: 'diagnosis', forceUserForward: true, isOnboarding: true });
  });

  test('uses what fits of content that doesn’t, and can be tried again without any', async () => {
    backend.switches.fail({ path: '/onboarding/content', status: 404, times: 8 });
    open();
    await screen.findByText('Try Again', undefined, { timeout: 10_000 });
    backend.switches.reset();
    // Each field has the wrong type. The text "yes" must not count as true, so Next leads to the
    // interests, and a layout without a usable row gives way to the built-in greeting.
    const body = { featureSet: 7, showDiagnosticQuestionnaire: 'yes', welcomeScreenLayout: [null, 'text'] };
    backend.switches.fail({ path: '/onboarding/content', body });
    await press('Try Again');
    await screen.findByText('Welcome to Zorvane');
    await press('Next');
    await waitFor(() => expect(openRoutes()).toEqual(['PostRegistrationWelcome', 'InterestedInFeatures']));
    expect(localEvents.errors.at(-1)?.message).toBe('Onboarding content did not pass type check');
  });
});

describe('the interests', () => {
  async function open() {
    openScreen({ InterestedInFeatures }, { isOnboarding: true }, ['PersonalizationLoader', 'CareTeam']);
    // Next is busy while the content loads, so the tests wait for it before they press anything.
    await waitFor(() => expect(screen.getByTestId('QuestionNextButton')).toBeEnabled());
  }

  test('are sent once, and lead on when asking for notifications fails', async () => {
    // The rejection takes the path where the page catches the error and calls goOn itself.
    jest.spyOn(pushPermission, 'enablePushNotifications').mockRejectedValue(new Error('no permissions here'));
    await open();
    await press('Next');
    await screen.findByText('Please select at least one option');
    await press('Looking for clinical trials');
    await press('Learning more about cancer');
    // The second tap on the same answer takes it back, which leaves only the key "resources" for
    // the request.
    await press('Looking for clinical trials');
    // Two presses at once must lead to a single post, as the comparison with a list of one body
    // shows.
    await Promise.all([press('Next'), press('Next')]);
    await waitFor(() => expect(openRoutes()).toEqual(['InterestedInFeatures', 'PersonalizationLoader']));
    expect(posts().map(({ body }) => body)).toEqual([{ featureKeys: ['resources'] }]);
  });

  test('have built-in answers, and come before the care team where that is wanted', async () => {
    jest.spyOn(permissions, 'check').mockResolvedValue('granted');
    // Neither entry is a usable feature, so the built-in labels have to appear, while showCareTeam
    // from the same reply still counts.
    backend.switches.fail({ path: '/onboarding/content', body: { showCareTeam: true, interestedInFeatures: [{ key: 1 }, {}] } });
    // Sending fails here, and the page is expected to lead on all the same.
    backend.switches.fail({ path: '/onboarding/interested-in-features', status: 404, times: 4 });
    await open();
    await press('Looking for clinical trials');
    await press('Next');
    await waitFor(() => expect(openRoutes()).toEqual(['InterestedInFeatures', 'CareTeam']));
  });
});

describe('the loader', () => {
  let tooltip: string | undefined;
  function Home() {
    // Kept outside the component, so a test can read which hint had reached the context when Home
    // was drawn.
    tooltip = useTooltipContext().tooltipOptions?.text;
    return null;
  }
  const Later = () => <Text>Later</Text>;

  function open(params: RouteParams = { isOnboarding: true }) {
    // Has to come before the screen opens, so that the interval of the loader is created on the
    // fake clock.
    jest.useFakeTimers();
    openScreen({ PersonalizationLoader, BottomTabNavigator: Home, NotificationsCenter: Later }, params);
  }
  /** In small steps: React draws between them. */
  async function pass(milliseconds: number) {
    // Advances in whole steps of 100 milliseconds, so a time in between is rounded up.
    for (let passed = 0; passed < milliseconds; passed += 100) await act(() => jest.advanceTimersByTimeAsync(100));
  }
  const keep = (content: object, answer?: object) => {
    // With the content already in the cache, the list is there at the first render and the step
    // count starts from known items.
    new OnboardingDataMmkvCache().setValue('onboardingContent', content);
    if (answer) new OnboardingDataMmkvCache().setValue('onboardingPostNavigation', answer);
  };

  test('shows its list once and goes home with a hint', async () => {
    keep({ loadingScreenItems: ['One', 'Two', 'Three'] }, { tooltipOptions: { text: 'Look here', title: {} } });
    open();
    // Three items at 500 milliseconds make a pass of 1500: at 1400 the page is still open, at 1600
    // it has left.
    await pass(1400);
    expect(openRoutes()).toEqual(['PersonalizationLoader']);
    screen.getByText('Three');
    await pass(200);
    expect(openRoutes()).toEqual(HOME);
    expect(tooltip).toBe('Look here');
  });

  test('goes where the answer says, and home when people come back', async () => {
    const action = { type: 'navigate', payload: { routeName: 'NotificationsCenter' } };
    // The empty list makes the page use its single built-in item, so the first decision falls at
    // 500 milliseconds.
    keep({ loadingScreenItems: [] }, { action });
    open();
    screen.getByText('Personalizing the app');
    await pass(600);
    expect(openRoutes()).toEqual(['PersonalizationLoader', 'NotificationsCenter']);
    // Coming back gives the loader focus again, and since it was left once, it resets to home
    // instead of following the answer anew.
    act(() => navigationService.navigationRef.goBack());
    await pass(100);
    expect(openRoutes()).toEqual(HOME);
  });

  // The last column is the time by which the page must have gone. It is still open 200
  // milliseconds earlier and home 100 later: 400 and 700 for the failure, 29,800 and 30,100 for
  // the silence.
  test.each([
    ['fails', () => Promise.reject(new Error('no answer')), 600],
    ['does not come', () => new Promise(() => {}), 30_000],
  ])('goes home when the answer %s', async (_case, answer, latest) => {
    jest.spyOn(onboardingService, 'postInterestedInFeatures').mockImplementation(answer);
    // No answer is put into the cache, so the loader has to ask the mocked service.
    keep({ loadingScreenItems: ['One'] });
    open();
    await pass(latest - 200);
    expect(openRoutes()).toEqual(['PersonalizationLoader']);
    await pass(300);
    expect(openRoutes()).toEqual(HOME);
  });

  test('ends the journey where it was entered, else on the page that it is told', async () => {
    keep({ loadingScreenItems: ['One'] });
    // Without isOnboarding the loader takes the journey's way out, which needs no answer from the
    // backend.
    const params = { restoreLongitudinalJourneyEntryPoint: true, nextRouteName: 'NotificationsCenter' };
    open(params);
    await pass(600);
    // No entry point is set yet, so nextRouteName is used and opens above Home.
    expect(openRoutes()).toEqual(['BottomTabNavigator', 'NotificationsCenter']);
    screen.unmount();

    // Now there is an entry point, and it takes precedence although nextRouteName is still given.
    longitudinalJourneyService.setEntryPoint({ name: 'Home', key: 'Home-1', params: {} });
    open(params);
    await pass(600);
    expect(openRoutes()).toEqual(HOME);
  });
});

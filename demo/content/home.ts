/*
 * Registers the routes behind the home page, the resources page and the journey steps. The order
 * routes say which elements appear and in what sequence, while the section routes deliver the
 * content for them. Answers are worked out per request from the account, profile and origin of the
 * call.
 */
import { navigate } from '../actions';
import type { Api } from '../api';
import type { Backend } from '../backend';
import { discoverOrder } from './discoverData';
import { fillingCards, homeOrder, homeSections, welcomeQuote } from './homeData';
import { stepCards } from './stepsData';

export function homeRoutes(api: Api, { switches }: Backend): void {
  // The switch is read inside the handler, so changing it on the same object shows at the next
  // request.
  api.get('/home/componentOrder', ({ account, origin }) => ({
    orderedContent: [...homeOrder(account), ...fillingCards(switches.extraHomeCards, origin)],
  }));

  api.get('/resources/componentOrder', ({ profile, origin }) => ({ orderedContent: discoverOrder(profile.disease, origin) }));

  // An entry added to homeSections gets its route here, with its key as the last part of the path.
  for (const [name, section] of Object.entries(homeSections)) {
    api.get(`/home/${name}`, section);
  }

  api.get('/home/welcome', () => ({
    analyticsInfo: { featureName: 'Home', componentName: 'WelcomeQuote' },
    welcomeQuote: welcomeQuote(new Date()),
  }));

  api.get('/journeys/currentSteps', ({ account, origin }) => {
    // Takes the first unstarted step in the order that stepCards gives; when none is left, not
    // even the title row is sent.
    const [next] = stepCards(account, origin).filter(({ status }) => status === 'unstarted');
    if (!next) return { content: [] };
    return {
      content: [
        {
          type: 'titleRow',
          key: 'title',
          title: 'Your next step',
          action: navigate('MoreJourneysSteps'),
        },
        { type: 'stepCard', key: next.stepName, stepCardUI: next },
      ],
    };
  });

  api.get('/journeys/allSteps', ({ account, origin }) => {
    const steps = stepCards(account, origin);
    return {
      upcomingSteps: steps.filter(({ status }) => status === 'unstarted'),
      completedSteps: steps.filter(({ status }) => status === 'completed'),
    };
  });
}

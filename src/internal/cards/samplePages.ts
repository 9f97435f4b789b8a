/*
 * Builds the sample content of the three debug pages: elements for the card page and the flat
 * list, and keyed sections for the section list. Small helpers do the work: act wraps a payload as
 * an action, open and its variants aim one at a route, card fills in the fields that cards share,
 * and cluster groups elements. The result is plain data, made once while the module loads. Helpers
 * that are constants therefore have to stand above the samples that call them.
 */
import type { InterfaceElement } from '#/content/elements/interfaceElement';
import type { ContentSection } from '#/content/pages/SectionListPageContent';
import type { ActionKind, DataDrivenSingleAction } from '#/navigation/actions/dataDrivenAction';
import type { RouteName, RouteParams } from '#/navigation/routeTypes';
import { buildSettings } from '#/platform/buildSettings';

/** What the server could send for a whole page. Fields that the app doesn't read are there because it sends them too. */

const { RN_CONTENT_IMAGE_HOST_URL: pictureHost, RN_WEB_SITE_URL: site } = buildSettings;

/**
 * The default of act, for actions that aren't tied to a particular release.
 */
const ANY_VERSION = '0.0.0';
/**
 * Given only to the refetchQueries actions of the featured step. The actions beside them in the
 * same list keep ANY_VERSION, since each action carries its own requirement.
 */
const STEP_CARD_VERSION = '5.10.21';

/**
 * Spread into each element that card makes, so cardType says "webinar" even on an article. The
 * element's own type is the one to go by.
 */
const unread = { dateAdded: '2026-03-05', cardType: 'webinar', requiredUserPropertyTags: [] };
const picture = (name: string) => `${pictureHost}/${name}`;

/**
 * Kind is inferred from the first argument and fixes the type of the payload, so the compiler
 * rejects, say, query keys in a navigate action.
 */
function act<Kind extends ActionKind>(
  type: Kind,
  payload: DataDrivenSingleAction<Kind>['payload'],
  requiresVersionGt = ANY_VERSION,
) {
  return { type, requiresVersionGt, payload };
}
/**
 * The params are required, so a route that needs none is given an empty object, as with Feedback
 * and Discover.
 */
const open = (routeName: RouteName, params: RouteParams) => act('navigate', { routeName, params });
/**
 * Adds the slashes on both sides: "health" becomes the site's address followed by /health/. The
 * path must therefore come without any.
 */
const openWebPage = (path: string) => open('GenericWebView', { uri: `${site}/${path}/` });
/**
 * The params are spread after the target, so a target among them would replace the first argument.
 */
const openContent = (target: string, params: RouteParams = {}) => open('StaticContent', { target, ...params });

const readContent = (target: string) => openContent(target, { forceUserForward: false });
/**
 * Like readContent, but with a page name for analytics. The target goes in unchanged:
 * "hot-flashes" gives "Content-hot-flashes".
 */
const countedContent = (target: string) =>
  openContent(target, { analyticsPageName: `Content-${target}`, forceUserForward: false });

/**
 * The caller's fields are spread last and win over the rest, which is how the talks set their own
 * id. The default id joins type and title, as in "basicCard-Article 1", so two cards of one type
 * need different titles or an explicit id. The image is a bare name, which picture turns into an
 * address.
 */
function card(type: string, title: string, image: string, fields: object): InterfaceElement {
  return { type, id: `${type}-${title}`, title, imageUrl: picture(image), ...unread, ...fields };
}

const titleRow = (title: string, subtitle?: string) => ({ type: 'titleRow', title, subtitle });
/**
 * Called without arguments it gives an empty list of elements. Each of the three samples contains
 * such a cluster, so the pages also meet one with nothing to show.
 */
const cluster = (...elements: InterfaceElement[]) => ({ type: 'cluster', elements });

/**
 * The one source of both names for the featured step: its visibility event, its click event and
 * the event for the backend all read them from here, the last under camel-case keys.
 */
const featuredCampaign = { campaign_name: 'sampleCampaign', card_name: 'Sample step card' };

/**
 * The button holds six actions in a row: the event for the backend, the analytics event, three
 * refetches and the opening of the page. The refetches are made by mapping over the keys, so each
 * key gets an action of its own instead of sharing one. The navigation stands last, after the
 * reports and refetches that belong to the press.
 */
const featuredStep = {
  type: 'stepCard',
  stepCardUI: {
    uiType: 'complex',
    status: 'unstarted',
    isDisabled: false,
    webVariant: 'standard',
    analytics: {
      trackVisibility: true,
      featureName: 'Campaign',
      componentName: 'FeaturedCard',
      eventData: featuredCampaign,
    },
    content: {
      backgroundColor: '#F5EBE7',
      title: 'A step of a campaign',
      description: 'Its button reports, refreshes three sections of Home and opens a page.',
      justifier: 'Sponsored',
      buttons: [
        {
          buttonType: 'primary',
          title: 'Learn more',
          variant: 'contained',
          fullWidth: true,
          uppercase: false,
          action: [
            act('actionableEvent', {
              eventName: 'clickedFeaturedCard',
              eventData: { campaignName: featuredCampaign.campaign_name, cardName: featuredCampaign.card_name },
              skipQueue: true,
            }),
            act('analyticsEvent', {
              eventName: 'Campaign-FeaturedCard-Click',
              eventData: { ...featuredCampaign, button_name: 'Learn more' },
            }),
            ...['featuredComponent', 'highlightsComponent', 'clinicalTrialsCampaign'].map((key) =>
              act('refetchQueries', { queryKeys: [key] }, STEP_CARD_VERSION),
            ),
            openContent('her2Low-campaign-landing-page', { analyticsPageName: 'Content-Her2LowCampaignLandingPage' }),
          ],
        },
      ],
    },
  },
};

/**
 * Five paths, matched by index with the seven pictures below. If more pages than pictures were
 * listed, the surplus cards would all fall back to the picture "path".
 */
const webPages = ['webinars', 'reflexology', 'health', 'privacy', 'termsofservice'];
const pictures = ['path', 'sea', 'garden', 'dawn', 'bowl', 'lantern', 'weeks'];

/**
 * Used for the card as a whole and for the button on it, so that pressing either does the same.
 */
const tellUs = [open('Feedback', {}), act('analyticsEvent', { eventName: 'AskZorvane-Card-Click' })];

/**
 * Some entries, such as trackersAndReminders and treatmentOptions, consist of a type alone, so
 * what they show isn't decided by this sample. The others bring their whole content with them.
 */
export const CARD_PAGE_SAMPLE: readonly InterfaceElement[] = [
  cluster(titleRow('Good to see you'), { type: 'moodToQuoteWrapper' }, featuredStep),
  { type: 'journeys', analytics: { featureName: 'Home', componentName: 'Journeys' } },
  { type: 'trackersAndReminders' },
  cluster(),
  cluster(
    titleRow('To read', 'Pages of our web site'),
    ...webPages.map((path, index) => {
      const action = openWebPage(path);
      // Positions count from 1, like the titles: "health" has index 2 and becomes page 3 at
      // position 3. The address repeats what openWebPage builds, so the two have to change
      // together.
      const eventData = { type: 'basicCard', url: `${site}/${path}/`, positionInSection: index + 1 };
      return card('basicCard', `Page ${index + 1} of our web site`, pictures[index] ?? 'path', {
        body: 'A line about the page.',
        action,
        analyticsInfo: { componentName: 'Card', featureName: 'Home', eventData },
      });
    }),
    { type: 'bookend', buttons: [{ text: 'See all', disabled: false, action: open('Discover', {}) }] },
  ),
  { type: 'treatmentOptions' },
  cluster({
    type: 'smallCard',
    heroImageUrl: picture('envelope'),
    changeOpacityOnTap: true,
    bodyLines: 0,
    title: 'Tell us what you think',
    body: 'Every word helps.',
    buttons: [{ text: 'Write to us', disabled: false, action: tellUs }],
    action: tellUs,
  }),
];

/**
 * The name serves as title, as cardId and as card_name in the click event, so renaming a card also
 * renames it in analytics. The click event stands before the navigation in the list.
 */
const sponsored = (name: string, image: string, target: string) =>
  card('fullBleedCard', name, image, {
    cardId: name,
    tags: ['type:campaign'],
    action: [
      act('analyticsEvent', {
        eventName: 'Campaign-ResourcesCard-Click',
        eventData: { campaign_name: 'sampleCampaign', card_name: name },
      }),
      openContent(target, { analyticsPageName: `Content-${target}` }),
    ],
  });

/** Seventeen, of which several are the same. */
const webinars = Array.from({ length: 17 }, (_, index) => {
  // Starts over after the seven pictures: index 7 gets place 0 again, and with it "Talk 1" and the
  // first picture. The web page is wrapped a second time, over five paths, so place 5 leads to
  // "webinars" just as place 0 does.
  const place = index % pictures.length;
  // The id comes from the index and not from the place. The default id would be
  // "fullBleedCard-Talk 1" for the indexes 0, 7 and 14 alike, and so not unique within the
  // carousel.
  return card('fullBleedCard', `Talk ${place + 1}`, pictures[place] ?? 'path', {
    id: `talk${index}`,
    justifier: 'Because you joined one before',
    action: openWebPage(webPages[place % webPages.length] ?? 'webinars'),
  });
});

/**
 * Sets single cards, carousels and long clusters one after another. Of the five articles, the
 * first two have a body and the other three have none, so the basic card appears in both forms.
 * Side effects and articles both take pictures by index from the start of the list, so the first
 * of each shows the same one.
 */
export const FLAT_LIST_SAMPLE: readonly InterfaceElement[] = [
  cluster(),
  cluster(
    card('fullBleedCard', 'How to sleep better', 'moon', { action: countedContent('sleep') }),
    sponsored('A sponsored card', 'kite', 'her2Low-campaign-landing-page'),
    sponsored('Another sponsored card', 'signpost', 'generic-clinical-trials-thank-you'),
  ),
  cluster(titleRow('Talks', 'To join from your sofa'), { type: 'carousel', items: webinars }),
  cluster(titleRow('Care', 'For body and mind'), {
    type: 'carousel',
    items: [
      card('fullBleedCard', 'When you are tired', 'hammock', { action: readContent('fatigue') }),
      card('fullBleedCard', 'Reflexology', 'stretch', { action: openWebPage('reflexology') }),
      card('fullBleedCard', 'Talks for everyone', 'two-cups', { action: openWebPage('webinars') }),
    ],
  }),
  cluster(
    titleRow('Side effects', 'And what may help'),
    ...['nausea', 'anxiety', 'depression', 'hot-flashes'].map((target, index) =>
      card('basicCard', `Side effect ${index + 1}`, pictures[index] ?? 'path', {
        body: 'What others have tried.',
        action: countedContent(target),
      }),
    ),
  ),
  cluster(
    titleRow('Films and articles'),
    ...['Gentle movement', 'A walk in the garden'].map((title) =>
      card('fullBleedCard', title, 'stretch', { action: open('YouTubeVideoView', { videoId: 'garden' }) }),
    ),
    ...['second-opinion', 'genetic-testing', 'for-caregivers', 'talking-with-children', 'reading-health-news'].map(
      (target, index) =>
        card('basicCard', `Article ${index + 1}`, pictures[index] ?? 'path', {
          body: index < 2 ? 'A line about the article.' : undefined,
          action: readContent(target),
        }),
    ),
  ),
];

/**
 * The first section holds nothing but an empty cluster. The keys identify the sections and have to
 * differ from each other.
 */
export const SECTION_LIST_SAMPLE: readonly ContentSection[] = [
  { key: 'section1', data: [cluster()] },
  {
    key: 'section2',
    data: [
      cluster(
        card('fullBleedCard', 'A short walk', 'path', { action: readContent('a-short-walk') }),
        card('basicCard', 'Words you will hear', 'books', { body: 'A small glossary.', action: readContent('words-you-will-hear') }),
      ),
    ],
  },
];

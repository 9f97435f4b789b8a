/*
 * Assembles one long list of sample elements for checking how the app draws them. The first part
 * spells out cards, rows, bars and steps with made-up content, and the last part names whole
 * sections by type alone, as the home page does. Most elements share one harmless toast action, so
 * pressing them shows a reaction without leaving the page. Pictures depend on the origin, so the
 * list is built anew per call.
 */
import { navigate, openArticle, toast } from '../actions';
import { recordCards } from '../records/recordCards';
import type { PageElement } from './homeData';

/** One of each kind that the app can draw, for people who work on it. */
export function everyKindOfElement(origin: string): PageElement[] {
  const picture = (name: string) => `${origin}/media/${name}`;
  // Used by nearly every pressable sample. The exceptions open an article, the share dialog or,
  // from a step, another screen.
  const action = toast('Pressed.');
  // One button with words and one with only an icon. The second has an empty `text`, so the field
  // is present in both shapes.
  const buttons = [
    { text: 'Button', action },
    { icon: 'bookmark-outline', text: '', action },
  ];
  // Kept in a constant because it appears twice, on its own and in the carousel. A change here
  // shows in both places. The repeated key does no harm, since the two uses sit in different
  // lists.
  const basicCard = {
    type: 'basicCard',
    key: 'basic',
    title: 'Basic card',
    body: 'A wide picture and a few words.',
    imageUrl: picture('path'),
    buttons,
    action,
  };
  // Also used twice, like the basic card. It carries a `cardId` next to its `key`, with the same
  // value.
  const fullBleedCard = {
    type: 'fullBleedCard',
    key: 'fullBleed',
    cardId: 'fullBleed',
    title: 'Full-bleed card',
    body: 'Words on a picture.',
    imageUrl: picture('sea'),
    buttons,
    action,
  };
  // Gives only a type, which doubles as the key. That works as long as a type is listed once among
  // its neighbours: 'welcome' and 'featured' appear again below, but inside the cluster and not
  // beside the others.
  const section = (type: string): PageElement => ({ type, key: type });

  // Keys must differ within this list, so samples of the same type get their own, such as 'small'
  // and 'smallWithIcon'. The disabled card keeps its action on purpose: it lets one see that a
  // press has no effect even though there is something to run. `shareDraft` and `complexStep` are
  // declared below and are read only when this function is called.
  return [
    {
      type: 'titleRow',
      key: 'titleRow',
      title: 'Title row',
      subtitle: 'With a subtitle and a chip',
      chip: 'New',
      progressText: '2 of 3',
      progressTextType: 'incomplete',
      action,
    },
    { type: 'subtitleRow', key: 'subtitleRow', subtitle: 'Subtitle row', action },
    { type: 'circleHighlightText', key: 'circle', title: '12', subtitle: 'days in a row', circleColor: '#FF7958', action },
    { type: 'progressBar', key: 'determinate', variant: 'determinate', progress: 0.4, color: '#407996' },
    {
      type: 'progressBar',
      key: 'neverEnding',
      variant: 'neverEnding',
      itemsCompleted: 3,
      estimatedItemsToComplete: 10,
      minProgress: 0,
      maxProgress: 1,
    },
    { type: 'spacer', key: 'spacer', height: 24 },
    { type: 'divider', key: 'divider' },
    {
      type: 'actionCard',
      key: 'action',
      imageUrl: picture('notebook'),
      body: 'Action card with one large button',
      buttonLabel: 'Press',
      buttonAction: action,
      justifier: 'And a reason',
    },
    basicCard,
    fullBleedCard,
    {
      type: 'smallCard',
      key: 'small',
      title: 'Small card',
      body: 'With a source, a picture and a caption.',
      sourceName: 'The Morning Bench',
      caption: 'Today',
      heroImageUrl: picture('bowl'),
      buttons,
      action,
      justifier: 'Because you asked',
    },
    { type: 'smallCard', key: 'smallWithIcon', icon: 'pill', title: 'Small card with an icon', action },
    { type: 'compactCard', key: 'compact', title: 'Compact card', body: 'With a second line', action },
    {
      type: 'navigationListCompactCard',
      key: 'navigation',
      icon: 'view-list-outline',
      title: 'Every kind of item in an article',
      action: openArticle('every-kind-of-item'),
    },
    {
      type: 'navigationListCompactCard',
      key: 'share',
      icon: 'share-variant-outline',
      title: 'Share a draft with the care team',
      action: shareDraft,
    },
    ...recordCards,
    { type: 'navigationListCompactCard', key: 'disabled', title: 'A card that can’t be pressed', isDisabled: true, action },
    { type: 'carousel', key: 'carousel', items: [basicCard, fullBleedCard] },
    { type: 'cluster', key: 'cluster', hasDropShadow: true, elements: [section('welcome'), section('featured')] },
    { type: 'bookend', key: 'bookend', buttons: [{ text: 'Bookend', action }], justifier: 'At the end of a group' },
    { type: 'stepCard', key: 'simpleStep', stepCardUI: simpleStep(picture('icons/signpost')) },
    { type: 'stepCard', key: 'complexStep', stepCardUI: complexStep },
    { type: 'treatmentCard', key: 'treatment', item: { id: 1, display_name: 'Treatment card' } },
    { type: 'clinicalTrialResultsRow', key: 'trial', item: { id: 1, title: 'A clinical trial' } },
    {
      type: 'journeyTracker',
      key: 'tracker',
      surfaceWrapper: true,
      journeyTrackerByType: { type: 'journeyTrackerForProfile', props: {} },
    },
    ...[
      'HAYFT',
      'welcome',
      'moodToQuoteWrapper',
      'journeys',
      'featured',
      'highlights',
      'MatchingTrials',
      'treatmentOptions',
      'pinned',
      'trackersAndReminders',
      'webinars',
      'wrapups',
      'resources',
      'news',
      'askZorvane',
    ].map(section),
  ];
}

/** As an assistant opens it under its answer. */
const shareDraft = {
  type: 'modal',
  payload: {
    type: 'shareWithCareTeam',
    agentName: 'help-me-ask',
    responseId: 1,
    emailOptions: {
      subject: 'A quick question before Thursday',
      body: 'I’ve been more tired than usual this week. Is that normal, or should I come in sooner?\n\nThank you!',
    },
  },
};

/**
 * A function, unlike the complex step, because the address of its icon depends on the origin. The
 * action sits on the step itself in `simpleAction`, with `callToAction` as its label.
 */
function simpleStep(iconUrl: string) {
  return {
    stepName: 'sample-simple',
    uiType: 'simple',
    status: 'unstarted',
    isDisabled: false,
    content: { title: 'Simple step', description: 'The whole card can be pressed.', iconUrl },
    callToAction: 'Go on',
    simpleAction: toast('Pressed.'),
  };
}

/**
 * Has no action of its own; its two buttons carry them instead. The spread adds
 * `requiresVersionGt` beside the fields that navigate returns, so the condition belongs to that
 * one action and leaves the 'Later' button unaffected. As a constant it is shared between calls,
 * so callers must not change it.
 */
const complexStep = {
  stepName: 'sample-complex',
  uiType: 'complex',
  status: 'unstarted',
  isDisabled: false,
  content: {
    title: 'Complex step',
    description: 'It has buttons of its own.',
    backgroundColor: '#F5EBE7',
    buttons: [
      { buttonType: 'primary', title: 'Later', variant: 'text', action: toast('Later.') },
      {
        buttonType: 'primary',
        title: 'Now',
        variant: 'contained',
        action: { ...navigate('MoreJourneysSteps'), requiresVersionGt: '5.10.21' },
      },
    ],
  },
};

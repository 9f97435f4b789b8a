/*
 * Builds one list of sample elements in their several variants and exports it twice: plain, and
 * with analytics info added by withAnalytics. The function cards is called once for each export,
 * so the two differ in their introduction row and in the info, and a new sample added there shows
 * up in both. Everything is built while the module loads, from constants that have to stand above
 * those calls.
 */
import type { InterfaceElement } from '#/content/elements/interfaceElement';
import type { DataDrivenSingleAction } from '#/navigation/actions/dataDrivenAction';
import { buildSettings } from '#/platform/buildSettings';

/**
 * Shared by the samples that can be pressed, so a press gives the same alert whichever card it
 * came from.
 */
const example: DataDrivenSingleAction<'alert'> = {
  type: 'alert',
  requiresVersionGt: '0.0.0',
  payload: { title: 'Example' },
};
/**
 * Cards take a list of actions and the entries of buttons take a single one, so both forms are
 * kept: action and buttonAction get this list, buttons get example itself.
 */
const action = [example];
const picture = `${buildSettings.RN_ASSET_HOST_URL}/images/contentV3/offerIcons/doctor.png`;

/**
 * Holds just the part that the variants share. The caller spreads it and adds either an action for
 * the whole card or a list of buttons.
 */
const basicCard = (title: string) => ({
  type: 'basicCard',
  title,
  body: 'A wide picture, with words under it.',
  justifier: 'The reason why it is here',
  imageUrl: picture,
});

const fullBleedCard = (title: string) => ({
  type: 'fullBleedCard',
  title,
  body: 'Words on a picture.',
  justifier: 'The reason why it is here',
  imageUrl: picture,
});

/**
 * The full content of a step. The completed simple step does without it and gives only a title.
 */
const stepContent = (title: string) => ({
  title,
  description: 'What there is to do.',
  callToAction: 'Begin',
  iconUrl: picture,
  justifier: 'The reason why it is here',
});

/**
 * A function, so that each export gets its own introduction in the second row, which has a
 * subtitle but no title. Variants stand next to each other for comparison: a card with an action
 * beside one with buttons, a circle with and without a color, a spacer with and without a height.
 */
const cards = (introduction: string): InterfaceElement[] => [
  { type: 'titleRow', title: 'Title row', subtitle: 'With a subtitle' },
  { type: 'titleRow', subtitle: introduction },
  { type: 'actionCard', body: 'Action card', imageUrl: picture, buttonLabel: 'Button', buttonAction: action },
  { ...basicCard('Basic card without buttons'), action },
  { ...basicCard('Basic card with a button'), buttons: [{ text: 'Button', action: example }] },
  { type: 'compactCard', title: 'Compact card', body: 'With a second line', action },
  { ...fullBleedCard('Full-bleed card without buttons'), autoScrollId: 'autoScrollId 1', action },
  {
    ...fullBleedCard('Full-bleed card with one icon'),
    autoScrollId: 'autoScrollId 2',
    buttons: [{ icon: 'doctor', action: example }],
  },
  {
    ...fullBleedCard('Full-bleed card with two icons'),
    autoScrollId: 'autoScrollId 2',
    buttons: [
      { icon: 'palette', action: example },
      { icon: 'share', action: example },
    ],
  },
  { type: 'bookend', justifier: 'Bookend with a justifier' },
  {
    type: 'carousel',
    items: ['First card of a carousel', 'Second card of a carousel'].map((title) => ({
      ...fullBleedCard(title),
      buttons: [{ text: 'Button', action: example }],
    })),
  },
  { type: 'circleHighlightText', title: '12', subtitle: 'Circle with the usual color', action },
  { type: 'circleHighlightText', title: '34', subtitle: 'Circle with a color of its own', circleColor: '#F00', action },
  { type: 'navigationListCompactCard', title: 'Navigation card', action },
  { type: 'navigationListCompactCard', icon: 'doctor', title: 'Navigation card with an icon', action },
  {
    type: 'smallCard',
    title: 'Small card',
    body: 'With all that it can hold.',
    caption: 'Caption',
    justifier: 'The reason why it is here',
    heroImageUrl: picture,
    sourceImageUrl: picture,
    sourceName: 'Source',
    icon: 'doctor',
    changeOpacityOnTap: true,
    action,
  },
  { type: 'titleRow', title: 'Centered title row', subtitle: 'With a subtitle', isCentered: true },
  { type: 'titleRow', title: 'Title row of a card', subtitle: 'With a subtitle', titleVariant: 'card' },
  { type: 'spacer' },
  { type: 'titleRow', title: 'Large title row', subtitle: 'With a subtitle', titleVariant: 'large' },
  { type: 'spacer', height: 100 },
  { type: 'divider' },
  { type: 'spacer', height: 100 },
  stepCard({ uiType: 'simple', status: 'completed', content: { title: 'Simple step, completed' } }),
  stepCard({ uiType: 'simple', status: 'unstarted', content: stepContent('Simple step, to be done') }),
  stepCard({ uiType: 'complex', status: 'unstarted', content: stepContent('Complex step, to be done') }),
  stepCard({ uiType: 'complex', status: 'completed', content: stepContent('Complex step, completed') }),
  {
    type: 'cluster',
    elements: [{ type: 'basicCard', body: 'Basic card in a cluster', imageUrl: picture, buttonLabel: 'Button', buttonAction: action }],
  },
];

/**
 * Puts all the fields one level down, under stepCardUI, which is why withAnalytics needs a branch
 * of its own for step cards. The action is spread in last and given to completed steps as well.
 */
function stepCard(stepCardUI: Record<string, unknown>) {
  return { type: 'stepCard', stepCardUI: { ...stepCardUI, simpleAction: action } };
}

/** Of each card that the server may send, those variants that look different. */
export const SAMPLE_CARD_ELEMENTS: readonly InterfaceElement[] = cards('All cards, without analytics info');

/** The same, but they report that they were seen and pressed. */
export const SAMPLE_CARD_ELEMENTS_WITH_ANALYTICS: readonly InterfaceElement[] = cards('All cards, with analytics info').map(
  withAnalytics,
);

/**
 * Returns a copy and leaves the element it was given unchanged. It has to stay a function
 * declaration: the export above calls it while the module loads, when a const defined here would
 * not be set yet. It is also passed straight to map, which hands over the index as a second
 * argument, so an optional second parameter would receive that index.
 */
function withAnalytics(element: InterfaceElement): InterfaceElement {
  // Made anew for each element so that eventData names its own type: a carousel reports
  // "carousel", and the cards in it "fullBleedCard".
  const analyticsInfo = {
    trackVisibility: true,
    viewThresholdRatio: 0.5,
    featureName: 'Home',
    componentName: 'Card',
    eventData: { type: element.type },
  };
  const { type, items, stepCardUI } = element;
  // Spacers and dividers hold nothing to read or press, so they come back as the same object,
  // without info.
  if (type === 'spacer' || type === 'divider') return element;
  // A step card carries its info inside stepCardUI, under the name analytics. The field is loosely
  // typed, and Object makes it spreadable: a missing one becomes an empty object.
  if (type === 'stepCard') return { ...element, stepCardUI: { ...Object(stepCardUI), analytics: analyticsInfo } };
  if (!Array.isArray(items)) return { ...element, analyticsInfo };
  // The carousel and the cards in it each get their own info, so the sample carousel with two
  // cards ends up with three.
  return { ...element, analyticsInfo, items: items.map(withAnalytics) };
}

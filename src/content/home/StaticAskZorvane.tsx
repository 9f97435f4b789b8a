import { buildSettings } from '#/platform/buildSettings';

import { BaseInterfaceComponent } from '../elements/BaseInterfaceComponent';

interface Props {
  isFirst?: boolean;
  isLast?: boolean;
  testID?: string;
}

const ASK = [
  { type: 'navigate', requiresVersionGt: '0.0.0', payload: { routeName: 'Feedback' } },
  { type: 'analyticsEvent', requiresVersionGt: '0.0.0', payload: { eventName: 'AskZorvane-OfferCard-Click' } },
];

const ASK_CARD = {
  type: 'smallCard',
  heroImageUrl: `${buildSettings.RN_ASSET_HOST_URL}/images/contentV3/offerIcons/ask_offer_icon.png`,
  changeOpacityOnTap: true,
  title: 'Ask Zorvane',
  body: 'Our team is ready to help with your questions, whether medical or just feedback.',
  buttons: [{ text: 'Ask now', disabled: false, action: ASK }],
  action: ASK,
};

/** Offers the support team's help on pages that bring no such card themselves. */
export function StaticAskZorvane({ isFirst = false, isLast = true, testID }: Props) {
  return <BaseInterfaceComponent element={ASK_CARD} isFirst={isFirst} isLast={isLast} testID={testID} />;
}

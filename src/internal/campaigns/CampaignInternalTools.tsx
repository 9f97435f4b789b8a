/*
 * Lays out the campaign tools as foldable sections on one staff page. Entries from the lists in
 * `campaignTools` become sections with their own tools and landing pages, and the generic trials
 * stand between the two lists. A further campaign therefore belongs in one of those lists, not in
 * the markup here.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { ButtonWithDescription } from '../ButtonWithDescription';
import { InternalPage } from '../InternalPage';
import { InternalToolsSection } from '../InternalToolsSection';
import { InternalToolsSwitch } from '../InternalToolsSwitch';
import { CampaignSectionWithTools } from './CampaignSectionWithTools';
import {
  CAMPAIGNS_AFTER_GENERIC_TRIALS,
  CAMPAIGNS_BEFORE_GENERIC_TRIALS,
  GENERIC_TRIAL_PAGES,
  type LandingPage,
} from './campaignTools';
import { NavToStaticContentButton } from './NavToStaticContentButton';
import { TrackingTagTools, ZrvTrackingTagTools } from './trackingTagTools';

/** Route "CampaignInternalTools": brings sponsored campaigns back on one's own account. */
export function CampaignInternalTools() {
  return (
    <InternalPage testID="CampaignInternalTools" navBarTitle="Campaign Internal Tools" disableTopPadding>
      <OtherTools />
      <Campaigns campaigns={CAMPAIGNS_BEFORE_GENERIC_TRIALS} />
      <GenericClinicalTrialsCampaignTools />
      <Campaigns campaigns={CAMPAIGNS_AFTER_GENERIC_TRIALS} />
      <ZrvTrackingTagTools />
      <TrackingTagTools />
    </InternalPage>
  );
}

/**
 * Splits each entry: the landing pages become buttons after the tools, and the rest is spread as
 * the section's settings. An entry without pages falls back to an empty list and gets no such
 * buttons. The campaign's name is the key, so it has to be unique within its list.
 */
function Campaigns({ campaigns }: { campaigns: typeof CAMPAIGNS_BEFORE_GENERIC_TRIALS }) {
  return campaigns.map(({ landingPages = [], ...campaign }) => (
    <CampaignSectionWithTools key={campaign.campaignName} {...campaign}>
      <LandingPageButtons pages={landingPages} />
    </CampaignSectionWithTools>
  ));
}

/**
 * Has pages but no single campaign to reset, hence the plain section without backend tools.
 */
function GenericClinicalTrialsCampaignTools() {
  return (
    <InternalToolsSection sectionTitle="Generic clinical trials">
      <LandingPageButtons pages={GENERIC_TRIAL_PAGES} />
    </InternalToolsSection>
  );
}

/**
 * The target is the key, so a page may stand only once in a list.
 */
function LandingPageButtons({ pages }: { pages: readonly LandingPage[] }) {
  return pages.map((page) => <NavToStaticContentButton key={page.target} {...page} />);
}

function OtherTools() {
  return (
    <InternalToolsSection sectionTitle="Other Tools">
      <ViewISIComponentTool />
    </InternalToolsSection>
  );
}

/**
 * The switch only picks the example: off means `isi-unblended-default-example`, on means
 * `isi-blended-default-example`. The page opens at the press of the button, with the target chosen
 * by then.
 */
function ViewISIComponentTool() {
  const { navigate } = useNavigation();
  const [isBlended, setIsBlended] = useState(false);
  const target = isBlended ? 'isi-blended-default-example' : 'isi-unblended-default-example';
  return (
    <>
      <InternalToolsSwitch label="Initially blended?" value={isBlended} onChange={setIsBlended} />
      <ButtonWithDescription
        buttonText="View ISI Component"
        description="The ISI footer is initially blended when the page content is shorter than the visible screen height."
        onPress={() => navigate('StaticContent', { target })}
      />
    </>
  );
}

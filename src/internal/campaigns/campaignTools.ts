/** Which tools the sections for sponsored campaigns offer. */
export interface CampaignToolsConfiguration {
  sectionTitle: string;
  /** The backend's key of the campaign. */
  campaignName: string;
  /**
   * The week counts and the switches are all optional, and nothing here sets a default: an entry
   * that leaves one out carries undefined.
   */
  numOfWeeksInCycle?: number;
  /**
   * Independent of the cycle length and free to exceed it: the HER2 Low entry has 6 weeks in a
   * cycle and 8 before the survey.
   */
  numOfWeeksBeforePostSurvey?: number;
  includeResetEverything?: boolean;
  includeResetStatusCard?: boolean;
  includeResetLearnMoreCard?: boolean;
  includeResetOneButtonComplexCard?: boolean;
  includeResetPreSurveyCard?: boolean;
  includeResetPostSurveyCard?: boolean;
  includeTriggerStatusCardNewCycle?: boolean;
  includeTriggerPostSurvey?: boolean;
}

/**
 * Joins a campaign's tools with the buttons to its pages. The pages may be missing, as in the Care
 * Plan entry, or be several, as for biomarker testing, so a reader has to allow for both.
 */
interface CampaignSection extends CampaignToolsConfiguration {
  landingPages?: readonly LandingPage[];
}

/**
 * Has the two fields that NavToStaticContentButton requires, so an entry can be spread into that
 * button as its props.
 */
export interface LandingPage {
  buttonText: string;
  /** The content group that holds it. */
  target: string;
}

/**
 * Makes the entry of a campaign whose only switch is the reset of its learn-more card. The name
 * goes into both texts: "Bone Health" gives the title "Bone Health Campaign" and the button "Go to
 * Bone Health landing page". It takes no weeks or other switches, so a campaign that needs them is
 * written out in full.
 */
const learnMore = (name: string, campaignName: string, target: string): CampaignSection => ({
  sectionTitle: `${name} Campaign`,
  campaignName,
  includeResetLearnMoreCard: true,
  landingPages: [{ buttonText: `Go to ${name} landing page`, target }],
});

export const CAMPAIGNS_BEFORE_GENERIC_TRIALS: readonly CampaignSection[] = [
  {
    sectionTitle: 'HER2 Low Campaign',
    campaignName: 'her2LowCampaign',
    numOfWeeksInCycle: 6,
    numOfWeeksBeforePostSurvey: 8,
    includeResetEverything: true,
    includeResetStatusCard: true,
    includeResetPreSurveyCard: true,
    includeResetPostSurveyCard: true,
    includeTriggerStatusCardNewCycle: true,
    includeTriggerPostSurvey: true,
    landingPages: [{ buttonText: 'Go to HER2 Low landing page', target: 'her2Low-campaign-landing-page' }],
  },
  {
    sectionTitle: 'Biomarker Testing Campaign',
    campaignName: 'biomarkerTestingCampaign',
    numOfWeeksInCycle: 8,
    includeResetStatusCard: true,
    includeTriggerStatusCardNewCycle: true,
    landingPages: [
      { buttonText: 'Go to landing page for tested people', target: 'biomarker-testing-campaign-tested' },
      { buttonText: 'Go to landing page for untested people', target: 'biomarker-testing-campaign-untested' },
    ],
  },
  learnMore('Bone Health', 'boneHealthCampaign', 'bone-health-campaign-landing-page'),
  learnMore('Bone Health (Video)', 'boneHealthVideoCampaign', 'bone-health-video-campaign-landing-page'),
  learnMore('Heart Health', 'heartHealthCampaign', 'heart-health-campaign-landing-page'),
  learnMore('Caregiver Support', 'caregiverSupportCampaign', 'caregiver-support-campaign-landing-page'),
];

/**
 * Bare pages without a campaign key or switches. They don't fit CampaignSection, which requires a
 * title and a key, and so stand apart from the two campaign lists.
 */
export const GENERIC_TRIAL_PAGES: readonly LandingPage[] = [
  { buttonText: 'Connect medical record page', target: 'generic-clinical-trials-connect-medical-record' },
  { buttonText: 'Thank you page', target: 'generic-clinical-trials-thank-you' },
];

/**
 * Neither entry has landing pages or week counts; each just switches on one reset.
 */
export const CAMPAIGNS_AFTER_GENERIC_TRIALS: readonly CampaignSection[] = [
  {
    sectionTitle: 'Care Plan Campaign',
    campaignName: 'carePlanCampaign',
    includeResetOneButtonComplexCard: true,
  },
  {
    sectionTitle: 'Zudarav Pan-Tumor HER2 Campaign',
    campaignName: 'zudaravPanTumorHer2Campaign',
    includeResetStatusCard: true,
  },
];

/*
 * Builds a section of backend calls for one campaign, with a button for each tool its
 * configuration switches on. The calls go through two helpers: `reset` sends a DELETE, `trigger` a
 * POST that ends in a number of weeks. `InternalToolsButton` runs the call and shows the outcome,
 * and the wrapper at the end adds the same refetch to every button.
 */
import type { ReactNode } from 'react';

import { apiClient } from '#/base/api/apiClient';
import { pathOf } from '#/base/api/url';
import { refetchQueries } from '#/base/queries/queryClient';

import { InternalToolsButton } from '../InternalToolsButton';
import { InternalToolsSection } from '../InternalToolsSection';
import type { CampaignToolsConfiguration } from './campaignTools';
import { convertEditedDateResponseToMessage, type EditedDateResponse } from './convertEditedDateResponseToMessage';

/**
 * The `include` flags aren't named among the component's parameters but gathered in `includes`, so
 * a new flag does nothing until a button below asks for it.
 */
interface Props extends CampaignToolsConfiguration {
  /** Stand after the tools. */
  children?: ReactNode;
}

/** Makes the backend forget what the user has answered in one campaign, or when. */
export function CampaignSectionWithTools({
  sectionTitle,
  campaignName,
  numOfWeeksInCycle = 10,
  numOfWeeksBeforePostSurvey = 10,
  children,
  ...includes
}: Props) {
  // Further parts go after the campaign's name: `reset('resetSurveyCard', 'pre-campaign')` joins
  // `campaigns`, `resetSurveyCard`, the name and `pre-campaign`, in that order. The body stays
  // `unknown`, since the reset buttons don't read it and show the default success text.
  const reset = (what: string, ...rest: string[]) =>
    apiClient.delete<unknown>(pathOf('campaigns', what, campaignName, ...rest));
  // The weeks come last in the path, 10 unless the campaign sets its own number. Both buttons that
  // use this read the body for their message and supply a text for a step the user hasn't taken
  // yet.
  const trigger = (what: string, weeks: number) =>
    apiClient.post<EditedDateResponse>(pathOf('campaigns', what, campaignName, weeks));

  // The descriptions are built from the same week counts as the calls, so the text and the request
  // can't drift apart. A flag that is missing or false draws nothing.
  return (
    <InternalToolsSection sectionTitle={sectionTitle}>
      {includes.includeResetEverything && (
        <CampaignInternalToolsButton buttonText="Reset everything" onMutate={() => reset('resetCampaign')} />
      )}
      {includes.includeResetStatusCard && (
        <CampaignInternalToolsButton buttonText="Reset Y/N card" onMutate={() => reset('resetStatusCard')} />
      )}
      {includes.includeResetLearnMoreCard && (
        <CampaignInternalToolsButton buttonText="Reset Learn more card" onMutate={() => reset('resetLearnMoreCard')} />
      )}
      {includes.includeResetOneButtonComplexCard && (
        <CampaignInternalToolsButton
          buttonText="Reset one button complex card"
          onMutate={() => reset('resetOneButtonComplexCard')}
        />
      )}
      {includes.includeResetPreSurveyCard && (
        <CampaignInternalToolsButton
          buttonText="Reset pre-campaign survey card"
          description="Deletes survey response for pre-campaign survey."
          onMutate={() => reset('resetSurveyCard', 'pre-campaign')}
        />
      )}
      {includes.includeResetPostSurveyCard && (
        <CampaignInternalToolsButton
          buttonText="Reset post-campaign survey card"
          description="Deletes survey response for post-campaign survey."
          onMutate={() => reset('resetSurveyCard', 'post-campaign')}
        />
      )}
      {includes.includeTriggerStatusCardNewCycle && (
        <CampaignInternalToolsButton
          buttonText="Trigger Y/N card new cycle"
          description={`Edits the date you clicked the No button to be over ${numOfWeeksInCycle} weeks ago. This should trigger a new cycle.`}
          onMutate={() => trigger('triggerCycleForStatusCard', numOfWeeksInCycle)}
          onSuccessMessage={(body) => convertEditedDateResponseToMessage(body, 'The No button has not been clicked yet')}
        />
      )}
      {includes.includeTriggerPostSurvey && (
        <CampaignInternalToolsButton
          buttonText="Trigger post-campaign survey"
          description={`Edits the date you completed the pre-campaign survey to be over ${numOfWeeksBeforePostSurvey} weeks ago. This should trigger the post-campaign survey.`}
          onMutate={() => trigger('triggerPostCampaignSurvey', numOfWeeksBeforePostSurvey)}
          onSuccessMessage={(body) => convertEditedDateResponseToMessage(body, 'The survey has not been completed yet')}
        />
      )}
      {children}
    </InternalToolsSection>
  );
}

/**
 * Reads the props off the generic component itself, instantiated with `Body`, because their
 * interface isn't exported.
 */
type ButtonProps<Body> = Parameters<typeof InternalToolsButton<Body>>[0];

/** Home and Discover follow each change. */
function CampaignInternalToolsButton<Body>(props: Omit<ButtonProps<Body>, 'refetch'>) {
  // `refetch` is left out of the accepted props and set last, so a single button can't bring its
  // own.
  return <InternalToolsButton {...props} refetch={refetchCampaignCards} />;
}

/**
 * The refetches start together. `InternalToolsButton` doesn't wait for them, so the loading
 * overlay can go and the success text appear before the cards are up to date.
 */
function refetchCampaignCards() {
  // Each name is a query key of its own, `['home']` for one, not a part of one long key.
  const keys = ['featuredComponent', 'journeysSteps', 'home', 'resources'] as const;
  return Promise.all(keys.map((key) => refetchQueries([key])));
}

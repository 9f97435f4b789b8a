import { logAnalyticsEvent } from '#/analytics/events';
import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { useExecuteAction } from '#/navigation/actions/useExecuteAction';
import { BOTTOM_TAB_NAMES, BOTTOM_TABS } from '#/navigation/routeTables';
import { nullIfHidden, useNavigationStructure } from '#/navigation/structure/useNavigationStructure';

import { Tooltip } from './Tooltip';
import { useTooltipContext } from './tooltipContext';
import { useBlurEffect } from './useBlurEffect';

const TEST_ID = 'bottomTabBarTooltip';
const DEFAULT_LABEL = 'Resources';

/** Points at one of the bottom tabs. */
export function BottomTabBarTooltip() {
  const { tooltipOptions = {}, setVisibleTooltipKey } = useTooltipContext();
  const { executeAction } = useExecuteAction();
  const structure = useNavigationStructure();
  const shownLabels = BOTTOM_TAB_NAMES.filter((name) => nullIfHidden(structure, name, name)).map(
    (name) => BOTTOM_TABS[name].label,
  );
  const { text = 'Tap here to access more', bottomTabBarLabel = DEFAULT_LABEL, onClickAction, id } = tooltipOptions;
  const eventData = { test_id: TEST_ID, id };

  useBlurEffect(() => setVisibleTooltipKey());

  return (
    <Tooltip
      testID={TEST_ID}
      text={text}
      title={tooltipOptions.title}
      iconName={tooltipOptions.iconName}
      closeButtonVariant={tooltipOptions.closeButtonVariant}
      arrowLeftRatio={calculateTooltipArrowLeftRatio(bottomTabBarLabel, shownLabels)}
      onView={() => logAnalyticsEvent('BottomTabBar-Tooltip-View', eventData)}
      onClick={() => {
        logAnalyticsEvent('BottomTabBar-Tooltip-Click', eventData);
        if (isDataDrivenAction(onClickAction)) void executeAction(onClickAction);
      }}
    />
  );
}

/** The middle of a tab, as a share of the window's width. An unknown label counts as "Resources", the last tab. */
export function calculateTooltipArrowLeftRatio(label: string, shownLabels: readonly string[]): number {
  const count = Math.max(1, shownLabels.length);
  const position = shownLabels.includes(label) ? shownLabels.indexOf(label) : count - 1;
  return (2 * position + 1) / (2 * count);
}

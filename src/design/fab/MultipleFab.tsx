import { CommonActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { logEvent } from '#/analytics/events';
import { useAppDrawerStatus } from '#/navigation/appDrawerStatus';
import { useNavigationStructure } from '#/navigation/structure/useNavigationStructure';

import { useTooltipContext } from '../tooltip/tooltipContext';
import { FAB_MENU_ITEMS, type FabMenuItem } from './fabMenuItems';
import { SpeedDial } from './SpeedDial';
import { useFabFocus } from './useFabFocus';

/** The floating menu of Home. It belongs to the visit: coming back finds it closed. */
export function MultipleFab({ hideFAB = false }: { hideFAB?: boolean }) {
  const structure = useNavigationStructure();
  const { visibleTooltipKey } = useTooltipContext();
  const { isOpen: isDrawerOpen } = useAppDrawerStatus();
  const openItem = useOpenItem();
  const [isOpen, setIsOpen] = useState(false);
  const isInFront = useFabFocus();
  if (isOpen && !isInFront) setIsOpen(false);

  const items = FAB_MENU_ITEMS.filter(({ routeName }) => !structure?.[routeName]?.hide);
  if (hideFAB || items.length === 0 || visibleTooltipKey === 'bottomTabBarTooltip') return null;

  function change(isWanted: boolean) {
    if (isDrawerOpen) return;
    if (isWanted) logEvent('FloatingActionButton-Main-Click');
    setIsOpen(isWanted);
  }

  return <SpeedDial isShown={isInFront} items={items} isOpen={isOpen} onChange={change} onChoose={openItem} />;
}

function useOpenItem() {
  const navigation = useNavigation();

  return ({ routeName, routeParams, buttonName, testID, legacyEvent }: FabMenuItem) => {
    if (legacyEvent) logEvent(legacyEvent);
    logEvent('FloatingActionButton-Menu-Click', { buttonName, testID });
    navigation.dispatch(CommonActions.navigate(routeName, routeParams));
  };
}

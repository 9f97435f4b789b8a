import type { RouteName, RouteParams } from '#/navigation/routeTypes';

import type { MaterialCommunityIconName } from '../icons/fonts';

export interface FabMenuItem {
  icon: MaterialCommunityIconName;
  label: string;
  routeName: RouteName;
  routeParams?: RouteParams;
  testID: string;
  /** Names the entry to analytics. */
  buttonName: string;
  /** An event of earlier versions that is still evaluated. */
  legacyEvent?: string;
}

/** What the floating menu of Home offers. */
export const FAB_MENU_ITEMS: readonly FabMenuItem[] = [
  {
    icon: 'emoticon-happy-outline',
    label: 'Log a Feeling',
    routeName: 'LogAFeeling',
    testID: 'FAB-Option-HowAreYouFeeling',
    buttonName: 'Add Feeling',
  },
  {
    icon: 'heart-outline',
    label: 'Log a Symptom',
    routeName: 'SymptomsModal',
    testID: 'FAB-Option-SymptomsModal',
    buttonName: 'Add Symptom',
  },
  {
    icon: 'hospital-box-outline',
    label: 'Add a Medication',
    routeName: 'AddMedication',
    testID: 'FAB-Option-AddMedication',
    buttonName: 'Add Medication',
  },
  {
    icon: 'pencil-outline',
    label: 'Add a Journal Entry',
    routeName: 'ProfileEditNote',
    routeParams: { noteType: 'ACCOUNT', timelineSection: true, isAddingNewNote: true },
    testID: 'FAB-Option-ProfileEditNote',
    buttonName: 'Add a Journal Entry',
  },
  {
    icon: 'help-circle-outline',
    label: 'Ask Zorvane',
    routeName: 'Feedback',
    testID: 'FAB-Option-AskZorvane',
    buttonName: 'Ask Zorvane',
    legacyEvent: 'AskZorvane-FloatingActionButton-Click',
  },
];

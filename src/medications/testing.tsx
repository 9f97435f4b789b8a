import { CommonActions, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { Text } from 'react-native';

import { returnToOpenRoute } from '#/app/screens/rootRouter';
import { AppContexts } from '#/design/testing';
import { GlobalToast } from '#/design/toast/GlobalToast';
import { navigationService } from '#/navigation/navigationService';
import type { RouteParams } from '#/navigation/routeTypes';

import { MedicationDetailsSummary } from './overview/MedicationDetailsSummary';
import { MedicationsDetail } from './detail/MedicationsDetail';
import { MedicationsSkip } from './doses/MedicationsSkip';
import { TakeMedication } from './doses/TakeMedication';
import { MedicationDosage } from './flow/MedicationDosage';
import { MedicationDuration } from './flow/MedicationDuration';
import { MedicationFlowContextProvider } from './flow/medicationFlowContext';
import { MedicationFoodInstruction } from './flow/MedicationFoodInstruction';
import { MedicationNotes } from './flow/MedicationNotes';
import { MedicationReminders } from './flow/MedicationReminders';
import { MedicationSchedule } from './flow/MedicationSchedule';
import { MedicationScheduleInfo } from './flow/MedicationScheduleInfo';
import { MedicationsInfo } from './info/MedicationsInfo';
import { MedicationsArchive } from './past/MedicationsArchive';
import { MedicationsArchived } from './past/MedicationsArchived';
import { AddMedication } from './search/AddMedication';
import { MedicationSummary } from './summary/MedicationSummary';
import { TreatmentSummary } from './summary/TreatmentSummary';
import { Medications } from './tracker/Medications';

const SCREENS = {
  Medications,
  MedicationArchived: MedicationsArchived,
  ArchiveMedication: MedicationsArchive,
  TakeMedication,
  SkipMedication: MedicationsSkip,
  AddMedication,
  AddMedicationInfo: MedicationsInfo,
  MedicationInfo: MedicationsInfo,
  MedicationDosage,
  MedicationFoodInstruction,
  MedicationSchedule,
  MedicationScheduleInfo,
  MedicationReminders,
  MedicationNotes,
  MedicationDuration,
  MedicationSummary,
  TreatmentSummary,
  MedicationDetail: MedicationsDetail,
  MedicationDetailsSummary,
};

const Stack = createNativeStackNavigator();

/** Opens one of the pages about medications; all others of them can be gone to. */
export function openMedicationPage(name: keyof typeof SCREENS, params?: RouteParams): void {
  const names = ['SymptomsModal', 'BottomTabNavigator', 'LongitudinalJourneyQuestionPage'];
  const places = names.map((place) => [place, () => <Text>{place}</Text>] as const);
  render(
    <AppContexts>
      <MedicationFlowContextProvider>
        <NavigationContainer ref={navigationService.navigationRef} onReady={() => navigationService.onReady()}>
          <GlobalToast />
          <Stack.Navigator screenOptions={{ headerShown: false }} UNSTABLE_router={returnToOpenRoute}>
            {[...Object.entries(SCREENS), ...places].map(([route, component]) => (
              <Stack.Screen key={route} name={route} component={component} />
            ))}
          </Stack.Navigator>
        </NavigationContainer>
      </MedicationFlowContextProvider>
    </AppContexts>,
  );
  act(() => navigationService.navigationRef.dispatch(CommonActions.reset({ routes: [{ name, params }] })));
}

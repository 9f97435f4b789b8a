import { createNativeStackNavigator } from '@react-navigation/native-stack';

import { lazyScreen } from './lazyScreen';
import { TOP_TAB_SCREENS } from './routes';

const Stack = createNativeStackNavigator();

/** The community tab. What opens from its list lies above the tabs. */
export function ActivityFeedsNavigator() {
  return (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="ActivityFeedsList" component={lazyScreen(TOP_TAB_SCREENS.ActivityFeedsList.load)} />
    </Stack.Navigator>
  );
}

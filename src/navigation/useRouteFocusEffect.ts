import { type RouteProp, useFocusEffect, useRoute } from '@react-navigation/native';

import { useSetFocusedRoute } from './focusedRoute';
import type { RouteName } from './routeTypes';

/** Reports the calling screen as the focused route each time it gains focus. Page shells do it for their screens. */
export function useRouteFocusEffect(): void {
  const { name } = useRoute<RouteProp<Record<RouteName, object | undefined>>>();
  const setFocusedRoute = useSetFocusedRoute();
  useFocusEffect(() => setFocusedRoute(name));
}

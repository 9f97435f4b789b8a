import { useNavigation } from '@react-navigation/native';

import type { RouteParams } from '#/navigation/routeTypes';

/** Opens the document that helps with a symptom. */
export function useOpenSymptomContent() {
  const { navigate } = useNavigation();
  return (target: string, params: RouteParams = {}) =>
    navigate('StaticContent', { target, analyticsPageName: contentPageName(target), ...params });
}

/** How events name the page of a document: "hot-flashes" is "Content-HotFlashes". */
function contentPageName(key: string): string {
  const words = key.split('-').map((word) => word.charAt(0).toUpperCase() + word.slice(1));
  return `Content-${words.join('')}`;
}

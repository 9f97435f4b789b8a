import { CommonActions, type NavigationState } from '@react-navigation/native';

type Page = NavigationState['routes'][number];

/** Takes pages out of the stack, wherever they lie. The last one that is left stays. */
export const withoutPages = (isOver: (page: Page) => boolean) => (state: NavigationState) => {
  const open = state.routes.filter((page) => !isOver(page));
  const routes = open.length > 0 ? open : state.routes;
  return CommonActions.reset({ ...state, routes, index: routes.length - 1 });
};

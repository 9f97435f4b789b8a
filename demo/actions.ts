import { record, text, type Check } from './input';

/** App actions as the app carries them out when a card or a button is pressed. */
export interface AppAction {
  type: string;
  payload?: Record<string, unknown>;
  requiresVersionGt?: string;
}

export const isAppAction: Check<AppAction | AppAction[]> = (value): value is AppAction | AppAction[] =>
  Array.isArray(value) ? value.every(isAppAction) : record(value) && text(value.type);

export const navigate = (routeName: string, params?: Record<string, unknown>): AppAction => ({
  type: 'navigate',
  payload: { routeName, params },
});

export const navigatePush = (routeName: string, params?: Record<string, unknown>): AppAction => ({
  type: 'navigatePush',
  payload: { routeName, params },
});

export const openArticle = (target: string): AppAction => navigatePush('StaticContent', { target });

export const openWebPage = (uri: string, params?: Record<string, unknown>): AppAction =>
  navigatePush('GenericWebView', { uri, ...params });

export const logClick = (eventName: string, eventData: Record<string, unknown> = {}): AppAction => ({
  type: 'analyticsEvent',
  payload: { eventName, eventData },
});

export const toast = (message: string): AppAction => ({ type: 'toast', payload: { message, duration: 4000 } });

import {
  isLegacyV4Action,
  type DataDrivenAction,
  type DataDrivenSingleAction,
} from '#/navigation/actions/dataDrivenAction';

/** What a page adds to the events of everything on it, such as the ad that led there. */
export type AdditionalEventData = Record<string, unknown>;

/** The action as the page wants it: its own events, and the page that it opens, know the data too. */
export function mergeAdditionalEventDataIntoAction(
  action: DataDrivenAction,
  additionalEventData?: AdditionalEventData,
): DataDrivenAction {
  if (!additionalEventData) return action;
  return Array.isArray(action)
    ? action.map((single) => withEventData(single, additionalEventData))
    : withEventData(action, additionalEventData);
}

function withEventData(action: DataDrivenSingleAction, data: AdditionalEventData): DataDrivenSingleAction {
  if (action.type === 'analyticsEvent' && action.payload) {
    return { ...action, payload: { ...action.payload, eventData: { ...action.payload.eventData, ...data } } };
  }
  if (action.type === 'navigate' && isLegacyV4Action(action.payload)) {
    return { ...action, payload: { ...action.payload, params: { ...action.payload.params, ...data } } };
  }
  return action;
}

import type { DataDrivenSingleAction } from '#/navigation/actions/dataDrivenAction';

export const PERSONALIZATION_NAVIGATION_ACTION: DataDrivenSingleAction<'navigate'> = {
  type: 'navigate',
  payload: { routeName: 'PersonalizationCenter' },
};

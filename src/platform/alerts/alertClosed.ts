import { createListeners } from '../listeners';

/** Tells that an alert has left the screen: a second quick tap on its button would now press what lies below. */
export const alertClosed = createListeners();

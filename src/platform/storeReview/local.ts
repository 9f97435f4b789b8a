import { showAlert } from '../alerts';
import type { AskForRating } from './types';

export const askForLocalRating: AskForRating = async () =>
  showAlert({ title: 'Rate Zorvane', message: 'On a phone, the app store asks for your rating here.' });

import { localPermissions } from '../permissions/local';
import type { GetPosition } from './types';

/** In Portland, Oregon, like the sample clinics, so that distances mean something. */
const SAMPLE_POSITION = { latitude: 45.52, longitude: -122.68 };

export const getLocalPosition: GetPosition = async () => {
  const answers = await Promise.all([localPermissions.check('location'), localPermissions.check('fineLocation')]);
  if (!answers.includes('granted')) throw new Error('The position may not be read.');
  return SAMPLE_POSITION;
};

/*
 * Reads the feed from the route's params and opens the post composer on it.
 */
import { useAppRoute } from '#/navigation/useAppRoute';

import { readPostParams } from '../postParams';
import { FullScreenInput } from './FullScreenInput';

export function FullScreenActivityInput() {
  return <FullScreenInput feedId={readPostParams(useAppRoute().params).feedId} />;
}

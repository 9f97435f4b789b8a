import { getQueryData, prefetchQuery } from '#/base/queries/queryClient';
import { PERSISTED_QUERY_KEYS } from '#/base/queries/queryKeys';
import { HOME_SECTIONS } from './homeSections';
import { getAnswer, type CachedAnswer } from './useSectionQuery';

import { readHomeOrder } from './useHomeComponentOrder';

/** Asks for those sections of the last Home that the device never keeps a copy of, so that they come with the page itself. */
export async function prefetchHome(): Promise<void> {
  const wanted = readHomeOrder(getQueryData<CachedAnswer>(['home'])?.data).map(({ type }) => type);
  const sections = Object.entries(HOME_SECTIONS).filter(
    ([type, { queryKey }]) => wanted.includes(type) && !PERSISTED_QUERY_KEYS.includes(queryKey),
  );
  await Promise.all(
    sections.map(([, { queryKey, path }]) => prefetchQuery([queryKey], () => getAnswer(path), { staleTime: Infinity })),
  );
}

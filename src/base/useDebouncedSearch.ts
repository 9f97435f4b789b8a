/*
 * Runs a query for the debounced text rather than for each keystroke. The typed text goes through
 * `useDebounce`, the settled text becomes part of the query key, and the flags of both steps are
 * merged into one loading state.
 */
import type { AppQueryKey, AppQueryKeys } from '#/base/queries/queryKeys';
import { useQuery } from '#/base/queries/useQuery';
import { useDebounce } from '#/base/useDebounce';

const DEFAULT_DELAY_MS = 5000;

interface DebouncedSearch<Result> {
  searchQuery: string;
  debounceDelay?: number;
  queryKey: AppQueryKey | AppQueryKeys;
  /** The signal tells that nobody waits for this text any more. */
  search: (text: string, context: { signal: AbortSignal }) => Promise<Result[] | null>;
  allowEmptySearch?: boolean;
}

/** Searches for what was typed once typing pauses. */
export function useDebouncedSearch<Result>({
  searchQuery,
  debounceDelay = DEFAULT_DELAY_MS,
  queryKey,
  search,
  allowEmptySearch = false,
}: DebouncedSearch<Result>) {
  const { debounced: debouncedQuery, isDebouncing, forceUpdate } = useDebounce(searchQuery, debounceDelay);
  const [name, ...params] = typeof queryKey === 'string' ? [queryKey] : queryKey;

  // The text is the last part of the key, so each text has its own cache entry. An empty text
  // gives null without a search, unless that is allowed.
  const { data, isFetching, error, refetch } = useQuery(
    [name, ...params, debouncedQuery],
    (context) => (debouncedQuery || allowEmptySearch ? search(debouncedQuery, context) : null),
    { keepPreviousData: true },
  );

  const isLoading = isFetching || isDebouncing;
  return {
    results: searchQuery && Array.isArray(data) ? data : [],
    isLoading,
    isFetching,
    isDebouncing,
    searchResultsFetched: !isLoading && searchQuery !== '',
    error,
    // Skips the delay. Setting the same text again would change no state and start no query, hence
    // the refetch.
    forceUpdateQuery: (text: string) => {
      if (text === debouncedQuery) void refetch();
      else forceUpdate(text);
    },
    debouncedQuery,
  };
}

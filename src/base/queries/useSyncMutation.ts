import { useMutation, type UseMutationOptions, type UseMutationResult } from '@tanstack/react-query';
import { useRef } from 'react';

/** A mutation whose `mutate` ignores calls while one runs, so that a second tap submits nothing. */
export function useSyncMutation<Data = unknown, Variables = void, Context = unknown>(
  mutationFn: (variables: Variables) => Promise<Data>,
  options: Omit<UseMutationOptions<Data, Error, Variables, Context>, 'mutationFn'> = {},
): UseMutationResult<Data, Error, Variables, Context> {
  const mutation = useMutation({ ...options, mutationFn });
  // Two taps can come before the screen has been drawn again.
  const isRunning = useRef(false);

  const mutate: typeof mutation.mutate = (...call) => {
    if (isRunning.current || mutation.isPending) return;
    isRunning.current = true;
    const end = () => {
      isRunning.current = false;
    };
    mutation.mutateAsync(...call).then(end, end);
  };
  return { ...mutation, mutate };
}

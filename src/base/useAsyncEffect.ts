import { useEffect, type DependencyList } from 'react';

type Effect<Result> = (isCurrent: () => boolean) => Promise<Result>;
type Cleanup<Result> = (result: Result | undefined) => void;

/**
 * An effect that may wait. It is told whether it is still current; its cleanup gets its result, when there is one yet.
 */
export function useAsyncEffect<Result>(effect: Effect<Result>, dependencies?: DependencyList): void;
export function useAsyncEffect<Result>(
  effect: Effect<Result>,
  cleanup: Cleanup<Result> | undefined,
  dependencies?: DependencyList,
): void;
export function useAsyncEffect<Result>(
  effect: Effect<Result>,
  cleanupOrDependencies?: Cleanup<Result> | DependencyList,
  dependencies?: DependencyList,
): void {
  const cleanup = typeof cleanupOrDependencies === 'function' ? cleanupOrDependencies : undefined;

  useEffect(
    () => {
      let current = true;
      let result: Result | undefined;
      void effect(() => current).then((value) => {
        result = value;
      });
      return () => {
        current = false;
        cleanup?.(result);
      };
    },
    // The caller names what the effect depends on.
    // eslint-disable-next-line react-hooks/exhaustive-deps
    typeof cleanupOrDependencies === 'function' ? dependencies : (cleanupOrDependencies ?? dependencies),
  );
}

import { createContext, useContext, useEffect, useLayoutEffect, useRef, type RefObject } from 'react';
import { Platform, StyleSheet, View, type ViewProps } from 'react-native';

const Context = createContext(true);

/** Whether nothing lies over the part of the app that the caller stands in. */
export const useIsInFront = () => useContext(Context);

const OUT_OF_REACH: ViewProps = Platform.select<object>({
  web: { inert: true },
  default: { importantForAccessibility: 'no-hide-descendants' },
});

/** A part of the app that nobody reaches while something else is in front: no screen reader, no keyboard, no back key. */
export function InFront({ isInFront, style, ...view }: ViewProps & { isInFront: boolean }) {
  const isAllInFront = useIsInFront() && isInFront;
  const ref = useRef<View>(null);
  useFocusInside(ref, isInFront);
  return (
    <Context value={isAllInFront}>
      <View
        {...view}
        {...(isInFront ? undefined : OUT_OF_REACH)}
        ref={ref}
        tabIndex={-1}
        // Else Android takes the view out of the tree, and what stands in it moves.
        collapsable={false}
        style={[styles.withoutFrame, style]}
      />
    </Context>
  );
}

/**
 * In browsers, a focus that has been left behind comes along to the beginning of what is new in front, and back to where it
 * was. Who has pressed a tab stays on it.
 */
function useFocusInside(ref: RefObject<View | null>, isInFront: boolean): void {
  /** Null where the focus was elsewhere, undefined before there was anything to come back to. */
  const last = useRef<HTMLElement | null>(undefined);

  useLayoutEffect(() => {
    const part = elementOf(ref.current);
    if (!isInFront || !part) return undefined;
    return () => {
      const focused = elementOf(document.activeElement);
      last.current = focused && part.contains(focused) ? focused : null;
    };
  }, [ref, isInFront]);

  useEffect(() => {
    const part = elementOf(ref.current);
    if (!isInFront || !part || last.current === null) return;
    for (const target of [last.current, part]) {
      if (isFocusLeftBehind(part)) target?.focus({ preventScroll: true });
    }
  }, [ref, isInFront]);
}

/** Nowhere, out of reach, or around the part. */
function isFocusLeftBehind(part: HTMLElement): boolean {
  const { activeElement } = document;
  return !activeElement || activeElement.contains(part) || activeElement.closest('[inert]') !== null;
}

/** Phones know the class, but have no page with a focus. Their screen readers find their way themselves. */
function elementOf(view: unknown): HTMLElement | undefined {
  return typeof document !== 'undefined' && view instanceof HTMLElement ? view : undefined;
}

// Browsers would frame what has the focus.
const styles = StyleSheet.create({ withoutFrame: { outlineStyle: 'solid', outlineWidth: 0 } });

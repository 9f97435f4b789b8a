import { createContext, useContext, useEffect, useLayoutEffect, useRef, type RefObject } from 'react';
import { Platform, StyleSheet, View, type ViewProps } from 'react-native';

const Context = createContext(true);

/** Whether nothing lies over the part of the app that the caller stands in. */
export const useIsInFront = () => useContext(Context);

const OUT_OF_REACH: ViewProps = Platform.select<object>({
  web: { inert: true },
  default: { importantForAccessibility: 'no-hide-descendants' },
});

/** Lets the focus be told apart that stands on what floats. */
const FLOATING: ViewProps = Platform.select<object>({ web: { dataSet: { floating: true } }, default: {} });

interface Props extends ViewProps {
  isInFront: boolean;
  /** It goes with the page below it, whose successor gets its focus. It takes none but its own when it is back. */
  isFloating?: boolean;
}

/** A part of the app that nobody reaches while something else is in front: no screen reader, no keyboard, no back key. */
export function InFront({ isInFront, isFloating = false, style, ...view }: Props) {
  const isAllInFront = useIsInFront() && isInFront;
  const ref = useRef<View>(null);
  useFocusInside(ref, isInFront, isFloating);
  return (
    <Context value={isAllInFront}>
      <View
        {...view}
        {...(isInFront ? undefined : OUT_OF_REACH)}
        {...(isFloating ? FLOATING : undefined)}
        ref={ref}
        tabIndex={-1}
        // Else Android takes the view out of the tree, and what stands in it moves.
        collapsable={false}
        style={[styles.withoutFrame, style]}
      />
    </Context>
  );
}

/** What had the focus until something in front took it: what floats hears only afterwards that its page has gone. */
let leftBehind: Element | null = null;

/** The page that has come to the front last. What lay over it then may have kept the focus. */
let newest: HTMLElement | undefined;

/**
 * In browsers, a focus that has been left behind comes along to the beginning of what is new in front, and back to where it
 * was. Who has pressed a tab stays on it.
 */
function useFocusInside(ref: RefObject<View | null>, isInFront: boolean, isFloating: boolean): void {
  /** Null where the focus was elsewhere, undefined before there was anything to come back to. */
  const last = useRef<HTMLElement | null | undefined>(isFloating ? null : undefined);

  useLayoutEffect(() => {
    const part = elementOf(ref.current);
    if (!isInFront || !part) return undefined;
    return () => {
      last.current = [document.activeElement, leftBehind].map(elementOf).find((one) => one && part.contains(one)) ?? null;
    };
  }, [ref, isInFront]);

  useEffect(() => {
    const part = elementOf(ref.current);
    if (!isInFront || !part) return;
    const targets = [last.current, newest, part].filter((one) => one && part.contains(one));
    if (!isFloating) newest = part;
    if (last.current === null) return;
    for (const target of targets) {
      if (!isFocusLeftBehind(part)) return;
      leftBehind = document.activeElement;
      target?.focus({ preventScroll: true });
    }
  }, [ref, isInFront, isFloating]);
}

/** Nowhere, out of reach, around the part, or on what floated over the page before. */
function isFocusLeftBehind(part: HTMLElement): boolean {
  const { activeElement } = document;
  if (!activeElement || activeElement.contains(part)) return true;
  return !part.contains(activeElement) && activeElement.closest('[inert], [data-floating]') !== null;
}

/** Phones know the class, but have no page with a focus. Their screen readers find their way themselves. */
function elementOf(view: unknown): HTMLElement | undefined {
  return typeof document !== 'undefined' && view instanceof HTMLElement ? view : undefined;
}

// Browsers would frame what has the focus.
const styles = StyleSheet.create({ withoutFrame: { outlineStyle: 'solid', outlineWidth: 0 } });

import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { ElementBoundary } from './ElementBoundary';
import { ELEMENT_KINDS } from './elementKinds';
import type { InterfaceElement } from './interfaceElement';
import { useLocalVisibility } from './useLocalVisibility';

/** What the list around an element tells about its place. */
export interface ElementPlace {
  isFirst?: boolean;
  isLast?: boolean;
  /** The next element is the row that closes the group. */
  isBeforeBookend?: boolean;
  isInCluster?: boolean;
  inCarousel?: boolean;
  /** Further layout for step cards. */
  customStyles?: StyleProp<ViewStyle>;
  testID?: string;
}

interface Props extends ElementPlace {
  element: InterfaceElement;
}

/**
 * Draws one element by its kind. A kind that this version doesn't know draws nothing, and so does a broken element.
 * Each property is named, not spread: so the drawing is kept while they stay the same, however often the list is drawn.
 */
export function BaseInterfaceComponent({
  element,
  isFirst,
  isLast,
  isBeforeBookend,
  isInCluster,
  inCarousel,
  customStyles,
  testID,
}: Props) {
  if (!ELEMENT_KINDS.has(element.type)) return null;
  const drawing = (
    <ElementBoundary element={element}>
      <DrawnElement
        element={element}
        isFirst={isFirst}
        isLast={isLast}
        isBeforeBookend={isBeforeBookend}
        isInCluster={isInCluster}
        inCarousel={inCarousel}
        customStyles={customStyles}
        testID={testID}
      />
    </ElementBoundary>
  );
  return element.localVisibility ? <IfVisible rule={element.localVisibility}>{drawing}</IfVisible> : drawing;
}

function DrawnElement({ element, ...place }: Props) {
  return ELEMENT_KINDS.get(element.type)?.(element, place);
}

/** Only elements with a rule ask the phone. */
function IfVisible({ rule, children }: { rule: unknown; children: ReactNode }) {
  return useLocalVisibility(rule) ? children : null;
}

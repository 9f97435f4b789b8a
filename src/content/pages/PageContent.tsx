import { BaseInterfaceComponent } from '../elements/BaseInterfaceComponent';
import { getKeyWithFallback } from '../elements/getKeyWithFallback';
import type { InterfaceElement } from '../elements/interfaceElement';
import { makeTestID } from '../home/sectionFrame';

interface Props {
  content: readonly InterfaceElement[];
  /** False when something stands before the first element, or after the last. */
  isStart?: boolean;
  isEnd?: boolean;
  isBeforeBookend?: boolean;
  isInCluster?: boolean;
  /** Begins the testID of each element; its kind ends it. */
  testIDPrefix?: string;
}

/** Draws all its elements; what stands around it scrolls. */
export function PageContent({ content, isStart = true, isEnd = true, isBeforeBookend = false, ...props }: Props) {
  const last = content.length - 1;
  return content.map((element, index) => (
    <BaseInterfaceComponent
      key={getKeyWithFallback(element, index)}
      element={element}
      isFirst={isStart && index === 0}
      isLast={isEnd && index === last}
      isBeforeBookend={isBeforeBookend && index === last}
      isInCluster={props.isInCluster}
      testID={makeTestID(props.testIDPrefix, element.type)}
    />
  ));
}

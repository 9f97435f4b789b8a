import { Component, type ReactNode } from 'react';

import { trackError } from '#/analytics/errors';

import type { InterfaceElement } from './interfaceElement';

interface Props {
  element: InterfaceElement;
  children: ReactNode;
}

interface State {
  element?: InterfaceElement;
  hasFailed: boolean;
}

/** Lists draw an element anew each time it scrolls into sight. */
const reported = new WeakSet<InterfaceElement>();

/** Leaves out an element that can't be drawn, until its sender has changed it. */
export class ElementBoundary extends Component<Props, State> {
  override state: State = { hasFailed: false };

  static getDerivedStateFromProps({ element }: Props, state: State): State | null {
    return element === state.element ? null : { element, hasFailed: false };
  }

  static getDerivedStateFromError(): Partial<State> {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown) {
    const { element } = this.props;
    if (reported.has(element)) return;
    reported.add(element);
    trackError(error, { type: element.type, key: element.key });
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}

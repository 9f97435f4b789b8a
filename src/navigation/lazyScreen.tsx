import { Component, type ComponentType, lazy, Suspense, useEffect, useState } from 'react';

import { trackError } from '#/analytics/errors';
import { DefaultError } from '#/design/feedback/DefaultError';
import { DefaultLoading } from '#/design/feedback/LoadingPage';

type LoadScreen = () => Promise<ComponentType>;

/** A spinner that comes up sooner only flickers. */
const SPINNER_DELAY = 300;

const screens = new Map<LoadScreen, ComponentType>();

/** A screen whose code loads when it is first opened. The same function always gives the same component. */
export function lazyScreen(load: LoadScreen): ComponentType {
  const known = screens.get(load);
  if (known) return known;
  const screen = createLazyScreen(load);
  screens.set(load, screen);
  return screen;
}

function createLazyScreen(load: LoadScreen): ComponentType {
  const createContent = () => lazy(async () => ({ default: await load() }));
  let current = createContent();

  /** Keeps a screen that can't be loaded or drawn from taking the others down. */
  return class LazyScreen extends Component<object, { Content: ComponentType; hasFailed: boolean }> {
    override state = { Content: current, hasFailed: false };

    static getDerivedStateFromError() {
      return { hasFailed: true };
    }

    override componentDidCatch(error: Error) {
      trackError(error);
    }

    retry = () => {
      current = createContent();
      this.setState({ Content: current, hasFailed: false });
    };

    override render() {
      const { Content, hasFailed } = this.state;
      if (hasFailed) return <DefaultError retry={this.retry} message="Sorry, this page could not be opened" />;
      return (
        <Suspense fallback={<CalmLoading />}>
          <Content />
        </Suspense>
      );
    }
  };
}

function CalmLoading() {
  const [isSlow, setIsSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsSlow(true), SPINNER_DELAY);
    return () => clearTimeout(timer);
  }, []);
  return isSlow && <DefaultLoading />;
}

import { Component, type ComponentType, lazy, Suspense } from 'react';

import { trackError } from '#/analytics/errors';
import { Delayed } from '#/design/feedback/Delayed';
import { DefaultLoading } from '#/design/feedback/LoadingPage';

import { BrokenScreen } from './BrokenScreen';

type LoadScreen = () => Promise<ComponentType>;

const screens = new Map<LoadScreen, ComponentType>();
const preloaded = new Map<LoadScreen, ComponentType>();

/** Loads a screen's code ahead: it is then drawn at once when it opens. One that fails to load says so itself. */
export async function preloadScreen(load: LoadScreen): Promise<void> {
  const content = await load().catch(() => undefined);
  if (content) preloaded.set(load, content);
}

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
    override state = { Content: preloaded.get(load) ?? current, hasFailed: false };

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
      if (hasFailed) return <BrokenScreen retry={this.retry} />;
      return (
        <Suspense fallback={<CalmLoading />}>
          <Content />
        </Suspense>
      );
    }
  };
}

function CalmLoading() {
  return (
    <Delayed milliseconds={300}>
      <DefaultLoading />
    </Delayed>
  );
}

/**
 * A screen for the phone's own renderer, which asks each view on a touch's way who takes it. Only the drawing itself is
 * replaced. To be imported before everything that may load the renderer.
 */
import { act, type ReactElement } from 'react';

interface DrawnView {
  props: { testID?: string };
  /** By which React knows it. */
  handle: object;
  children: DrawnView[];
}

let drawn: DrawnView[] = [];
let send: (handle: object | undefined, event: string, details: object) => void;

Object.assign(Reflect.get(globalThis, 'nativeFabricUIManager'), {
  createNode: (_tag: number, _kind: string, _root: number, props: object, handle: object) => ({ props, handle, children: [] }),
  cloneNodeWithNewChildren: (view: DrawnView, children = []) => ({ ...view, children }),
  cloneNodeWithNewProps: (view: DrawnView, props: object) => ({ ...view, props: { ...view.props, ...props } }),
  cloneNodeWithNewChildrenAndProps: (view: DrawnView, children: DrawnView[], props: object) => ({
    ...view,
    children,
    props: { ...view.props, ...props },
  }),
  createChildSet: () => [],
  appendChild: (view: DrawnView, child: DrawnView) => view.children.push(child),
  appendChildToSet: (views: DrawnView[], view: DrawnView) => views.push(view),
  completeRoot: (_root: number, views: DrawnView[]) => (drawn = views),
  registerEventHandler: (handler: typeof send) => (send = handler),
  setIsJSResponder() {},
});

// The phone has the classes of a browser's page, but no page.
jest.requireActual('react-native/src/private/setup/setUpDOM').default();

interface Renderer {
  default: { render(element: ReactElement, root: number, whenDrawn: undefined, isConcurrent: boolean): void };
}

export async function draw(content: ReactElement) {
  const { default: renderer } = jest.requireActual<Renderer>('react-native/Libraries/Renderer/shims/ReactFabric');
  await act(async () => renderer.render(content, 1, undefined, true));
}

function find(testID: string, views = drawn): DrawnView | undefined {
  return views.find(({ props }) => props.testID === testID) ?? views.map(({ children }) => find(testID, children)).find(Boolean);
}

let timestamp = 0;
jest.spyOn(performance, 'now').mockImplementation(() => timestamp);

/** A finger on this very view, the innermost under it, so many milliseconds after the last one. */
export async function touch(testID: string, pause: number, ending = 'topTouchEnd') {
  timestamp += pause;
  const view = find(testID);
  expect(view).toBeDefined();
  const finger = { identifier: 0, pageX: 100, pageY: 200, timestamp };
  await act(async () => {
    send(view?.handle, 'topTouchStart', { ...finger, changedTouches: [finger], touches: [finger] });
    send(view?.handle, ending, { ...finger, changedTouches: [finger], touches: [] });
  });
}

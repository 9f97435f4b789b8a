import { BlendPanel, type PanelMeasures } from './blendPanel';

const LONG: PanelMeasures = { screen: 600, titleBar: 40, page: 1500, share: 0.33, isInitiallyCollapsed: false };
/** Where the page's own content ends above the title bar. */
const END = 1500 - 560;

beforeEach(() => jest.useFakeTimers());

/** The panel's states while the page is measured, then scrolled to the offsets, one after the other. */
function follow(changes: Partial<PanelMeasures>, ...offsets: number[]) {
  const changesOfBlend: boolean[] = [];
  const measures = { ...LONG, ...changes };
  const panel = new BlendPanel({ ...measures, titleBar: 0, page: 0 }, (isBlended) => changesOfBlend.push(isBlended));
  const states = [panel.state.get()];
  const note = () => {
    jest.advanceTimersByTime(2000);
    states.push(panel.state.get());
  };
  panel.measure(measures);
  note();
  for (const offset of offsets) {
    panel.scrollPageTo(offset);
    note();
  }
  return { panel, states, changesOfBlend, note };
}

test.each([
  {
    page: 'a long page',
    changes: {},
    offsets: [1, 500, 0, END, 0],
    states: ['expanded', 'expanded', 'collapsed', 'collapsed', 'expanded', 'hidden', 'expanded'],
    blends: [true, false],
  },
  { page: 'a long page, up again from its end', changes: {}, offsets: [END, END - 50], states: ['expanded', 'expanded', 'hidden', 'collapsed'], blends: [true, false] },
  { page: 'a page that fits', changes: { page: 560 }, offsets: [0, 30, 0], states: ['expanded', 'hidden', 'hidden', 'hidden', 'hidden'], blends: [true] },
  { page: 'a panel that begins collapsed', changes: { isInitiallyCollapsed: true }, offsets: [10, 0], states: ['expanded', 'collapsed', 'collapsed', 'expanded'], blends: [] },
  { page: 'a panel over the whole screen', changes: { share: 1 }, offsets: [], states: ['fullScreen', 'fullScreen'], blends: [] },
  { page: 'a page whose pictures still load', changes: { page: 0 }, offsets: [500], states: ['expanded', 'expanded', 'expanded'], blends: [] },
])('$page', ({ changes, offsets, states, blends }) => {
  const followed = follow(changes, ...offsets);
  expect(followed.states).toEqual(states);
  expect(followed.changesOfBlend).toEqual(blends);
});

test('a tap opens the panel over the whole screen, another leaves its title bar, wherever the page stands', () => {
  const { panel, states, note } = follow({}, 500);
  panel.toggleFullScreen();
  note();
  panel.toggleFullScreen();
  note();
  panel.scrollPageTo(501);
  note();
  expect(states.slice(2)).toEqual(['collapsed', 'fullScreen', 'collapsed', 'collapsed']);
});

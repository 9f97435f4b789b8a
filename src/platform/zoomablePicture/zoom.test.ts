import { createZoom } from './zoom';

const area = { width: 300, height: 600 };
const still = { dx: 0, dy: 0 };
const fingers = (...pages: number[]) => pages.map((pageX) => ({ pageX, pageY: 0 })) as never[];

function start() {
  const zoom = createZoom();
  const read = (value: unknown) => Number(JSON.stringify(value));
  const shown = () => [zoom.values.scale, zoom.values.x, zoom.values.y].map(read);
  return { zoom, shown };
}

test('two fingers enlarge the picture, one then moves it as far as it reaches', () => {
  const { zoom, shown } = start();
  zoom.begin();
  zoom.move(fingers(100, 200), still, area);
  zoom.move(fingers(50, 250), still, area);
  expect(shown()).toEqual([2, 0, 0]);
  expect(zoom.end(still)).toBe(false);
  zoom.begin();
  zoom.move(fingers(100), { dx: 40, dy: -900 }, area);
  expect(shown()).toEqual([2, 40, -300]);
  expect(zoom.end({ dx: 40, dy: -900 })).toBe(false);
});

test('a swipe down closes a picture that isn’t enlarged; two taps enlarge it and put it back', () => {
  const { zoom, shown } = start();
  const swipe = { dx: 3, dy: 40 };
  zoom.begin();
  zoom.move(fingers(100), swipe, area);
  expect(zoom.end(swipe)).toBe(true);
  for (const scale of [2.5, 1]) {
    zoom.begin();
    zoom.end(still);
    zoom.begin();
    zoom.end(still);
    expect(shown()).toEqual([scale, 0, 0]);
  }
});

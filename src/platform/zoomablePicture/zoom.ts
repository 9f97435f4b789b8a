import { Animated, type GestureResponderEvent, type PanResponderGestureState } from 'react-native';

type Touches = GestureResponderEvent['nativeEvent']['touches'];
type Movement = Pick<PanResponderGestureState, 'dx' | 'dy'>;

interface Area {
  width: number;
  height: number;
}

const LARGEST = 4;
const DOUBLE_TAP_SCALE = 2.5;
const DOUBLE_TAP_MS = 300;
const SWIPE_TO_CLOSE = 10;
/** A finger is never quite still. */
const TAP_LEEWAY = 5;

/** How large a picture is shown and where, as fingers change it: two enlarge it, one moves it. */
export function createZoom() {
  const values = { scale: new Animated.Value(1), x: new Animated.Value(0), y: new Animated.Value(0) };
  const shown = { scale: 1, x: 0, y: 0 };
  let start = { ...shown, distance: 0, dx: 0, dy: 0 };
  let isPinch = false;
  let lastTap = 0;

  function show(scale: number, x: number, y: number) {
    Object.assign(shown, { scale, x, y });
    values.scale.setValue(scale);
    values.x.setValue(x);
    values.y.setValue(y);
  }

  /** An enlarged picture stays over the middle of its area. */
  function showWithin({ width, height }: Area, scale: number, x: number, y: number) {
    const within = (value: number, size: number) => clamp(value, (-(scale - 1) * size) / 2, ((scale - 1) * size) / 2);
    show(scale, within(x, width), within(y, height));
  }

  function begin({ dx, dy }: Movement, distance = 0) {
    start = { ...shown, distance, dx, dy };
  }

  return {
    values,
    begin() {
      isPinch = false;
      begin({ dx: 0, dy: 0 });
    },
    move(touches: Touches, movement: Movement, area: Area) {
      const distance = distanceOf(touches);
      // A finger that comes or goes begins a new movement, or the picture would jump.
      if (distance > 0 !== start.distance > 0) begin(movement, distance);
      const x = start.x + movement.dx - start.dx;
      const y = start.y + movement.dy - start.dy;
      if (distance > 0) {
        isPinch = true;
        showWithin(area, clamp((start.scale * distance) / start.distance, 1, LARGEST), x, y);
      } else if (shown.scale > 1) {
        showWithin(area, shown.scale, x, y);
      } else if (!isPinch) {
        show(1, 0, Math.max(0, y));
      }
    },
    /** Whether the picture was swiped away. */
    end({ dx, dy }: Movement): boolean {
      if (isPinch) return false;
      if (Math.hypot(dx, dy) < TAP_LEEWAY) {
        const isSecond = Date.now() - lastTap < DOUBLE_TAP_MS;
        if (isSecond) show(shown.scale > 1 ? 1 : DOUBLE_TAP_SCALE, 0, 0);
        lastTap = isSecond ? 0 : Date.now();
        return false;
      }
      if (shown.scale > 1) return false;
      if (dy >= SWIPE_TO_CLOSE && dy > Math.abs(dx)) return true;
      show(1, 0, 0);
      return false;
    },
  };
}

function distanceOf([one, other]: Touches): number {
  return one && other ? Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY) : 0;
}

const clamp = (value: number, least: number, most: number) => Math.min(most, Math.max(least, value));

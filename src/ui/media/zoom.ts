const MAX_SCALE = 3;
/** Let go this close to its own size, a picture returns to it. */
const NEARLY_WHOLE = 1.05;

export interface Point {
  x: number;
  y: number;
}

/** A picture `scale` times its size, its middle moved by `x` and `y`. */
export interface Zoom extends Point {
  scale: number;
}

export interface Area {
  width: number;
  height: number;
}

export const WHOLE: Zoom = { scale: 1, x: 0, y: 0 };

function within(value: number, reach: number): number {
  'worklet';
  return Math.min(reach, Math.max(-reach, value));
}

/** Moves the picture as far as its edges allow: none of them comes inside the window. */
export function moved({ scale, x, y }: Zoom, by: Point, picture: Area, window: Area): Zoom {
  'worklet';
  return {
    scale,
    x: within(x + by.x, Math.max(0, (scale * picture.width - window.width) / 2)),
    y: within(y + by.y, Math.max(0, (scale * picture.height - window.height) / 2)),
  };
}

/** What two fingers do: the spot that was between them when they came down stays between them. */
export function pinched(start: Zoom, factor: number, from: Point, to: Point, picture: Area, window: Area): Zoom {
  'worklet';
  const scale = Math.min(MAX_SCALE, Math.max(1, start.scale * factor));
  const grown = scale / start.scale;
  const middle = { x: window.width / 2, y: window.height / 2 };
  const x = to.x - middle.x - (from.x - middle.x - start.x) * grown;
  const y = to.y - middle.y - (from.y - middle.y - start.y) * grown;
  return moved({ scale, x, y }, { x: 0, y: 0 }, picture, window);
}

export function released(zoom: Zoom): Zoom {
  'worklet';
  return zoom.scale < NEARLY_WHOLE ? WHOLE : zoom;
}

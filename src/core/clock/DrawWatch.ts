const MINUTE_MS = 60_000;

/** What tells the time of day. A date of which only the day is asked holds until midnight. */
const TIME_READERS = ['getTime', 'valueOf', 'getHours', 'getMinutes', 'toISOString'] as const;

export const nextMinute = (time: number) => (Math.floor(time / MINUTE_MS) + 1) * MINUTE_MS;

let drawing: DrawWatch | undefined;

/**
 * What one component or hook has read while drawing besides its properties: the clock and the user's settings.
 * `scripts/babel-draw-watch.js` gives each one its own.
 */
export class DrawWatch {
  private edition = 0;
  private holdsUntil = Number.POSITIVE_INFINITY;
  private settings: Map<() => unknown, unknown> | undefined;

  /** Rises once something that was read no longer holds. */
  readonly currentEdition = (): number => {
    const changed = this.settings && [...this.settings].some(([read, value]) => read() !== value);
    if (changed || Date.now() >= this.holdsUntil) {
      this.edition += 1;
      this.holdsUntil = Number.POSITIVE_INFINITY;
      this.settings = undefined;
    }
    return this.edition;
  };

  /** Gives what `leave` takes. */
  enter(): DrawWatch | undefined {
    const outer = drawing;
    drawing = this;
    return outer;
  }

  /** For a callback that draws: it counts for its author only when a library calls it. */
  enterCallback(): DrawWatch | undefined {
    const outer = drawing;
    drawing ??= this;
    return outer;
  }

  leave(outer: DrawWatch | undefined): void {
    drawing = outer;
  }

  noteTime(holdsUntil: number): void {
    this.holdsUntil = Math.min(this.holdsUntil, holdsUntil);
  }

  noteSetting(read: () => unknown): void {
    this.settings ??= new Map();
    if (!this.settings.has(read)) this.settings.set(read, read());
  }
}

/** A setting's value. Whatever is being drawn is drawn again when `read` gives another. */
export function readSetting<Value>(read: () => Value): Value {
  drawing?.noteSetting(read);
  return read();
}

/** What `new Date()` and `Date.now()` are compiled to. */
export function readClock(): Date {
  const now = new Date();
  const watch = drawing;
  if (!watch) return now;
  const minuteEnd = nextMinute(now.getTime());
  watch.noteTime(new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1).getTime());
  for (const name of TIME_READERS) {
    const value = () => {
      // A date kept in state, and asked again later, has made its one redraw.
      if (Date.now() < minuteEnd) watch.noteTime(minuteEnd);
      return Reflect.apply(Date.prototype[name], now, []);
    };
    Object.defineProperty(now, name, { value });
  }
  return now;
}

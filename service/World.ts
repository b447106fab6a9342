import type { Context, Hono } from 'hono';

import type { StaffMember } from './agency/staff';

/** What a test asks of the next matching call. */
export interface Fault {
  /** Part of the path, such as "/users/me". */
  path: string;
  method?: string;
  status?: number;
  body?: unknown;
  /** Answer with these words in place of JSON, as a gateway or the sign-in of a hotel's network does. */
  text?: string;
  /** Milliseconds to wait before the call goes on. */
  delay?: number;
  /** What to wait for before the call goes on. */
  until?: Promise<unknown>;
  /** Close the connection without an answer. */
  drop?: boolean;
  /** Carry the call out first: only its answer is lost. */
  afterwards?: boolean;
  /** How many calls it meets; one unless said otherwise. */
  times?: number;
}

/** One agency with everything in it. Each browser test has a world of its own. */
export interface World {
  now: () => Date;
  readonly records: Map<unknown, unknown>;
  faults: Fault[];
  minVersion: string;
  /** Access tokens issued before this moment count as expired, refresh tokens likewise. */
  accessEnds: number;
  refreshEnds: number;
}

export interface Env {
  Variables: { world: World; user: StaffMember };
}

export type Call = Context<Env>;

/** The moment of the call. */
export const nowOf = (c: Call): string => c.get('world').now().toISOString();

/** An area adds its calls to the service; its records come from a seed through `recordsOf`. */
export type Area = (app: Hono<Env>) => void;

export const newWorld = (now: () => Date = () => new Date()): World => ({
  now,
  records: new Map(),
  faults: [],
  minVersion: '0.0.0',
  accessEnds: 0,
  refreshEnds: 0,
});

/**
 * The records that a seed makes, made when first asked for. Seeds call this for one another's records, so that a
 * booking names customers who exist.
 */
export function recordsOf<T>(world: World, seed: (world: World) => T): T {
  if (!world.records.has(seed)) world.records.set(seed, seed(world));
  return world.records.get(seed) as T;
}

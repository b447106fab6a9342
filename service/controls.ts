import { Hono, type Next } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

import { type Call, type Env, type Fault, newWorld, type World } from './World';

/** Marks the answer that stands for none where no socket is there to close. */
export const DROPPED = 'x-dropped';

/** Waits, fails or hangs up as a test asked for; an answer given here replaces the real one. */
export async function meetFault(c: Call, next: Next): Promise<Response | undefined> {
  const world = c.get('world');
  const fault = world.faults.find(
    ({ path, method = c.req.method }) => c.req.path.includes(path) && method === c.req.method,
  );
  if (!fault || c.req.path.startsWith('/test/')) return undefined;
  fault.times = (fault.times ?? 1) - 1;
  if (fault.times <= 0) world.faults = world.faults.filter((one) => one !== fault);

  if (fault.delay) await new Promise((resolve) => setTimeout(resolve, fault.delay));
  await fault.until;
  if (fault.drop) {
    if (fault.afterwards) await next();
    const { incoming } = (c.env ?? {}) as { incoming?: { destroy: () => void } };
    incoming?.destroy();
    c.res = new Response(null, { status: 503, headers: { [DROPPED]: 'yes' } });
    return c.res;
  }
  if (fault.text !== undefined) return c.html(fault.text, (fault.status ?? 200) as ContentfulStatusCode);
  if (!fault.status) return undefined;
  return Response.json(fault.body ?? { success: false, message: '' }, { status: fault.status });
}

/** What a browser test may ask of its own world. */
export const controls = (worlds: Map<string, World>) =>
  new Hono<Env>()
    .post('/next', async (c) => {
      c.get('world').faults.push((await c.req.json()) as Fault);
      return c.json({});
    })
    .post('/min-version', async (c) => {
      c.get('world').minVersion = (await c.req.json()).version;
      return c.json({});
    })
    .post('/expire', async (c) => {
      const world = c.get('world');
      world.accessEnds = world.now().getTime();
      if ((await c.req.json()).refresh) world.refreshEnds = world.accessEnds;
      return c.json({});
    })
    .post('/clock', async (c) => {
      // Before anything is read: the seeds are dated from the world's own today.
      const ahead = Date.parse((await c.req.json()).now) - Date.now();
      c.get('world').now = () => new Date(Date.now() + ahead);
      return c.json({});
    })
    .post('/reset', (c) => {
      for (const [name, world] of worlds) if (world === c.get('world')) worlds.set(name, newWorld(world.now));
      return c.json({});
    });

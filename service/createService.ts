import { Hono } from 'hono';
import { getCookie } from 'hono/cookie';

import { compareVersions } from '@/core/version/versions';
import { auth, signedInUser } from './agency/auth';
import { settings } from './agency/settings';
import { refuse } from './answers';
import { bookings } from './bookings/bookings';
import { controls, meetFault } from './controls';
import { customers } from './customers/customers';
import { hotels } from './hotels/hotels';
import { invoices } from './invoices/invoices';
import { leads } from './leads/leads';
import { notifications } from './notifications/notifications';
import { offers } from './quotations/quotationFiles';
import { quotationSettings } from './quotations/quotationSettings';
import { quotations } from './quotations/quotations';
import { pictures, storage } from './storage/storage';
import { vehicles } from './vehicles/vehicles';
import { type Area, type Env, newWorld, type World } from './World';

/** Each area answers the calls of one part of the business; a new one is added here. */
const AREAS: readonly Area[] = [
  auth,
  settings,
  notifications,
  quotationSettings,
  storage,
  hotels,
  vehicles,
  bookings,
  customers,
  leads,
  invoices,
  quotations,
];

export interface ServiceOptions {
  now?: () => Date;
  /** The one world of every call; a test that holds it can reach into the records. */
  world?: World;
}

/** The whole service as one function from request to answer: served by `main.ts`, called directly by tests. */
export function createService({ now, world: only }: ServiceOptions = {}) {
  const worlds = new Map<string, World>();
  const worldNamed = (name: string): World => {
    const world = only ?? worlds.get(name) ?? newWorld(now);
    worlds.set(name, world);
    return world;
  };

  const app = new Hono<Env>();
  app.use(async (c, next) => {
    c.set('world', worldNamed(getCookie(c, 'world') ?? ''));
    return (await meetFault(c)) ?? next();
  });
  app.route('/test', controls(worlds));
  app.route('/pictures', pictures);
  app.route('/offers', offers);

  app.get('/api/version', (c) =>
    c.json({ mobile: { minVersion: c.get('world').minVersion, updateUrl: 'https://kesmora.com/app' } }),
  );

  const api = new Hono<Env>();
  api.use(async (c, next) => {
    const { minVersion } = c.get('world');
    if (compareVersions(c.req.header('x-app-version'), minVersion) < 0) {
      const data = { minVersion, updateUrl: 'https://kesmora.com/app' };
      refuse(426, 'This version of the app is no longer supported.', { code: 'MOBILE_APP_OUTDATED', data });
    }
    if (!c.req.path.startsWith('/api/v1/auth/')) c.set('user', signedInUser(c));
    await next();
  });
  for (const area of AREAS) area(api);
  app.route('/api/v1', api);

  app.all('/api/*', () => refuse(404, 'No such call.'));
  return app;
}

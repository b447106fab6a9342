/*
 * Builds the web service that answers the app's calls from records held in a world. The first
 * middleware picks the world by cookie and lets `meetFault` answer in place of a route. File paths
 * and the version question sit at the top level, the business areas together under `/api/v1`
 * behind a middleware of their own. Handlers find what they share in the Hono context: `world`
 * and, past the sign-in calls, `user`. Routes are tried in the order they are registered, so the
 * order of statements in `createService` matters.
 */
import { Hono } from 'hono';
import { getCookie } from 'hono/cookie';

import { compareVersions } from '@/core/version/versions';
import { auth, signedInUser } from './agency/auth';
import { settings } from './agency/settings';
import { amendments } from './amendments/amendments';
import { analytics } from './analytics/analytics';
import { refuse } from './answers';
import { bookings } from './bookings/bookings';
import { chat, chatFiles } from './chat/chat';
import { confirmation, tripPages } from './confirmation/confirmation';
import { controls, meetFault } from './controls';
import { customers } from './customers/customers';
import { hotels } from './hotels/hotels';
import { invoiceDrafting } from './invoices/invoiceDrafting';
import { invoiceFiles, invoicePdfs } from './invoices/invoiceFiles';
import { invoiceLibrary } from './invoices/invoiceLibrary';
import { invoiceSteps } from './invoices/invoiceSteps';
import { invoices } from './invoices/invoices';
import { itineraryAssistant } from './itineraries/assistant';
import { savedItineraries } from './itineraries/savedItineraries';
import { leads } from './leads/leads';
import { addOnLibrary } from './library/addOnLibrary';
import { contentLibrary } from './library/contentLibrary';
import { savedPackages } from './library/savedPackages';
import { notifications } from './notifications/notifications';
import { stayPlanner } from './planner/stayPlanner';
import { linkPage } from './quotations/linkPage';
import { offers } from './quotations/quotationFiles';
import { quotationSettings } from './quotations/quotationSettings';
import { quotations } from './quotations/quotations';
import { pictures, storage } from './storage/storage';
import { suppliers } from './suppliers/suppliers';
import { vehicles } from './vehicles/vehicles';
import { voucherFiles, vouchers } from './vouchers/vouchers';
import { type Area, type Env, newWorld, type World } from './World';

/** Each area answers the calls of one part of the business; a new one is added here. */
const AREAS: readonly Area[] = [
  auth,
  settings,
  notifications,
  quotationSettings,
  linkPage,
  contentLibrary,
  savedPackages,
  savedItineraries,
  itineraryAssistant,
  addOnLibrary,
  storage,
  hotels,
  stayPlanner,
  vehicles,
  confirmation,
  vouchers,
  bookings,
  suppliers,
  amendments,
  customers,
  leads,
  invoiceLibrary,
  invoiceDrafting,
  invoices,
  invoiceSteps,
  invoiceFiles,
  quotations,
  chat,
  analytics,
];

export interface ServiceOptions {
  /**
   * Used only for worlds made here; a `world` that is handed in keeps its own clock.
   */
  now?: () => Date;
  /** The one world of every call; a test that holds it can reach into the records. */
  world?: World;
}

/** The whole service as one function from request to answer: served by `main.ts`, called directly by tests. */
export function createService({ now, world: only }: ServiceOptions = {}) {
  const worlds = new Map<string, World>();
  // A world is made at the first call that names it and then kept, so later calls with the same
  // cookie see earlier changes. Calls without the cookie share one world, and a given `only` wins
  // over every name.
  const worldNamed = (name: string): World => {
    const world = only ?? worlds.get(name) ?? newWorld(now);
    worlds.set(name, world);
    return world;
  };

  const app = new Hono<Env>();
  // Must stand before the routes, whose handlers read `world` from the context. If `meetFault`
  // gives an answer, `next` is not called and no route sees the call.
  app.use(async (c, next) => {
    c.set('world', worldNamed(getCookie(c, 'world') ?? ''));
    return (await meetFault(c, next)) ?? next();
  });
  // Gets the live map, so it works on the very worlds that the calls use.
  app.route('/test', controls(worlds));
  app.route('/pictures', pictures);
  app.route('/pictures/chat', chatFiles);
  app.route('/offers', offers);
  app.route('/offers', tripPages);
  app.route('/offers', voucherFiles);
  app.route('/offers', invoicePdfs);

  // Lies outside `/api/v1`, so an app that is too old for the check below can still ask which
  // version it needs.
  app.get('/api/version', (c) =>
    c.json({ mobile: { minVersion: c.get('world').minVersion, updateUrl: 'https://kesmora.com/app' } }),
  );

  const api = new Hono<Env>();
  api.use(async (c, next) => {
    const { minVersion } = c.get('world');
    // Only a version below the minimum is refused; an equal one passes.
    if (compareVersions(c.req.header('x-app-version'), minVersion) < 0) {
      const data = { minVersion, updateUrl: 'https://kesmora.com/app' };
      refuse(426, 'This version of the app is no longer supported.', { code: 'MOBILE_APP_OUTDATED', data });
    }
    // Sign-in calls come before there is a user, so their handlers find no `user` in the context.
    // The path compared is the full one, with its prefix.
    if (!c.req.path.startsWith('/api/v1/auth/')) c.set('user', signedInUser(c));
    await next();
    // Set once the handler is done, so that the client reads the world's time, which a fixed `now`
    // can keep apart from the real one.
    c.header('Date', c.get('world').now().toUTCString());
  });
  // Has to happen before `app.route`, which copies the routes `api` has at that moment; an area
  // added afterwards would not be reached.
  for (const area of AREAS) area(api);
  app.route('/api/v1', api);

  // Matches every path under `/api/`, so it has to come last: placed earlier it would answer
  // instead of the real routes.
  app.all('/api/*', () => refuse(404, 'No such call.'));
  return app;
}

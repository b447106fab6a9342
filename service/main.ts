/*
 * Starts the service on this machine's own address, with the built web pages beside it if there
 * are any, and prints the accounts to sign in with.
 */
import { existsSync } from 'node:fs';

import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { PASSWORD, seedStaff } from './agency/staff';
import { createService } from './createService';
import { newWorld } from './World';

const port = Number(process.env.PORT ?? 8787);
const pages = process.env.PAGES ?? 'dist/web';

const app = createService();
if (existsSync(pages)) {
  app.use(serveStatic({ root: pages }));
  // Comes after the static files, so a path that matches none of them gets the index page.
  app.get('*', serveStatic({ path: `${pages}/index.html` }));
}

serve({ fetch: app.fetch, port, hostname: '127.0.0.1' }, (bound) => {
  const accounts = seedStaff(newWorld()).map(
    ({ email, role, trouble }) => `  ${email.padEnd(32)} ${role}${trouble ? ` (${trouble})` : ''}`,
  );
  const address = process.env.APP_ADDRESS ?? `http://127.0.0.1:${bound.port}`;
  console.log(`\nThe app opens at ${address}\nSign in as one of these, with the password ${PASSWORD}:`);
  console.log(`${accounts.join('\n')}\n`);
});

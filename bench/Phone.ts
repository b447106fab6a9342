import type { AddressInfo } from 'node:net';

import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import type { Browser, CDPSession, Locator, Page } from '@playwright/test';
import { PASSWORD } from '@service/agency/staff';
import { createService } from '@service/createService';
import type { World } from '@service/World';

const PAGES = process.env.PAGES ?? 'dist/web';

/** Longer than the pauses after which the app prepares what lies beside the page in front. */
const REST = 450;

export const median = (values: readonly number[]) => [...values].sort((a, b) => a - b)[values.length >> 1] ?? 0;

/** In milliseconds. The rest of `all` is the browser's layout and painting. */
export type Cost = { all: number; script: number };

/** Runs in the page. Each stamp makes the browser report its thread's time. */
function stampNextAct(selector: string) {
  const armed = new AbortController();
  const giveUp = setTimeout(() => console.timeStamp('never'), 10_000);
  const watch = () =>
    requestAnimationFrame(() => {
      if (!document.querySelector(selector)) return watch();
      clearTimeout(giveUp);
      setTimeout(() => console.timeStamp('to'));
    });
  const begin = () => {
    armed.abort();
    console.timeStamp('from');
    watch();
  };
  for (const type of ['pointerdown', 'keydown']) addEventListener(type, begin, { capture: true, signal: armed.signal });
}

/** The browser build, signed in as the owner of an agency of its own. */
export class Phone {
  private constructor(
    readonly page: Page,
    readonly devTools: CDPSession,
  ) {}

  static async use<Result>(browser: Browser, world: World, work: (phone: Phone) => Promise<Result>): Promise<Result> {
    const app = createService({ world });
    app.use(serveStatic({ root: PAGES }));
    app.get('*', serveStatic({ path: `${PAGES}/index.html` }));
    const server = serve({ fetch: app.fetch, port: 0, hostname: '127.0.0.1' });
    await new Promise((resolve) => server.once('listening', resolve));
    const context = await browser.newContext({
      baseURL: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
      viewport: { width: 412, height: 915 },
      hasTouch: true,
      isMobile: true,
    });
    try {
      // The functions that run in the page come through tsx, which names them with this.
      await context.addInitScript('globalThis.__name = (named) => named');
      const page = await context.newPage();
      const devTools = await context.newCDPSession(page);
      await devTools.send('Performance.enable', { timeDomain: 'threadTicks' });
      await page.goto('/');
      await page.getByLabel('Email address').fill('meera@bluelagoon.example');
      await page.getByLabel('Password', { exact: true }).fill(PASSWORD);
      await page.getByRole('button', { name: 'Sign in' }).tap();
      await page.getByRole('tab', { name: 'Dashboard' }).waitFor();
      return await work(new Phone(page, devTools));
    } finally {
      await context.close();
      server.close();
    }
  }

  async open(address: string): Promise<void> {
    await this.page.goto(address, { waitUntil: 'networkidle' });
    await this.rest();
  }

  /** As a link inside the app does: the code stays loaded. */
  async goTo(address: string): Promise<void> {
    await this.page.evaluate((path) => {
      history.pushState(null, '', path);
      dispatchEvent(new PopStateEvent('popstate'));
    }, address);
    await this.rest();
  }

  /** Until the page has also done what it put off, so that none of it counts towards the next act. */
  async rest(): Promise<void> {
    await this.page.waitForTimeout(REST);
    await this.page.evaluate(
      () => new Promise((resolve) => requestIdleCallback(() => resolve(null), { timeout: 2000 })),
    );
  }

  /**
   * How long the page's thread works, from the touch or the key to the end of the frame in which `selector`
   * is matched. Other programs on the machine disturb processor time far less than they do the clock.
   */
  async cost(act: () => Promise<unknown>, selector = 'body'): Promise<Cost> {
    const stamps: Record<string, Cost> = {};
    const stamped = new Promise<void>((resolve) => {
      const note = ({ title, metrics }: { title: string; metrics: { name: string; value: number }[] }) => {
        const read = (metric: string) => (metrics.find(({ name }) => name === metric)?.value ?? 0) * 1000;
        stamps[title] = { all: read('ThreadTime'), script: read('ScriptDuration') };
        if (title === 'from') return;
        this.devTools.off('Performance.metrics', note);
        resolve();
      };
      this.devTools.on('Performance.metrics', note);
    });
    await this.page.evaluate(stampNextAct, selector);
    await act();
    await stamped;
    const { from, to } = stamps;
    if (from === undefined || to === undefined) throw new Error(`Nothing came to match ${selector}`);
    return { all: to.all - from.all, script: to.script - from.script };
  }

  /** Past Playwright's own tap, whose checks would count as the page's work. */
  async costOfTap(control: Locator, selector: string): Promise<number> {
    await control.scrollIntoViewIfNeeded();
    const { x = 0, y = 0, width = 0, height = 0 } = (await control.boundingBox()) ?? {};
    return (await this.cost(() => this.page.touchscreen.tap(x + width / 2, y + height / 2), selector)).all;
  }

  /** In bytes, after a collection. The browser goes on compiling what runs often, which the phone's engine doesn't. */
  async heap(): Promise<{ data: number; code: number }> {
    const chunks: string[] = [];
    const keep = ({ chunk }: { chunk: string }) => chunks.push(chunk);
    this.devTools.on('HeapProfiler.addHeapSnapshotChunk', keep);
    await this.devTools.send('HeapProfiler.takeHeapSnapshot');
    this.devTools.off('HeapProfiler.addHeapSnapshotChunk', keep);

    const { snapshot, nodes } = JSON.parse(chunks.join(''));
    const { node_fields: fields, node_types: types } = snapshot.meta;
    const heap = { data: 0, code: 0 };
    for (let at = 0; at < nodes.length; at += fields.length) {
      const type = types[0][nodes[at]];
      // Native are the browser's own pictures and files.
      if (type !== 'native') heap[type === 'code' ? 'code' : 'data'] += nodes[at + fields.indexOf('self_size')];
    }
    return heap;
  }
}

/*
 * Measures opening a record from its list, changing between the tabs of a record or editor, and
 * what the heap keeps after many openings. Each trial has a world of its own and repeats the act
 * in one page. The first pass, in which code is still loaded and compiled, is kept out of the
 * verdict or outvoted by later ones. Every tap is followed by a rest, so that put-off work is not
 * charged to the next.
 */
import { idOf } from '@service/ids';
import { SEEDED_CUSTOMERS, SEEDED_LEADS } from '@service/seeded';
import { newWorld, type World } from '@service/World';

import type { ListName } from './crowd';
import { EDITORS } from './editors';
import { firstCard, IN_FRONT, LIST_ADDRESSES } from './lists';
import { median, Phone } from './Phone';
import { type Size, sizedBooking, sizedInvoice, sizedQuotation } from './sizedRecords';
import { ms, type Trial } from './Trial';

const LIMIT = 100;
const ROUNDS = 5;
const WITH_DETAIL: readonly ListName[] = [
  'leads',
  'quotations',
  'bookings',
  'customers',
  'invoices',
  'hotels',
  'vehicles',
];

/** The tabs of a record or an editor: not those of the app. */
const TAB = `[role="tab"]${IN_FRONT}:not([aria-label="Dashboard"] ~ *, [aria-label="Dashboard"])`;

/** Gives the cost of the opening. */
async function openAndClose(phone: Phone): Promise<number> {
  // The cost ends with the frame in which a tab of the record is matched, not when everything has
  // loaded.
  const cost = await phone.costOfTap(firstCard(phone.page), TAB);
  await phone.rest();
  await phone.page.getByRole('button', { name: 'Back', exact: true }).tap();
  await phone.rest();
  return cost;
}

export const openings: Trial[] = WITH_DETAIL.map((list) => ({
  what: `opening one of the ${list}, once read`,
  target: `under ${LIMIT} ms`,
  run: (browser) =>
    Phone.use(browser, newWorld(), async (phone) => {
      await phone.open(LIST_ADDRESSES[list]);
      await openAndClose(phone);
      // The opening before this stays uncounted: it is the one that first reads the record.
      const costs: number[] = [];
      for (let round = 0; round < ROUNDS; round++) costs.push(await openAndClose(phone));
      // Of 80, 90, 95, 120 and 130 the median is 95, so two slow rounds do not fail the row.
      return { measured: ms(median(costs)), isReached: median(costs) < LIMIT };
    }),
}));

/** Forty lines in what has lines. */
const WITH_TABS: Record<string, (world: World, size: Size) => string> = {
  quotation: (world, size) => `/quotations/${sizedQuotation(world, size)}`,
  booking: (world, size) => `/bookings/${sizedBooking(world, size)}`,
  ...EDITORS,
  invoice: (world, size) => `/more/invoices/${sizedInvoice(world, size)}`,
  // From here down the seeded records are opened as they are; world and size have no effect.
  lead: () => `/leads/${SEEDED_LEADS.detailed.id}`,
  'lead editor': () => `/lead/edit/${SEEDED_LEADS.detailed.id}`,
  customer: () => `/more/customers/${SEEDED_CUSTOMERS.owing.id}`,
  'customer editor': () => `/customer/edit/${SEEDED_CUSTOMERS.owing.id}`,
  hotel: () => `/more/hotels/${idOf('hotel', 1)}`,
  vehicle: () => `/more/vehicles/${idOf('vehicle', 1)}`,
};

/** Every second tab, then the others: no page is reached from its neighbour, which would have made it ready. */
const byLeaps = <Item>(items: readonly Item[]) =>
  [0, 1].flatMap((rest) => items.filter((_, index) => index % 2 === rest));

/**
 * Five tabs, counted from 0, are visited as 2, 4, 1, 3; the first is left out.
 */
async function visitTabs(phone: Phone): Promise<Map<string, number>> {
  const costs = new Map<string, number>();
  const labels = await phone.page.locator(TAB).evaluateAll((tabs) => tabs.map((tab) => tab.ariaLabel ?? ''));
  if (labels.length === 0) throw new Error('The screen shows no tabs.');
  for (const label of byLeaps(labels).slice(1)) {
    const tab = `${TAB}[aria-label="${label}"]`;
    // The bare selector matches before the tap already; only `aria-selected` tells that the change
    // has happened.
    costs.set(label, await phone.costOfTap(phone.page.locator(tab), `${tab}[aria-selected="true"]`));
    await phone.rest();
  }
  return costs;
}

export const tabChanges: Trial[] = Object.entries(WITH_TABS).map(([name, addressIn]) => ({
  what: `change of tab: ${name}`,
  target: `under ${LIMIT} ms`,
  run: (browser) => {
    const world = newWorld();
    const address = addressIn(world, 'large');
    return Phone.use(browser, world, async (phone) => {
      await phone.open(address);
      // The first time the browser also compiles each page's code, which the phone gets compiled.
      const first = await visitTabs(phone);
      const rounds = [first];
      while (rounds.length < 3) {
        // `goTo` keeps the code loaded, where a full load would make each round a first one again.
        // Leaving for the settings lets the address be entered anew.
        await phone.goTo('/settings');
        await phone.goTo(address);
        rounds.push(await visitTabs(phone));
      }
      // A tab that took 140, 60 and 70 ms counts as 70, so the first visit alone cannot fail it.
      const tabs = [...first.keys()].map((label) => ({
        label,
        cost: median(rounds.map((one) => one.get(label) ?? 0)),
      }));
      // The slowest tab speaks for the row; the figure of the first visit is printed but not
      // judged.
      const { label, cost } = tabs.reduce((a, b) => (b.cost > a.cost ? b : a));
      return {
        measured: `at most ${ms(cost)} (${label}); the first time ${ms(Math.max(...first.values()))}`,
        isReached: cost < LIMIT,
      };
    });
  },
}));

export const heapGrowth: Trial = {
  what: 'heap: a booking opened and closed thirty times',
  target: 'grows by less than 10 %',
  run: (browser) =>
    Phone.use(browser, newWorld(), async (phone) => {
      await phone.open(LIST_ADDRESSES.bookings);
      // The first openings load code, and have it compiled.
      for (let round = 0; round < 3; round++) await openAndClose(phone);
      const before = await phone.heap();
      for (let round = 0; round < 30; round++) await openAndClose(phone);
      const after = await phone.heap();
      // Data going from 20 to 21 MB grows by 5 %. If code goes from 10 to 12 MB meanwhile, the
      // second figure is 10 %, but only the first is judged.
      const growth = (after.data / before.data - 1) * 100;
      const withCode = ((after.data + after.code) / (before.data + before.code) - 1) * 100;
      return {
        measured: `${growth.toFixed(1)} % (${withCode.toFixed(1)} % with compiled code)`,
        isReached: growth < 10,
      };
    }),
};

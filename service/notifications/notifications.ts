/*
 * Keeps an inbox of notifications with its preferences and devices, and serves the routes that
 * page through it, count it and change it. The inbox is seeded per world, newest entry first, and
 * the handlers change its entries in place, so they rely on getting the same inbox at every call.
 * Seen, read and archived are three separate marks. Archived entries stay in the list and are
 * filtered out when it is shown or counted.
 */
import { answer, found } from '../answers';
import { idOf } from '../ids';
import { type Area, type Call, recordsOf, type World } from '../World';

interface Notification {
  id: string;
  title: string;
  body: string;
  category: string;
  severity: string;
  icon: string;
  actor?: { name: string };
  createdAt: string;
  isUnread: boolean;
  /**
   * Says the same as `isUnread`; `mark` sets both, so that they can't drift apart.
   */
  status: 'read' | 'unread';
  actionUrl?: string;
  relatedTo?: { entityType: string; entityId: string };
  seen: boolean;
  archived?: boolean;
}

type Row = [category: string, severity: string, icon: string, title: string, body: string, entity?: string];

/** "#" is the record's own number, 1 to 9. */
const ROWS: readonly Row[] = [
  ['payments', 'success', 'payments', 'Payment received', 'An instalment of BK-100# has arrived.', 'booking'],
  ['leads', 'info', 'person_add', 'New enquiry', 'Somebody asks about a trip. Be the first to answer.', 'lead'],
  ['quotations', 'success', 'task_alt', 'Quotation accepted', 'The customer accepted QT-200#.', 'quotation'],
  ['suppliers', 'critical', 'warning', 'Hotel not confirmed', 'A stay of BK-100# is still open.', 'booking'],
  ['invoices', 'warning', 'receipt_long', 'Invoice overdue', 'INV-300# was due three days ago.', 'invoice'],
  ['quotations', 'info', 'visibility', 'Quotation opened', 'The customer opened QT-200#.', 'quotation'],
  ['system', 'info', 'info', 'Reports are ready', 'Your monthly reports can be downloaded.'],
];

const CATEGORIES = [
  ['leads', 'Leads'],
  ['quotations', 'Quotations'],
  ['bookings', 'Bookings'],
  ['payments', 'Payments'],
  ['invoices', 'Invoices'],
  ['suppliers', 'Suppliers'],
  ['team', 'Team'],
  ['billing', 'Billing'],
  ['system', 'System'],
] as const;

const CHANNELS = ['default', 'quiet', 'customer', 'updates-private', 'quiet-private', 'customer-private'];

/**
 * Keyed by the `entity` of a row; one missing here would make a link that begins with "undefined".
 */
const PATHS: Record<string, string> = {
  booking: '/app/bookings/',
  lead: '/app/leads/',
  quotation: '/app/quotations/',
  invoice: '/app/invoices/',
};

export function seedInbox(world: World) {
  // Entry `i` is 90 seconds plus `i * i` times 17 minutes old, so the list runs from newest to
  // oldest with widening gaps. The first six are unread and the first four also unseen. With 45
  // entries and pages of 20, there are three pages to read.
  const items = Array.from({ length: 45 }, (_, i): Notification => {
    const [category, severity, icon, title, body, entityType] = ROWS[i % ROWS.length] as Row;
    // Runs 1 to 9 while the rows repeat after 7, so the same text comes back with another number:
    // entry 0 is about BK-1001, entry 7 about BK-1008.
    const number = (i % 9) + 1;
    const entityId = entityType && idOf(entityType, number);
    return {
      id: idOf('note', i + 1),
      title,
      body: body.replace('#', String(number)),
      category,
      severity,
      icon,
      actor: i % 3 === 0 ? { name: 'Priya Sharma' } : undefined,
      createdAt: new Date(world.now().getTime() - i * i * 17 * 60_000 - 90_000).toISOString(),
      isUnread: i < 6,
      status: i < 6 ? 'unread' : 'read',
      actionUrl: entityType && `${PATHS[entityType]}${entityId}`,
      relatedTo: entityType && entityId ? { entityType, entityId } : undefined,
      seen: i >= 4,
    };
  });
  return {
    items,
    preferences: { emailEnabled: true, quietHours: { enabled: false }, mutedCategories: ['system'] },
    devices: new Map<string, unknown>(),
  };
}

const inboxOf = (c: Call) => recordsOf(c.get('world'), seedInbox);
const shown = (items: Notification[]) => items.filter((item) => !item.archived);

const mark = (items: Notification[], isUnread: boolean) => {
  for (const item of items) Object.assign(item, { isUnread, status: isUnread ? 'unread' : 'read' });
};

export const notifications: Area = (app) => {
  app.get('/notifications/unread-count', (c) => {
    const items = shown(inboxOf(c).items);
    return answer(c, {
      unseen: items.filter((item) => !item.seen).length,
      total: items.filter((item) => item.isUnread).length,
    });
  });

  app.get('/notifications/preferences', (c) => {
    const schema = CATEGORIES.map(([id, label]) => ({ id, label, events: [{ mandatory: id === 'billing' }] }));
    return answer(c, { preferences: inboxOf(c).preferences, schema });
  });

  // Merged one level deep: a new `quietHours` replaces the old object whole, and keys left out
  // keep their values.
  app.patch('/notifications/preferences', async (c) =>
    answer(c, { preferences: Object.assign(inboxOf(c).preferences, await c.req.json()) }),
  );

  app.get('/notifications', (c) => {
    const { items } = inboxOf(c);
    // The cursor is the last entry read: one that was hidden meanwhile must not shift the next page.
    const start = items.findIndex(({ id }) => id === c.req.query('cursor')) + 1;
    // An unknown or missing cursor gives -1 + 1 = 0, the top of the list. The hidden entries are
    // dropped after the cut, so the cursor itself may be archived.
    const rest = shown(items.slice(start));
    // A limit that is missing, zero or no number becomes 20.
    const page = rest.slice(0, Number(c.req.query('limit')) || 20);
    const hasMore = rest.length > page.length;
    return answer(c, { items: page, hasMore, nextCursor: hasMore ? page.at(-1)?.id : null });
  });

  app.post('/notifications/read', async (c) => {
    const { ids = [] } = await c.req.json();
    mark(
      inboxOf(c).items.filter((item) => ids.includes(item.id)),
      false,
    );
    return answer(c, null);
  });

  app.post('/notifications/read-all', (c) => {
    mark(inboxOf(c).items, false);
    return answer(c, null);
  });

  app.post('/notifications/seen', (c) => {
    for (const item of inboxOf(c).items) item.seen = true;
    return answer(c, null);
  });

  app.post('/notifications/archive', async (c) => {
    const { ids = [] } = await c.req.json();
    // `||=` leaves an entry hidden that was archived before, even if its id isn't among these.
    for (const item of inboxOf(c).items) item.archived ||= ids.includes(item.id);
    return answer(c, null);
  });

  app.post('/notifications/archive-read', (c) => {
    for (const item of inboxOf(c).items) item.archived ||= !item.isUnread;
    return answer(c, null);
  });

  app.post('/notifications/devices', async (c) => {
    const device = await c.req.json();
    // Keyed by token, so a device that registers again replaces its earlier entry.
    inboxOf(c).devices.set(device.token, device);
    return answer(c, { knownChannels: CHANNELS });
  });

  app.delete('/notifications/devices', async (c) => {
    inboxOf(c).devices.delete((await c.req.json()).token);
    return answer(c, null);
  });

  // Also brings a hidden one back.
  app.post('/notifications/:id/unread', (c) => {
    const { items } = inboxOf(c);
    const item = found(
      items.find(({ id }) => id === c.req.param('id')),
      'Notification',
    );
    // `seen` stays as it was: unread again doesn't mean new again.
    mark([item], true);
    item.archived = false;
    return answer(c, null);
  });
};

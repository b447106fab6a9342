/*
 * Runs the builder store against the phone's real key-value store, and for session ends against a
 * simulated service. Actions go through the live store, whose subscription writes the new draft
 * under one key; `restart()` then loads a second copy of the module to see what a fresh start
 * would read back. The live store is shared by the tests, so it is emptied before each of them.
 * Hand-written JSON under the same key covers older and unreadable drafts, and `hasWork` is
 * checked on plain objects.
 */
import { PASSWORD } from '@service/agency/staff';
import { createService } from '@service/createService';
import { newWorld } from '@service/World';
import { callService } from '@tests/callService';
import { api } from '@/core/api/api';
import { useAuth } from '@/core/session/useAuth';
import { wipeLocalData } from '@/core/session/wipeLocalData';
import { useSnackbar } from '@/core/snackbar/snackbar';
import { kv } from '@/core/store/kv';
import { newFlight } from '@/models/flights/FlightLine';
import type { EditSession } from './EditSession';
import { blankDraft } from './QuotationDraft';
import { hasWork, useBuilder } from './useBuilder';

/**
 * Has to equal the key in `useBuilder.ts`. With another key the tests that write or read the entry
 * directly would miss what the store uses.
 */
const KEY = 'quotation-builder.draft';
const SESSION = { quotationId: 'q1' } as EditSession;
const draftOf = (subject: string) => ({ ...blankDraft(), subject });
/**
 * Reads the state anew on each call. The store replaces its state object on a change, so a result
 * kept from before an action still shows the old draft.
 */
const builder = () => useBuilder.getState();

/** The app started anew on what the phone holds. */
function restart() {
  let restarted = builder();
  jest.isolateModules(() => {
    // Inside `isolateModules` the module is evaluated again, so its `load()` runs as on a first
    // start. Only the draft is stored, therefore `editing` and `parked` come back as null.
    restarted = require('./useBuilder').useBuilder.getState();
  });
  return restarted;
}

beforeEach(() => {
  // The edit has to end first. `discard` clears only the open draft, so in the other order
  // `endEdit` would bring the parked quotation back into the next test.
  builder().endEdit();
  builder().discard();
});

test('every change survives a restart', () => {
  builder().patch({ subject: 'Goa' });
  // The second patch names only `flights`, and the subject has to survive it, since `patch` lays
  // the given fields over the draft that is there.
  builder().patch({ flights: [newFlight({ adults: 2, children: 0, infants: 0 })] });
  expect(restart().draft).toEqual(builder().draft);
  expect(restart().draft).toMatchObject({ subject: 'Goa', flights: [{}] });
});

test('typing goes on when the phone has no room left, and the user is told once', () => {
  // This save still succeeds, which sets the store's `isSaved` flag. The message appears only when
  // a save fails after one that worked.
  builder().start(draftOf(''));
  const set = jest.spyOn(kv, 'set').mockImplementation(() => {
    throw new Error('Failed to set value');
  });
  builder().patch({ subject: 'G' });
  const { message, id } = useSnackbar.getState();
  expect(message).toMatch('No room on the phone');
  builder().patch({ subject: 'Go' });
  // The same id means that the second failed save raised no new message.
  expect(useSnackbar.getState().id).toBe(id);

  set.mockRestore();
  // A save writes the whole draft, so the first one that succeeds also brings over what was typed
  // while the phone refused.
  builder().patch({ subject: 'Goa' });
  expect(restart().draft?.subject).toBe('Goa');
});

test('an edit sets the new quotation aside, and only that one is kept on the phone', () => {
  builder().start(draftOf('new'));
  builder().beginEdit(SESSION, draftOf('stored'));
  // Beginning again while an edit is open must park 'new' a second time, not the stored copy that
  // is open. `newDraftOf` sees to it by returning `parked` during an edit.
  builder().beginEdit(SESSION, draftOf('stored, read again'));
  // This changes only the copy being edited. The parked draft stays the same object, so the
  // subscription writes nothing.
  builder().patch({ subject: 'changed' });
  expect(restart()).toMatchObject({ draft: { subject: 'new' }, editing: null });

  builder().endEdit();
  expect(builder()).toMatchObject({ draft: { subject: 'new' }, editing: null, parked: null });
});

test('signing out during an edit leaves nothing', () => {
  builder().start(draftOf('new'));
  builder().beginEdit(SESSION, draftOf('stored'));
  wipeLocalData();
  expect(builder()).toMatchObject({ draft: null, editing: null, parked: null });
  // The entry itself has to be gone. Discarding the draft alone would still leave a JSON text with
  // a null draft under the key.
  expect(kv.getString(KEY)).toBeUndefined();
});

test('a session that ends by itself keeps the new quotation for its user, and for nobody else', async () => {
  const world = newWorld();
  callService(createService({ world }), api);
  const signIn = (name: string) => useAuth.getState().signIn(`${name}@bluelagoon.example`, PASSWORD);
  const expire = async () => {
    // Both ends are moved, so that a refresh can't quietly renew the session and the request
    // really fails with 401.
    world.accessEnds = world.refreshEnds = Date.now() + 1;
    await expect(api.get('/leads')).rejects.toThrow('401');
    expect(useAuth.getState()).toMatchObject({ status: 'signedOut', hasExpired: true });
    world.accessEnds = world.refreshEnds = 0;
  };
  await signIn('priya');
  builder().start(draftOf('new'));
  builder().beginEdit(SESSION, draftOf('stored'));
  await expire();
  expect(restart()).toMatchObject({ draft: { subject: 'new' } });
  await signIn('priya');
  expect(builder()).toMatchObject({ draft: { subject: 'new' }, editing: null });

  await expire();
  await signIn('arjun');
  // Memory and phone are both checked, because a draft left in either one would reach the second
  // user.
  expect([builder().draft, restart().draft]).toEqual([null, null]);

  builder().start(draftOf('of Arjun'));
  await useAuth.getState().signOut();
  expect([builder().draft, restart().draft]).toEqual([null, null]);
});

test('a draft of an older app is upgraded in all its packages', () => {
  // Both lines start on day 3, but a day holds one note: the first description, 'Fort', becomes
  // the note of that day.
  const transport = ['Fort', 'Lake'].map((description) => ({ key: description, fromDay: 3, cost: '900', description }));
  // `rooms: 2` becomes two room lines, and each costs 2 nights × 1000 = 2000.
  const oldStay = { key: 'h', hotelName: 'Sea View', city: 'Goa', fromNight: 1, nights: 2, rooms: 2, cost: 1000 };
  const fields = { packageName: 'Old', transport, hotels: [oldStay], extras: [{ key: 'e', name: 'Cruise' }] };
  const draft = {
    ...fields,
    v: 1,
    startedAt: '2025-01-05T08:00:00.000Z',
    currency: { customer: 'USD' },
    destinations: null,
    packageId: 1,
    packages: [
      { ...fields, optionId: 1 },
      { ...fields, optionId: 2, pricing: { markup: { flights: '500' } } },
    ],
  };
  // Version 10 differs from the store's 11, so `load()` upgrades the draft and also writes it back
  // at once.
  kv.set(KEY, JSON.stringify({ state: { draft }, version: 10 }));

  const upgraded = {
    transport: [{ costPrice: '900', validityStartDay: 3 }, { costPrice: '900' }],
    transportNotes: { 3: 'Fort' },
    hotels: [{ rooms: [{ totalRoomCost: '2000', paxDistribution: { adults: 1 } }, { totalRoomCost: '2000' }] }],
    extras: [{ category: 'sightseeing', perPerson: true, quantity: 1, note: '' }],
    flights: [],
    discount: { type: 'none' },
  };
  expect(restart().draft).toMatchObject({
    ...upgraded,
    startedAt: draft.startedAt,
    currency: { customer: 'USD', rate: '', locked: false },
    destinations: [],
    packages: [upgraded, { ...upgraded, pricing: { markup: { accommodation: '', flights: '500' } } }],
  });
  // Looks at the raw entry, to prove that the upgrade was stored and not only held in memory.
  expect(JSON.parse(kv.getString(KEY) ?? '')).toMatchObject({ version: 11, state: { draft: upgraded } });
});

test.each([
  'not JSON',
  'null',
  '{"state":null,"version":11}',
  '{"state":{"draft":"Goa"},"version":11}',
  '{"state":{"draft":{"hotels":7}},"version":11}',
])('%s counts as no draft', (value) => {
  // The first two values throw inside `load()`, one when parsed and one when null is taken apart.
  // A null state and a draft that is mere text get past that and fail the check for an object.
  kv.set(KEY, value);
  expect(restart().draft).toBeNull();
});

test.each([
  ['a blank draft', false, {}],
  ['what the app fills in', false, { leadId: 'l1', leadRef: 'LD-1', validUntil: '2026-01-14' }],
  ['a subject', true, { subject: 'Goa' }],
  ['a party', true, { pax: { adults: 6, children: 0, infants: 0 } }],
  ['a list that was emptied', true, { inclusions: '' }],
  ['a brief for the programme', true, { itinerary: { prompt: 'Slow days', days: [], origin: null } }],
])('%s is worth keeping: %s', (_name, expected, fields) => {
  // Each case lays its fields over a blank draft. An emptied list counts because it differs from
  // the blank value, while fields that the app fills in are left out of the comparison.
  expect(hasWork({ ...blankDraft(), ...fields })).toBe(expected);
});

/*
 * Checks the rules of the voucher desk from stored booking data to the words on screen: status,
 * issuing, sending, register and recipients. Most cases build a small booking, run it through
 * buildVoucherDesk and pass the resulting entry to the function under test, so a change to the
 * desk builder can fail tests of the other modules as well. The fixtures are shared between tests
 * and are spread into new objects where a case needs a variation.
 */
import type { Booking } from '@/records/bookings/Booking';
import type { BookingStay } from '@/records/bookings/BookingPackage';
import type { BookingVoucher, VoucherAudience } from '@/records/bookings/BookingVoucher';

import { AS_ON_FILE, recipientsOf, withDraft } from '../sheets/voucherAddresses';
import { buildVoucherDesk } from './buildVoucherDesk';
import { primaryAction } from './deskStatus';
import {
  audienceLeft,
  defaultIssueAudience,
  type IssueAnswer,
  type IssueAudience,
  issueRequestFor,
  planIssue,
  readIssueOutcome,
  summariseIssueRun,
} from './issuePlan';
import { audienceToSend, planSend, recipientsOnFile, recordRequestsFor } from './sendPlan';
import type { ServiceEligibility, VoucherDeskEntry } from './VoucherDeskEntry';
import { packTypes, voucherFileName, voucherHistory } from './voucherRegister';
import { entryFacts } from './voucherTexts';

/**
 * Names no audience, and the tests expect it to count as a guest copy.
 */
const guest: BookingVoucher = { voucherNumber: 'V1', status: 'issued' };
const supplier: BookingVoucher = { ...guest, audience: 'supplier' };
const sent = { ...guest, deliveries: [{ channel: 'email', sentAt: '2025-03-01T10:00:00Z' }] };
/**
 * Says nothing about being overridable, which must leave the entry ready; only an explicit false,
 * as in the next fixture, blocks it.
 */
const soft = { message: 'Not confirmed.' };
const hard = { message: 'Declined.', overridable: false };

/**
 * Builds the one entry of a booking with a single stay. Leaving out check means no policy at all,
 * so the desk goes by the booking's own flags; an empty check is still an answer for this stay and
 * takes precedence over them.
 */
function stay(fields: BookingStay, check?: ServiceEligibility): VoucherDeskEntry {
  const booking = { selectedPackage: { accommodations: [{ _id: 's', hotelName: 'Fort', ...fields }] } };
  const policy = check && { services: [{ serviceType: 'accommodation', serviceId: 's', ...check }] };
  return buildVoucherDesk(booking, policy).items[0] as VoucherDeskEntry;
}

/**
 * Each argument is the list of vouchers on one movement, starting on day 2, 3 and so on. Later
 * movements spell the provider with spaces, which must not split the group. The last movement has
 * no provider and forms an entry of its own.
 */
const cabs = (...vouchers: BookingVoucher[][]): Booking => ({
  selectedPackage: {
    transportation: [
      ...vouchers.map((held, i) => ({
        _id: `m${i}`,
        provider: i ? ' Cabs ' : 'Cabs',
        vehicleName: `Car ${i}`,
        validity: { startDay: 2 + i },
        vouchers: held,
      })),
      { _id: 'loose' },
    ],
  },
});
/**
 * The cast promises two entries for easy destructuring. A booking that yields one leaves the
 * second undefined at run time, so such tests take only the first.
 */
const entriesOf = (booking: Booking) => buildVoucherDesk(booking).items as [VoucherDeskEntry, VoucherDeskEntry];

describe('the desk', () => {
  // The columns are the case, the stay's fields, the server's check, the expected status and the
  // reason why the main action is disabled, null when it isn't.
  test.each<[string, BookingStay, ServiceEligibility | undefined, string, string | null]>([
    ['a soft blocker', {}, { blockers: [soft] }, 'ready', null],
    ['a hard blocker', {}, { blockers: [soft, hard] }, 'blocked', 'Declined.'],
    ['a sent guest copy and no other', { vouchers: [sent] }, {}, 'sent', null],
    ['one copy of two sent', { vouchers: [sent, supplier] }, {}, 'unsent', null],
    ['an older sent voucher', { vouchers: [{ version: 2, sentAt: '2024-01-01' }] }, {}, 'sent', null],
    ['an older replaced voucher', { vouchers: [{ isActive: false }] }, {}, 'ready', null],
    [
      'a newer, unsent revision',
      {
        vouchers: [
          { ...guest, revision: 3 },
          { ...sent, revision: 2 },
        ],
      },
      {},
      'unsent',
      null,
    ],
    ['the reissue flag alone', { vouchers: [guest], voucherReissueRequired: true }, undefined, 'stale', null],
    [
      'a sent copy and a supplier who was cancelled',
      { vouchers: [sent], supplierStatus: 'cancelled' },
      {},
      'stale',
      null,
    ],
    [
      'a sent copy, off the trip by a change',
      { vouchers: [sent], cancelledByAmendmentId: 'a' },
      {},
      'stale',
      'A change took this off the trip.',
    ],
    ['the flag beside a check', { vouchers: [guest], voucherReissueRequired: true }, {}, 'unsent', null],
    [
      'a blocked, stale copy',
      { vouchers: [guest] },
      { blockers: [hard], guestCopy: { state: 'stale' } },
      'stale',
      'Declined.',
    ],
    [
      'a soft blocker, off the trip by a change',
      { cancelledByAmendmentId: 'a' },
      { blockers: [soft] },
      'blocked',
      'A change took this off the trip.',
    ],
    [
      'a hard blocker, off the trip by a change',
      { cancelledByAmendmentId: 'a' },
      { blockers: [hard] },
      'blocked',
      'Declined.',
    ],
  ])('a stay with %s', (_, fields, check, status, disabledReason) => {
    // Status and reason are compared together because they can differ in kind: a blocked copy that
    // is already out of date stays "stale" yet still gives the blocker's reason.
    const entry = stay(fields, check);
    expect([entry.status, primaryAction(entry).disabledReason]).toEqual([status, disabledReason]);
  });

  test('transport is one entry for each provider, stale while a movement lacks the sheet', () => {
    // The third movement holds no sheet, so the group is stale and its guest copy undelivered,
    // although the other two were e-mailed.
    const [named, loose] = entriesOf(cabs([sent], [sent], []));
    expect(named).toMatchObject({
      key: 'transportation:Cabs',
      status: 'stale',
      copies: { guest: { delivered: false } },
    });
    // The movements start on days 2, 3 and 4, and of the three vehicles two are named and one is
    // counted.
    expect(entryFacts(named)).toBe('3 movements  ·  Day 2–4  ·  Car 0, Car 1 +1');
    expect(loose).toMatchObject({ title: 'Unassigned provider', supplier: { name: null } });
  });

  test('a provider that a change left one movement still gets its sheet', () => {
    // Neither movement names a provider, so both fall into one entry. The cancelled one must add
    // no blocker while another is still on the trip.
    const transportation = [{ _id: 'off', cancelledByAmendmentId: 'a' }, { _id: 'on' }];
    expect(entriesOf({ selectedPackage: { transportation } })[0]).toMatchObject({ status: 'ready', blockers: [] });
  });

  // The first two statuses have wording of their own; "confirmed" has none and appears as it is
  // stored.
  test.each([
    ['draft', 'Supplier not asked yet'],
    ['on-hold', 'Supplier on hold'],
    ['confirmed', 'Supplier confirmed'],
  ])('a supplier that is %s is told in words', (supplierStatus, words) => {
    // This stay has no place, dates or nights, so the supplier's status is the only fact left and
    // no separators appear.
    expect(entryFacts(stay({ supplierStatus }))).toBe(words);
  });

  test('an add-on goes by its name, a meal by its description', () => {
    // The permit comes first in the data but last in the result, since the desk puts meals before
    // permits. Its description must not replace its name.
    const permits = [{ _id: 'p', name: 'Insurance', description: 'Up to ten days.' }];
    const additionalItems = { permits, meals: [{ _id: 'm', description: 'Dinner' }] };
    const titles = entriesOf({ selectedPackage: { additionalItems } }).map(({ title }) => title);
    expect(titles).toEqual(['Dinner', 'Insurance']);
  });

  test('an itinerary shows once it has days or a voucher, and cannot be issued without days', () => {
    expect(buildVoucherDesk({}).summary.headline).toBe('Nothing on this booking takes a voucher yet');
    // A stored voucher is enough for the itinerary to show. Without days it can still be sent,
    // hence "unsent", but not issued again.
    const [itinerary] = entriesOf({ itinerary: { vouchers: [guest] } });
    expect([itinerary.status, planIssue([itinerary]).blockReason]).toEqual([
      'unsent',
      'The booking has no day-by-day itinerary to print.',
    ]);
    expect(planSend([itinerary], 'supplier').blockReason).toBe('Nothing to send: has no supplier copy.');
    // The preferred "both" stands even though an itinerary has no supplier copy.
    expect(defaultIssueAudience([itinerary], 'both')).toBe('both');
  });
});

test('the register lists a supplier’s sheet once, newest first, and marks only live rows out of date', () => {
  // The first voucher has neither number nor revision, so its file name falls back to the service
  // and to R1. The two dates fix the order of the rows.
  const vouchers = [
    { isActive: false, generatedAt: '2025-01-01' },
    { ...guest, revision: 2, issuedAt: '2025-02-01' },
  ];
  const accommodations = [{ _id: 's', vouchers, voucherReissueRequired: true }];
  // Both movements hold the same supplier sheet, which has no date and is expected after the dated
  // rows.
  const booking = { selectedPackage: { ...cabs([supplier], [supplier]).selectedPackage, accommodations } };
  const rows = voucherHistory(booking);
  // Four stored vouchers give three rows. The line's reissue flag marks revision 2 but not the
  // superseded one.
  expect(rows.map((row) => [row.status, row.isStale, voucherFileName(row)])).toEqual([
    ['issued', true, 'voucher-V1-R2.pdf'],
    ['superseded', false, 'voucher-accommodation-s-R1.pdf'],
    ['issued', false, 'voucher-V1-R1-supplier.pdf'],
  ]);
  // Unlike the register, the pack counts movements: three with the one that has no provider, two
  // of them with a sheet.
  expect(packTypes(booking).map(({ count, issued }) => [count, issued])).toEqual([
    [1, 1],
    [3, 2],
  ]);
});

describe('issuing', () => {
  test('proposes the copies that exist, and waits longer for two', () => {
    // The copy on file outweighs the preference: only a supplier copy exists, so "guest" gives way
    // to "supplier".
    expect(defaultIssueAudience([stay({ vouchers: [supplier] })], 'guest')).toBe('supplier');
    // Across a selection the existing copies are combined: one stay has the supplier's, the other
    // the guest's.
    expect(defaultIssueAudience([stay({ vouchers: [supplier] }), stay({ vouchers: [guest] })])).toBe('both');
    // A reason of blanks counts as none, so the request carries no override.
    expect(issueRequestFor(stay({}), 'both', ' ')).toEqual({
      path: 'issue',
      body: { services: [{ type: 'accommodation', serviceId: 's' }], audience: 'both' },
      timeout: 150_000,
    });
    // Transport is issued by supplier key instead of by a list of services, the reason is trimmed,
    // and the wait is longer than for a stay.
    expect(issueRequestFor(entriesOf(cabs([]))[0], 'both', ' Why ')).toMatchObject({
      body: { supplierKey: 'Cabs', override: { reason: 'Why' } },
      timeout: 180_000,
    });
  });

  // The columns are what a colleague issued, the vouchers when the entry was made, the vouchers
  // now, the chosen audience and what is left to issue. Null means that nothing is left. In the
  // last row neither voucher has a number, and that must not pass for a new copy.
  test.each<[string, BookingVoucher[], BookingVoucher[], IssueAudience, IssueAudience | null]>([
    ['no copy', [], [], 'both', 'both'],
    ['the guest copy', [], [guest], 'both', 'supplier'],
    ['the guest copy', [], [guest], 'guest', null],
    ['a newer revision', [guest], [{ ...guest, revision: 2 }], 'guest', null],
    ['no copy since one without a number', [{ status: 'issued' }], [{ status: 'issued' }], 'guest', 'guest'],
  ])('where a colleague has issued %s meanwhile', (_, before, vouchers, chosen, left) => {
    // The booking holds the later state, while the entry below is built from the earlier one.
    const booking = { selectedPackage: { accommodations: [{ _id: 's', vouchers }] } };
    expect(audienceLeft(stay({ vouchers: before }), chosen, booking)).toBe(left);
  });

  // The columns are the server's answer, the outcome, the message and the headline of a run with
  // that one entry. A partial result still counts as issued in the headline, and a blocker that
  // occurs twice is told once.
  test.each<[IssueAnswer, string, string, string]>([
    [{ vouchers: [{ voucherNumber: 'V1', revision: 2 }] }, 'issued', 'V1 · rev. 2', '1 voucher issued'],
    [
      { vouchers: [{ voucherNumber: 'V1', audience: 'guest' }], errors: [{ audience: 'supplier', error: 'No desk' }] },
      'partial',
      'Guest copy issued (V1); supplier copy failed: No desk',
      '1 of 1 issued',
    ],
    [
      { blocked: [{ blockers: [soft] }, { blockers: [soft, hard] }] },
      'blocked',
      'Not confirmed. Declined.',
      'The voucher was not issued',
    ],
    [{}, 'failed', 'Nothing was issued', 'The voucher was not issued'],
  ])('reads the answer %j as %s', (answer, outcome, message, headline) => {
    const read = readIssueOutcome(stay({}), { answer });
    expect([read.outcome, read.message, summariseIssueRun([read]).headline]).toEqual([outcome, message, headline]);
  });
});

describe('sending', () => {
  // The supplier's name and address come in through the check, and the supplier copy is on file,
  // so planSend includes these entries.
  const of = (name: string, email: string) =>
    stay({ vouchers: [supplier] }, { supplier: { name, contact: { email } } });

  test('a supplier copy goes to one supplier, at each of its addresses once', () => {
    // The names differ in case, the addresses in case and spaces. Both pairs must count as one,
    // and the first spelling, trimmed, is the one kept.
    const same = [of('Fort', ' Desk@fort.in '), of('FORT', 'desk@fort.in')];
    expect(planSend(same, 'supplier').blockReason).toBeNull();
    // A third entry with another supplier name is enough to block the send; its empty address
    // plays no part in that.
    expect(planSend([...same, of('Lake', '')], 'supplier').blockReason).toMatch(/^Each supplier gets their own copy/);
    expect(recipientsOnFile(same, 'supplier', null)).toEqual([{ email: 'Desk@fort.in', name: '', source: 'Fort' }]);
  });

  // In turn: nothing sent, so the guest goes first; the guest's sent, so the supplier's is left;
  // both sent, so the guest's is offered again; only a supplier copy, already sent, so there is no
  // guest copy to offer.
  test.each<[VoucherAudience, BookingVoucher[]]>([
    ['guest', [guest, supplier]],
    ['supplier', [sent, supplier]],
    ['guest', [sent, { ...sent, audience: 'supplier' }]],
    ['supplier', [{ ...sent, audience: 'supplier' }]],
  ])('begins with the %s copy of %j', (audience, vouchers) => {
    expect(audienceToSend([stay({ vouchers })])).toBe(audience);
  });

  test('a record names every movement', () => {
    // The two movements form one included entry. The movement without a provider holds no copy and
    // ends up in missing, so it gets no record.
    const { included } = planSend(entriesOf(cabs([guest], [guest])), 'guest');
    const requests = recordRequestsFor(included, { channel: 'whatsapp', to: 'Asha', note: '' });
    expect(requests.map(({ serviceId, recipientRole }) => [serviceId, recipientRole])).toEqual([
      ['m0', 'traveller'],
      ['m1', 'traveller'],
    ]);
  });

  // The columns are the typed text, the addresses left out before and those reached. Typing an
  // address on file adds no second one, and typing one that was left out brings it back in its
  // filed spelling. Two addresses joined by a comma in one draft add neither.
  test.each([
    ['ASHA@x.in', [], ['asha@x.in']],
    ['new@x.in, ', [], ['asha@x.in', 'new@x.in']],
    ['ASHA@x.in;', ['asha@x.in'], ['asha@x.in']],
    ['a@x.in,b@x.in,', ['asha@x.in'], []],
  ])('typing "%s" with %j left out reaches %j', (text, leftOut, reached) => {
    const onFile = [{ email: 'asha@x.in', name: '', source: '' }];
    expect(recipientsOf(withDraft({ ...AS_ON_FILE, leftOut }, text, onFile), onFile)).toEqual(reached);
  });
});

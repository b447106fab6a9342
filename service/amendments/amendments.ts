/*
 * Serves the changes made to a booking after it was sold, from preview to reversal and the notice
 * to the customer. `drafted` turns the form's payload into a priced amendment and `issuesOf` finds
 * what speaks against it. `approve` then applies it to the trip and moves the contract by its
 * total. Acts on a stored change first pass `allowed`. Bookings, orders and amendments are the
 * world's own records, altered in place.
 */
import type { AmendmentIssue, AmendmentPreview } from '@/booking/changes/amendment/AmendmentPreview';
import { moneyOf } from '@/booking/changes/amendment/amendmentFacts';
import { actsFor, type ChangeAct } from '@/booking/changes/amendment/changeActs';
import { taxOf } from '@/booking/changes/form/changeMoney';
import type { AmendmentPayload } from '@/booking/changes/form/payloadOf';
import { dayKey, todayKey } from '@/core/dates/dayKey';
import { round2 } from '@/core/money/moneyRounding';
import type { Booking } from '@/records/bookings/Booking';
import { readAmount } from '@/records/bookings/readAmount';

import { seedSettings } from '../agency/settings';
import { answer, found, isOwnerOrAdmin, refuse } from '../answers';
import { seedBookings } from '../bookings/bookingSeeds';
import { bookingOf, refuseIfLocked, resettle } from '../bookings/bookings';
import { idOf } from '../ids';
import { type Area, type Call, nowOf, recordsOf } from '../World';
import { changeTrip, revertTrip, type Trip } from './changeTrip';
import { moveContract } from './moveContract';
import { pricedAmendment, type StoredAmendment } from './pricedAmendment';

const PATH = '/bookings/:id/amendments';

/** A larger credit waits for a manager, whatever the form says. */
const FREE_CREDIT = 5000;

const recordsIn = (c: Call) => recordsOf(c.get('world'), seedBookings);
/**
 * Counts over all bookings of the world and never goes down, so an id isn't used again after a
 * deletion. A preview uses one up too.
 */
const seedCounter = () => ({ raised: 0 });

const changesOf = (c: Call): StoredAmendment[] =>
  recordsIn(c).amendments.filter(({ bookingId }) => bookingId === c.req.param('id'));

const changeOf = (c: Call) =>
  found(
    changesOf(c).find(({ id }) => id === c.req.param('change')),
    'Amendment',
  );

/**
 * Asks twice to tell two refusals apart. With every right granted, only the change's status can
 * stand in the way, which gives 409; with the user's own rights, what is still missing is a
 * manager, which gives 403.
 */
function allowed(c: Call, act: ChangeAct): StoredAmendment {
  refuseIfLocked(bookingOf(c));
  const change = changeOf(c);
  if (!actsFor(change, { edit: true, manage: true }).includes(act))
    refuse(409, `That cannot be done to a change that is ${change.status}.`);
  if (!actsFor(change, { edit: true, manage: isOwnerOrAdmin(c) }).includes(act))
    refuse(403, 'Only a manager can do this.');
  return change;
}

/**
 * `filter` makes a new array of the same order objects: altering an order alters the record, but
 * an order pushed here isn't stored until `approve` does so.
 */
function tripOf(c: Call): Trip {
  const booking = bookingOf(c);
  return { booking, orders: recordsIn(c).suppliers.filter(({ bookingId }) => bookingId === booking._id) };
}

function newChange(c: Call, noticeMode: string) {
  const { _id: bookingId, bookingNumber } = bookingOf(c);
  // Takes the number after the last dash and counts on from the highest: with `-1` and `-3`
  // present the next is `-4`. The 0 covers a booking without changes.
  const last = Math.max(0, ...changesOf(c).map(({ amendmentNumber }) => Number(amendmentNumber?.split('-').at(-1))));
  return {
    id: idOf('change', ++recordsOf(c.get('world'), seedCounter).raised),
    bookingId,
    amendmentNumber: `AM-${bookingNumber.slice(3)}-${last + 1}`,
    status: 'pending',
    createdAt: nowOf(c),
    customerNotice: { mode: noticeMode },
    consent: { status: noticeMode === 'request_acceptance' ? 'pending' : 'not_required' },
  };
}

async function drafted(c: Call) {
  refuseIfLocked(bookingOf(c));
  const { change, apply, costImpact, customerNotice, ...body }: AmendmentPayload = await c.req.json();
  const errors = (['description', 'reason'] as const)
    .filter((field) => !(body[field]?.length >= 5))
    .map((field) => ({ message: `The ${field} is too short` }));
  if (errors.length > 0) refuse(422, 'Validation failed', { errors });
  const { rate } = taxOf(recordsOf(c.get('world'), seedSettings).taxSettings, body.category);
  // The order counts: the service's own id, status and prices come after `body` and win over
  // fields of the same name in the request. `change` keeps only the dates, while `asked` holds the
  // full request that `issuesOf` reads.
  return {
    ...body,
    ...newChange(c, customerNotice.mode),
    ...pricedAmendment(bookingOf(c), costImpact, rate),
    change: { newStartDate: change?.newStartDate, newEndDate: change?.newEndDate },
    asked: { change, apply },
  };
}

function issuesOf({ tripDetails, payments }: Booking, amendment: StoredAmendment, today: string) {
  const { newStartDate, newEndDate, passengers } = amendment.asked?.change ?? {};
  const { total } = moneyOf(amendment);
  const lead = tripDetails?.passengers?.find(({ isLeadTraveller }) => isLeadTraveller);
  // Keeps the rows whose second entry is truthy. The fourth marks a warning that stops the change
  // from being raised, though it is listed among the warnings.
  const holding = (...issues: [code: string, holds: unknown, message: string, blocking?: true][]): AmendmentIssue[] =>
    issues.flatMap(([code, holds, message, blocking]) => (holds ? [{ code, message, blocking }] : []));
  // Without a new start, the new end is held against the trip's present one. A total of -12,000 on
  // a contract of 10,000 is a blocker, as 12,000 is more than the contract; a credit of exactly
  // 10,000 passes.
  return {
    blockers: holding(
      [
        'ENDS_FIRST',
        newEndDate && newEndDate < (newStartDate ?? dayKey(tripDetails?.startDate)),
        'The trip would end before it starts.',
      ],
      ['CREDIT_TOO_LARGE', -total > readAmount(payments?.totalAmount), 'The credit is larger than the whole contract.'],
    ),
    warnings: holding(
      ['LEAD_LEAVES', passengers?.removeIds?.includes(lead?._id ?? ''), 'Name another lead traveller first.', true],
      ['IN_THE_PAST', newStartDate && newStartDate < today, 'The new start lies in the past.'],
      ['AT_A_LOSS', total > 0 && readAmount(amendment.costImpact?.margin) < 0, 'This change is sold below its cost.'],
    ),
  };
}

/**
 * The contract must have moved before the booking is settled anew.
 */
function charge(c: Call, amount: number, amendment: StoredAmendment): void {
  moveContract(bookingOf(c), amount, amendment);
  resettle(c, bookingOf(c));
}

function approve(c: Call, amendment: StoredAmendment): void {
  const trip = tripOf(c);
  // `changeTrip` may add orders to the trip's own array. With three known beforehand, `slice(3)`
  // gives just the new ones, and those already stored aren't stored twice.
  const known = trip.orders.length;
  amendment.effects = changeTrip(trip, amendment);
  amendment.status = 'approved';
  recordsIn(c).suppliers.push(...trip.orders.slice(known));
  charge(c, moneyOf(amendment).total, amendment);
}

const raising: Area = (app) => {
  app.post(`${PATH}/preview`, async (c) => {
    const amendment = await drafted(c);
    const booking = bookingOf(c);
    const { totalAmountWithTax, gst } = amendment.tax;
    const contractBefore = readAmount(booking.payments?.totalAmount);
    const contractAfter = round2(contractBefore + totalAmountWithTax);
    // With 50,000 before, a change of -8,000 and 45,000 paid, the contract comes to 42,000 and
    // `owed` to -3,000: the balance is 0 and the refund 3,000.
    const owed = round2(contractAfter - readAmount(booking.payments?.totalPaid));
    const financials = {
      ...amendment.costImpact,
      isCredit: totalAmountWithTax < 0,
      totalAmountWithTax,
      tax: { primary: gst, secondary: { label: 'TCS', rate: 0 } },
      contractBefore,
      contractAfter,
      balanceBefore: readAmount(booking.payments?.balanceDue),
      balanceAfter: Math.max(0, owed),
      refundAfter: Math.max(0, -owed),
    };
    // `changeTrip` gets a deep copy, so that trying the change leaves the booking and its orders
    // alone. A change without price or cost has no financials to show.
    return answer(c, {
      ...issuesOf(booking, amendment, todayKey(c.get('world').now())),
      effects: changeTrip(JSON.parse(JSON.stringify(tripOf(c))), amendment),
      financials: financials.totalSellingPrice || financials.totalCostPrice ? financials : null,
    } satisfies AmendmentPreview);
  });

  app.post(PATH, async (c) => {
    const amendment = await drafted(c);
    const { blockers, warnings } = issuesOf(bookingOf(c), amendment, todayKey(c.get('world').now()));
    // The first blocker wins, then the first blocking warning. Other warnings don't hold the
    // change up.
    const [stop] = [...blockers, ...warnings.filter(({ blocking }) => blocking)];
    if (stop) refuse(422, stop.message);
    recordsIn(c).amendments.push(amendment);
    // A credit of exactly 5,000 is approved at once; one of 5,000.01 stays pending, as does a
    // change whose form asks for approval.
    if (!amendment.approvalRequired && amendment.tax.totalAmountWithTax >= -FREE_CREDIT) approve(c, amendment);
    return answer(c, amendment, 201);
  });

  app.post(`${PATH}/:change/reverse`, async (c) => {
    const earlier = allowed(c, 'reverse');
    const { reason, customerNotice } = await c.req.json();
    const quantity = earlier.costImpact?.quantity ?? 1;
    // Totals are turned back into prices for one unit: 9,000 for a quantity of 3 becomes -3,000
    // each.
    const opposite = (total: unknown) => -readAmount(total) / quantity;
    const unit = {
      quantity,
      sellingPrice: opposite(earlier.costImpact?.totalSellingPrice),
      costPrice: opposite(earlier.costImpact?.totalCostPrice),
    };
    const fresh = newChange(c, customerNotice.mode);
    // Taxed at the rate of the earlier change, not at today's settings, so that the two cancel
    // out. It is approved from the start and charged below without waiting for a decision.
    const reversal: StoredAmendment = {
      ...fresh,
      ...pricedAmendment(bookingOf(c), unit, earlier.tax?.gst?.rate ?? 0),
      amendmentType: earlier.amendmentType,
      category: earlier.category,
      status: 'approved',
      description: `Reversal: ${earlier.description}`,
      reason,
      effectiveDate: todayKey(c.get('world').now()),
      requestedBy: { source: 'agent' },
      reversesAmendmentId: earlier.id,
      effects: revertTrip(tripOf(c), earlier, fresh.id),
    };
    // Links the pair in both directions, as the reversal names the earlier change by its id.
    earlier.reversedByAmendmentId = fresh.id;
    recordsIn(c).amendments.push(reversal);
    charge(c, moneyOf(reversal).total, reversal);
    return answer(c, reversal, 201);
  });
};

/**
 * Each key is both the last part of the path and the act that `allowed` checks, so these functions
 * can rely on the change being open to them.
 */
const DECISIONS = {
  approve,
  // An approved change was charged on approval, so only one in processing is charged here.
  complete: (c, change) => {
    if (change.status === 'processing') charge(c, moneyOf(change).total, change);
    change.status = 'completed';
  },
  // Takes back what approval charged: a total of 4,000 moves the contract by -4,000. A change not
  // yet approved has moved nothing.
  cancel: (c, change) => {
    if (change.status === 'approved') charge(c, -moneyOf(change).total, change);
    change.status = 'cancelled';
  },
  reject: async (c, change) =>
    Object.assign(change, { status: 'rejected', rejectionReason: (await c.req.json()).reason }),
  consent: async (c, change) => Object.assign(change, { consent: await c.req.json() }),
} satisfies Partial<Record<ChangeAct, (c: Call, change: StoredAmendment) => unknown>>;

export const amendments: Area = (app) => {
  raising(app);

  for (const [act, decide] of Object.entries(DECISIONS)) {
    app.post(`${PATH}/:change/${act}`, async (c) => {
      const change = allowed(c, act as ChangeAct);
      // Some decisions read the request's body first; without the `await` the answer could show
      // the change as it was before.
      await decide(c, change);
      return answer(c, change);
    });
  }

  app.delete(`${PATH}/:change`, (c) => {
    const all = recordsIn(c).amendments;
    // `allowed` runs before the `splice` and throws on a refusal, so nothing is removed then. It
    // returns the stored object itself, which is why `indexOf` finds it.
    all.splice(all.indexOf(allowed(c, 'delete')), 1);
    return answer(c, null);
  });

  // Only drafts the words for the agent to look over; nothing is stored.
  app.get(`${PATH}/:change/notice`, (c) => {
    const { bookingNumber, metadata } = bookingOf(c);
    const { name, email } = metadata?.leadTraveller ?? {};
    const change = changeOf(c);
    const message = `Dear ${name},\n\nWe have changed your booking: ${change.description}. (${moneyOf(change).words})\n\nWith kind regards`;
    return answer(c, { recipient: email, subject: `A change to your booking ${bookingNumber}`, message });
  });

  app.post(`${PATH}/:change/notice`, async (c) => {
    const change = allowed(c, 'notice');
    const { mode, recipient } = await c.req.json();
    // An address under the reserved ending `.invalid` plays a failed delivery. The failure is kept
    // on the change, and the answer has status 200 with `success: false`.
    if (recipient.endsWith('.invalid')) {
      change.customerNotice = { mode, recipient, deliveryStatus: 'failed', deliveryError: 'No such mail server.' };
      return c.json({ success: false, message: `The notice could not be delivered to ${recipient}.` });
    }
    change.customerNotice = { mode, recipient, deliveryStatus: 'sent', sentAt: nowOf(c) };
    return answer(c, change);
  });
};

/*
 * Holds what the calls on a single quotation share: finding it, checking whether an act is
 * allowed, changing it and answering. quotationOf hands out the record from the world's list
 * itself, and written changes that object in place, so no step puts it back. What goes out passes
 * through described, which builds a new object and leaves the ids in the stored one.
 */
import { PERMISSIONS, type PermissionKey } from '@/core/roles/roles';
import { personName } from '@/core/text/personName';
import type { ConversationEntry } from '@/quotation/data/ConversationEntry';
import type { QuotationRecord } from '@/quotation/data/QuotationRecord';
import type { ActKey } from '@/quotation/data/quotationActs';
import { getQuotationCapabilities } from '@/quotation/data/quotationCapabilities';
import { seedStaff } from '../agency/staff';
import { found, need, refuse } from '../answers';
import { seedBookings } from '../bookings/bookingSeeds';
import { seedCustomers } from '../customers/customerSeeds';
import { idOf } from '../ids';
import { type Call, nowOf, recordsOf } from '../World';
import { type SeededQuotation, seedConversations, seedQuotations } from './quotationSeeds';

/** The path of one quotation; names such as "destinations" are other calls. */
export const ONE_QUOTATION = '/quotations/:id{[0-9a-f]+}';

export const quotationsIn = (c: Call) => recordsOf(c.get('world'), seedQuotations);

export function quotationOf(c: Call, permission: PermissionKey = PERMISSIONS.QUOTATION_READ): SeededQuotation {
  // The permission comes first, so a user without it is turned away before it shows whether the id
  // exists.
  need(c, permission);
  return found(
    quotationsIn(c).find(({ _id }) => _id === c.req.param('id')),
    'Quotation',
  );
}

/** The quotation as it is sent: with people and booking in place of their ids. */
export function described(c: Call, quotation: SeededQuotation): QuotationRecord {
  const world = c.get('world');
  const { metadata, workflow } = quotation;
  const customer = recordsOf(world, seedCustomers).find(({ _id }) => _id === metadata.customerId);
  // Only these six fields of a staff record go out. An id that matches nobody becomes null.
  const colleague = (id: unknown) => {
    const user = recordsOf(world, seedStaff).find(({ _id }) => _id === id);
    if (!user) return null;
    const { _id, firstName, lastName, email, mobile, role } = user;
    return { _id, firstName, lastName, email, mobile, role };
  };
  const booking = recordsOf(world, seedBookings).bookings.find(({ _id }) => _id === workflow.linkedBookingId);
  const { _id, customerType, customerDetails } = { ...customer };
  // The spreads at the end of this object add keys only where something was found: without a known
  // customer the bare customerId stays, and without a booking there is no linkedBooking.
  return {
    ...quotation,
    metadata: { ...metadata, ...(customer && { customerId: { _id, customerType, customerDetails } }) },
    workflow: {
      ...workflow,
      createdBy: colleague(workflow.createdBy),
      updatedBy: colleague(workflow.updatedBy),
    },
    ...(booking && { linkedBooking: { _id: booking._id, status: booking.status } }),
  };
}

export const capabilitiesOf = (c: Call, quotation: SeededQuotation) =>
  getQuotationCapabilities(described(c, quotation), c.get('world').now());

/** The quotation, for one of the acts that its state allows now. */
export function quotationFor(c: Call, permission: PermissionKey, ...acts: [ActKey, ...ActKey[]]): SeededQuotation {
  const quotation = quotationOf(c, permission);
  const states = acts.map((act) => capabilitiesOf(c, quotation).acts[act]);
  // One allowed act is enough. If none is, the reason of the first is given, so callers should
  // name the act that matters most first.
  if (!states.some(({ allowed }) => allowed)) {
    refuse(409, states[0]?.blockedReason ?? 'This cannot be done now.', { code: 'NOT_ALLOWED' });
  }
  return quotation;
}

const conversationOf = (c: Call, { _id }: SeededQuotation) =>
  recordsOf(c.get('world'), seedConversations).get(_id) ?? [];

/** Files what happened between the agency and the customer. */
export function file(c: Call, quotation: SeededQuotation, entry: Partial<ConversationEntry>): void {
  const talks = recordsOf(c.get('world'), seedConversations);
  const entries = conversationOf(c, quotation);
  const user = c.get('user');
  const made = { communicationDate: nowOf(c), loggedBy: user._id, loggedByName: personName(user) };
  // The quotation's sequence number takes the thousands: number 12 with three entries makes the
  // next id from 12003.
  const number = Number(quotation.metadata.sequenceNumber) * 1000 + entries.length;
  // The newest entry stands first. The caller's entry is spread last and may replace the kind, the
  // time or the author. A new list is set because a quotation without a conversation has none in
  // the map yet.
  talks.set(quotation._id, [{ _id: idOf('entry', number), entryKind: 'event', ...made, ...entry }, ...entries]);
}

/** Changes the quotation and answers as every step of its life does. */
export function written(c: Call, quotation: SeededQuotation, changes: Partial<SeededQuotation>, message: string) {
  // The change comes before the answer is built, so the data and the capabilities already show the
  // new state. updatedAt wins over one in the changes.
  Object.assign(quotation, changes, { updatedAt: nowOf(c) });
  return c.json({
    success: true,
    message,
    data: described(c, quotation),
    capabilities: capabilitiesOf(c, quotation),
  });
}

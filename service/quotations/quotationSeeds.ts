/*
 * Builds the quotations of a world and the conversation kept on each. Bookings are turned back
 * into the converted quotations they came from, dated backwards from the booking date, while the
 * rows become open quotations dated from the world's clock. Both kinds pass through a payload
 * builder and withDecimals before number, link and workflow are laid over the result. Customers,
 * leads and bookings are read through recordsOf, and a row finds its lead by the quotation id the
 * lead names. The conversations are built from the finished list and rely on its order, with the
 * rows at the end.
 */
import { DAY_MS, dayKeyToIso, todayKey } from '@/core/dates/dayKey';
import { personName } from '@/core/text/personName';
import type { ConversationEntry } from '@/quotation/data/ConversationEntry';
import type { AcceptanceEvidence, ChangeRequest, QuotationRecord, ShareLink } from '@/quotation/data/QuotationRecord';
import { packageName, primaryPackage } from '@/quotation/data/quotationPackages';
import { buildQuotationPayload } from '@/quotation/document/buildQuotationPayload';
import type { QuotationFormState } from '@/quotation/document/QuotationFormState';
import type { DraftCustomer } from '@/quotation/draft/QuotationDraft';
import { createPayload } from '@/quotation/draft/toQuotationState';

import { asSold } from '../bookings/amendedBookings';
import { withDecimals } from '../bookings/bookingMoney';
import { seedBookings } from '../bookings/bookingSeeds';
import type { SeededBooking } from '../bookings/bookingSideRecords';
import { type SeededCustomer, seedCustomers } from '../customers/customerSeeds';
import { idOf } from '../ids';
import { type SeededLead, seedLeads } from '../leads/leadSeeds';
import { recordsOf, type World } from '../World';
import { withOddDocument, withOddPrices } from './oddlyPriced';
import { AGENCY_CONTEXT, asQuoted, draftFor, type QuotedParty } from './quotationDrafts';
import { FIRST_OPEN_QUOTATION, QUOTATION_ROWS, type QuotationRow, quotationOfBooking } from './quotationRows';

/**
 * These fields are made required and non-null here, so the steps can read quotation.workflow and
 * quotation.metadata without checking for them first.
 */
export type SeededQuotation = QuotationRecord & {
  status: string;
  createdAt: string;
  updatedAt: string;
  editRevision: number;
  metadata: NonNullable<QuotationRecord['metadata']>;
  workflow: NonNullable<QuotationRecord['workflow']>;
};

const HOUR_MS = 3_600_000;

/** Those that became bookings, and behind them the ones that are still being worked on. */
export function seedQuotations(world: World): SeededQuotation[] {
  // Bookings count from one. Numbers up to 30 are kept, and the 31st booking gets 31 + 22 = 53,
  // because the 22 rows take 31 to 52.
  const booked = recordsOf(world, seedBookings).bookings.map((booking, i) =>
    bookedQuotation(booking, quotationOfBooking(i + 1)),
  );
  // The place in the list decides the number, so a row put in the middle would renumber those
  // after it and part them from the leads that name them.
  const open = QUOTATION_ROWS.map((row, i) => openQuotation(world, row, FIRST_OPEN_QUOTATION + i));
  return [...booked, ...open];
}

/**
 * Number 31 gives QT-2031 and sequence number 31. The sequence number is also what a later
 * customer reply uses to form the id of its change request.
 */
const numberedAs = (number: number) => ({ quotationNumber: `QT-${2000 + number}`, sequenceNumber: number });

type Priced = Pick<QuotationRecord, 'packageOptions' | 'selectedPackageId' | 'currency'>;

/** What is agreed when the quotation's package is accepted. */
export const snapshotOf = (quotation: Priced): AcceptanceEvidence['priceSnapshot'] => {
  // With no package to be found, the amount and the name stay undefined and the currency alone is
  // filled in.
  const option = primaryPackage(quotation);
  return {
    totalAmount: option?.pricing?.totalAmount,
    currency: quotation.currency?.baseCurrency,
    packageName: option && packageName(option, quotation.packageOptions?.indexOf(option) ?? 0),
  };
};

function bookedQuotation(booking: SeededBooking, number: number): SeededQuotation {
  const { metadata, tripDetails, selectedPackage, payments, bookingDate } = booking;
  // The booking says passengers where the quotation form says travellers, so they are taken out
  // here and put back under the other name.
  const { passengers, ...trip } = tripDetails ?? {};
  const bookedAt = bookingDate ?? '';
  const author = idOf('user', (number % 3) + 1);
  // Counts back from the booking, and a negative number counts forward. A booking of 20 March was
  // written on the 11th, sent on the 12th, accepted on the 19th and stood until the 25th. The
  // booking date has to be readable, since toISOString throws on an invalid date.
  const before = (days: number) => new Date(Date.parse(bookedAt) - days * DAY_MS).toISOString();
  const form = asQuoted<QuotationFormState>({
    status: 'converted',
    validityPeriod: { startDate: before(9), endDate: before(-5) },
    metadata: {
      quotationType: metadata?.customerType ?? 'b2c',
      quotationDate: before(9),
      subject: booking.title,
      customerId: metadata?.customerId,
      leadTraveller: metadata?.leadTraveller,
    },
    tripDetails: { ...trip, travellers: passengers },
    currency: booking.currency,
    packageOptions: [asSold(selectedPackage)],
    selectedPackageId: 1,
    itinerary: booking.itinerary,
    inclusionsExclusions: booking.inclusionsExclusions,
    termsAndConditions: booking.termsAndConditions,
    internalNotes: booking.internalNotes,
    paymentTerms: { structure: 'installments', installments: payments?.installments },
    cancellationPolicy: booking.cancellationPolicy,
  });
  // The payload is built as if on the day the quotation was written, not on the day of the
  // booking.
  const payload = withDecimals(buildQuotationPayload(form, new Date(before(9))));
  // The payload comes first so that the fields below win over its own. In metadata and workflow it
  // is spread again, as those two are added to and not replaced.
  return {
    ...payload,
    _id: idOf('quotation', number),
    createdAt: before(9),
    updatedAt: bookedAt,
    editRevision: 3,
    metadata: { ...payload.metadata, ...numberedAs(number), revisionNumber: 1 },
    shareLink: { token: `booked${number}`, viewCount: 3, firstViewedAt: before(8), lastViewedAt: before(2) },
    changeRequests: [],
    workflow: {
      ...payload.workflow,
      createdBy: author,
      updatedBy: author,
      sentAt: before(8),
      acceptedAt: before(1),
      convertedAt: bookedAt,
      linkedBookingId: booking._id,
      delivery: { sendCount: 1, firstSentAt: before(8), lastSentAt: before(8), channel: 'email', recipients: [] },
      acceptanceEvidence: {
        method: 'agent',
        channel: 'phone',
        acceptedByName: metadata?.leadTraveller?.name,
        priceSnapshot: snapshotOf(payload),
      },
    },
  };
}

/**
 * Gathers who a quotation is for from a customer, a lead or both. Without a customer the spread
 * yields an empty object, so each detail falls back to its default or to the lead.
 */
function partyOf({ customer, lead }: { customer?: SeededCustomer; lead?: SeededLead }): QuotedParty {
  const {
    companyName,
    primaryContact,
    email = '',
    mobile = '',
    commissionRate,
    ...person
  } = {
    ...customer?.customerDetails,
  };
  // A company goes by its company name; for anyone else the name is put together from the fields
  // left over in person.
  const name = companyName ?? personName(person);
  const type = customer?.customerType === 'b2b' ? 'b2b' : 'b2c';
  const draftCustomer: DraftCustomer | null = customer
    ? { id: customer._id, name, type, mobile: mobile ?? '', email: email ?? '', commissionRate }
    : null;
  // The lead's own details come first, then those of the primary contact, then the customer's. The
  // chain moves on at null or undefined only, so an empty text in the lead is kept.
  return {
    customer: draftCustomer,
    lead: {
      name: lead?.name ?? primaryContact?.name ?? name,
      email: lead?.email ?? primaryContact?.email ?? email ?? '',
      phone: lead?.phone ?? primaryContact?.mobile ?? mobile ?? '',
    },
    leadId: lead?._id ?? null,
  };
}

function openQuotation(world: World, row: QuotationRow, number: number): SeededQuotation {
  const _id = idOf('quotation', number);
  const now = world.now().getTime();
  const lead = recordsOf(world, seedLeads).find(({ quotations }) =>
    quotations?.some(({ quotationId }) => quotationId === _id),
  );
  // A customer named by the row wins over the one of the lead. If neither gives an id, no customer
  // is found and the draft gets null for it.
  const customerId = row.customer ? idOf('customer', row.customer) : lead?.customerId;
  const customer = recordsOf(world, seedCustomers).find((one) => one._id === customerId);
  // The extra hour leaves room for the first sending, which historyOf puts one hour after this. A
  // row of age 9 was thus written 9 days and 1 hour ago and first sent exactly 9 days ago.
  const createdAt = new Date(now - row.age * DAY_MS - HOUR_MS).toISOString();
  const party = partyOf({ customer, lead });
  const draft = draftFor(world, row, number, party);
  // An oddly priced row is changed twice: its draft before the payload is made, and the finished
  // payload again before the decimals are converted.
  const written = createPayload(row.oddlyPriced ? withOddPrices(draft) : draft, AGENCY_CONTEXT, new Date(createdAt));
  const payload = withDecimals(row.oddlyPriced ? withOddDocument(written) : written);
  // An empty list in the row means a quotation with no packages at all, whereas a row that leaves
  // packages out keeps what the payload has.
  const packageOptions = row.packages?.length === 0 ? [] : payload.packageOptions;
  const isChosen = row.status === 'accepted';
  // Put together before the final object because snapshotOf has to see the chosen package. An
  // accepted quotation takes its last one, so with 'Hills and backwaters' and 'With a private
  // pool' the second is selected; in every other status nothing is.
  const quotation = {
    ...payload,
    _id,
    status: row.status,
    packageOptions,
    selectedPackageId: isChosen ? (packageOptions.at(-1)?.optionId ?? null) : null,
    // An offer of the web app ends with its last day.
    ...(row.stands === 0 && {
      validityPeriod: {
        ...payload.validityPeriod,
        endDate: new Date(Date.parse(dayKeyToIso(todayKey(world.now()))) + DAY_MS - 1).toISOString(),
      },
    }),
  };
  const author = idOf('user', (number % 3) + 1);
  // The latest event lies half the age back, but at most two days: age 9 gives two days ago, age 1
  // half a day, age 0 this moment. This keeps it from falling before the quotation was written.
  const last = new Date(now - Math.min(row.age / 2, 2) * DAY_MS).toISOString();
  // Later spreads win inside the workflow, so the sending history is laid over the payload and
  // acceptance or decline over that. A revised row was last changed by another user than its
  // author: number 36 is written by user 1 and updated by user 2.
  return {
    ...quotation,
    status: row.status,
    createdAt,
    updatedAt: row.sent ? last : createdAt,
    editRevision: row.revision ?? 1,
    metadata: { ...payload.metadata, ...numberedAs(number), revisionNumber: row.revision ?? 1 },
    shareLink: linkOf(row, number, last),
    changeRequests: requestsOf(row, number, party.lead.name, last),
    workflow: {
      ...payload.workflow,
      createdBy: author,
      updatedBy: row.revision ? idOf('user', ((number + 1) % 3) + 1) : author,
      ...historyOf(row, createdAt, last, party.lead),
      ...(isChosen && {
        acceptedAt: last,
        acceptanceEvidence: {
          method: row.online ? 'customer_online' : 'agent',
          channel: row.online ? 'online' : 'phone',
          acceptedByName: party.lead.name,
          note: row.online ? '' : 'Confirmed on the phone, the purchase order follows.',
          priceSnapshot: snapshotOf(quotation),
        },
      }),
      ...(row.reason && {
        declinedAt: last,
        declineReason: { reason: row.reason, declinedBy: 'customer', comments: 'Told us on the phone.' },
      }),
    },
  };
}

/**
 * A quotation has a link only if it was sent and the link was either a channel or has been viewed.
 * The time of the last view is left out while there are no views.
 */
const linkOf = (
  { sent, views = 0, ownDomain }: QuotationRow,
  number: number,
  lastViewedAt: string,
): ShareLink | null =>
  sent && (views > 0 || sent.includes('link'))
    ? {
        token: `offer${number}`,
        revoked: false,
        viewCount: views,
        ...(views > 0 && { lastViewedAt }),
        ...(ownDomain && { usingCustomDomain: true, hostname: 'trips.bluelagoon.example' }),
      }
    : null;

/**
 * Ids are the number times ten plus the place, so quotation 36 has requests 360 and 361. More than
 * ten in one quotation would run into the ids of the next.
 */
const requestsOf = (row: QuotationRow, number: number, requestedByName: string, requestedAt: string) =>
  (row.requests ?? []).map((text, i): ChangeRequest => {
    // The mark is a single character, which is why slice(1) removes exactly that and leaves the
    // message.
    const resolved = text.startsWith('✓');
    return {
      _id: idOf('request', number * 10 + i),
      message: resolved ? text.slice(1) : text,
      source: (number + i) % 3 ? 'customer_link' : 'agent',
      requestedByName,
      requestedAt,
      resolved,
    };
  });

/** What the workflow keeps of a quotation that has been sent. */
function historyOf(row: QuotationRow, createdAt: string, last: string, lead: QuotedParty['lead']) {
  const { sent, followUp, revision = 1, requests = [] } = row;
  // A draft adds nothing, so it has no sentAt, and seedConversations takes that as a sign that
  // there is nothing to tell.
  if (!sent) return {};
  const firstSentAt = new Date(Date.parse(createdAt) + HOUR_MS).toISOString();
  // The two days make up for last lying two days back, so followUp 2 falls two days from now and
  // -1 yesterday. This holds from age 4 on; for a younger sent row the date would come out too
  // late.
  const nextAt = new Date(Date.parse(last) + ((followUp ?? 0) + 2) * DAY_MS).toISOString();
  // With a single sending, first and last time are the same. Addresses are kept for e-mail only,
  // and each sending after the first counts as one follow-up.
  return {
    sentAt: firstSentAt,
    delivery: {
      sendCount: sent.length,
      firstSentAt,
      lastSentAt: sent.length > 1 ? last : firstSentAt,
      channel: sent.at(-1),
      recipients: sent.at(-1) === 'email' ? [lead.email] : [],
      revisionSent: revision,
      ...(row.bounced && { lastErrorAt: firstSentAt, lastError: 'The mailbox of the customer is full.' }),
      ...(row.unsent && { unsentChanges: { since: last, lastAt: last, sections: ['Packages & pricing'] } }),
    },
    followUp: followUp === undefined ? {} : { count: Math.max(0, sent.length - 1), nextAt, lastOutcome: 'reached' },
    negotiation: requests.length > 0 ? { roundCount: requests.length, lastCustomerReplyAt: last } : {},
  };
}

/** What was said about each quotation, by its id, the newest first. */
export function seedConversations(world: World): Map<string, ConversationEntry[]> {
  const quotations = recordsOf(world, seedQuotations);
  const talks = quotations.map(({ _id, workflow, metadata }, i): [string, ConversationEntry[]] => {
    const sentAt = workflow.sentAt;
    // Unsent quotations still get an entry with an empty list, so every id is found in the map.
    if (!sentAt) return [_id, []];
    const author = String(workflow.createdBy);
    // The rows are the tail of the list, so the number of booked quotations is taken off the
    // index. With 40 quotations, index 18 gives 18 - (40 - 22) = 0, the first row; a booked one
    // gives a negative index and hence no chat.
    const chat = QUOTATION_ROWS[i - (quotations.length - QUOTATION_ROWS.length)]?.chat ?? [];
    const lines = chat.map((description, line): ConversationEntry => {
      // A chat begins with the customer and then alternates, so the order of the texts in the row
      // decides who is speaking.
      const isTheirs = line % 2 === 0;
      // Twenty ids are set aside for each quotation, which limits a chat to twenty lines. The
      // first line comes two hours after the sending and each further one an hour later.
      return {
        _id: idOf('line', i * 20 + line),
        source: 'customer_link_chat',
        entryKind: 'message',
        direction: isTheirs ? 'inbound' : 'outbound',
        communicationDate: new Date(Date.parse(sentAt) + (line + 2) * HOUR_MS).toISOString(),
        description,
        ...(isTheirs ? { contactPerson: metadata.leadTraveller?.name } : { loggedBy: author }),
      };
    });
    const sending: ConversationEntry = {
      _id: idOf('sending', i),
      entryKind: 'event',
      direction: 'outbound',
      communicationDate: sentAt,
      type: workflow.delivery?.channel,
      subject: 'Quotation sent',
      createdBy: author,
      isSystemGenerated: true,
    };
    // The chat is written oldest first and turned round here; the sending is older than all of it
    // and goes last.
    return [_id, [...lines.reverse(), sending]];
  });
  return new Map(talks);
}

/*
 * Turns the compact rows of LEAD_ROWS into full lead records, and those leads into the calls and
 * messages logged for them. Each lead is built from its row, its position in the list and the
 * world's clock, so dates move with the clock while ids, sources and phone numbers depend on
 * position. Customers and staff come from the same world through recordsOf, and the activity is
 * read from the seeded leads, so its times and names agree with theirs. Inserting a row in the
 * middle shifts the ids and derived values of the rows after it.
 */
import { addDaysKey, type CalendarDayKey, DAY_MS, todayKey } from '@/core/dates/dayKey';
import { personName } from '@/core/text/personName';
import type { Lead, LeadActivityEntry } from '@/records/leads/Lead';
import { PIPELINE_STAGES } from '@/records/leads/options/leadStatuses';
import { type StaffMember, seedStaff } from '../agency/staff';
import { type SeededCustomer, seedCustomers } from '../customers/customerSeeds';
import { idOf } from '../ids';
import { recordsOf, type World } from '../World';
import { LEAD_ROWS, type LeadRow } from './leadRows';

/**
 * Makes fields required that the handlers read without a check: the id for lookups, the status for
 * stage changes, and the creation time for sorting and response times.
 */
export type SeededLead = Lead & { _id: string; leadId: string; status: string; createdAt: string; archived?: boolean };

/** A contact or message of the lead with the id `leadId`. */
export type SeededActivity = LeadActivityEntry & { leadId: string; communicationDate: string };

const MINUTE_MS = 60_000;
const SOURCES = ['Website', 'Instagram', 'WhatsApp', 'Referral', 'Google Ads', 'Phone Call', 'Walk-in'];

/** Enquiries in every stage, then those with something odd about them. */
export const seedLeads = (world: World): SeededLead[] => LEAD_ROWS.map((row, i) => leadOf(world, row, i));

/**
 * The order of the spreads matters: row.more comes last and can replace any field, but values
 * already derived from that field are not worked out again.
 */
function leadOf(world: World, row: LeadRow, i: number): SeededLead {
  const now = world.now().getTime();
  // Negative days lie ahead, so before(-60) gives a time sixty days from now.
  const before = (days: number) => new Date(now - days * DAY_MS).toISOString();
  // row.from counts customers from 1, while row.owner below is an index from 0. That is why the
  // owner is tested against undefined: 0 is a valid owner.
  const customer = typeof row.from === 'number' ? recordsOf(world, seedCustomers)[row.from - 1] : undefined;
  const owner = row.owner === undefined ? undefined : recordsOf(world, seedStaff)[row.owner];
  // The extra minutes spread leads of the same age over the day. At i = 3 it is 3 * 97 + 25 = 316
  // minutes, so the lead arrived 5 hours 16 minutes before the full number of days.
  const createdAt = new Date(now - row.age * DAY_MS - ((i % 5) * 97 + 25) * MINUTE_MS).toISOString();
  const answered = row.contacted !== undefined;
  // Gives 8 to 57 minutes: i = 4 makes 52 % 50 = 2, so 10 minutes.
  const firstResponseMinutes = 8 + ((i * 13) % 50);
  const firstRespondedAt = new Date(Date.parse(createdAt) + firstResponseMinutes * MINUTE_MS).toISOString();
  // ISO times in UTC sort as text in order of time, so the second of the two is the later one.
  // This keeps the last contact from falling before the first response.
  const lastContactedAt = [firstRespondedAt, before(row.contacted ?? 0)].sort()[1];
  const strong = PIPELINE_STAGES.indexOf(row.status) >= 2 || row.status === 'converted';

  return {
    _id: idOf('lead', i + 1),
    leadId: `LD-${String(i + 1).padStart(4, '0')}`,
    ...enquirerOf(row, customer, i),
    ...tripOf(row, todayKey(world.now())),
    status: row.status,
    priority: row.priority ?? 'warm',
    source: SOURCES[i % SOURCES.length],
    labels: row.priority === 'hot' ? ['High Value'] : [],
    tags: [],
    notes: '',
    qualificationCriteria: {
      hasNeed: answered,
      hasTimeline: strong,
      hasBudget: strong,
      hasAuthority: strong,
      hasDocuments: false,
    },
    ...(strong && { qualifiedAt: lastContactedAt }),
    ...ownerOf(owner),
    contactAttempts: answered ? 2 : 0,
    ...(answered && { firstRespondedAt, firstResponseMinutes, lastContactedAt }),
    ...(row.followUp && {
      followUpDate: addDaysKey(todayKey(world.now()), row.followUp[0]),
      followUpReason: row.followUp[1],
      followUpCompleted: false,
      followUpHistory: [{ setAt: lastContactedAt, setByName: personName(owner), reason: row.followUp[1] }],
    }),
    quotations: (row.quotations ?? []).map((number) => ({
      quotationId: idOf('quotation', number),
      quotationRef: `QT-${2000 + number}`,
    })),
    ...(row.status === 'converted' && { convertedToBookingRef: `BK-${1000 + Number(row.quotations?.[0])}` }),
    statusHistory: stagesOf(row.status).map((status, step, stages) => ({
      status,
      changedAt: new Date(
        Date.parse(createdAt) + ((now - Date.parse(createdAt)) * step) / (stages.length + 1),
      ).toISOString(),
      changedByName: step === 0 ? 'Website form' : personName(owner),
    })),
    internalNotes:
      row.odd === 'detailed'
        ? [
            { note: 'Never ring before six.', isImportant: true, addedAt: before(2), addedByName: personName(owner) },
            { note: 'Liked the tea estate bungalow.', addedAt: before(4), addedByName: personName(owner) },
          ]
        : [],
    ...(row.odd === 'comingBack' && { reengageAt: before(-60) }),
    assignmentHistory: owner ? [{ at: createdAt, toUserName: personName(owner), method: 'fallback' }] : [],
    createdAt,
    updatedAt: answered ? lastContactedAt : createdAt,
    ...row.more,
  };
}

/**
 * An absent owner gives explicit nulls, not missing keys, so spreading the result over a lead that
 * had an owner clears both fields.
 */
export const ownerOf = (owner: StaffMember | undefined) => ({
  assignedTo: owner?._id ?? null,
  assignedToName: owner ? personName(owner) : null,
});

/** Every stage on the way to this one. */
function stagesOf(status: string): string[] {
  // The order of PIPELINE_STAGES is the path itself. A status outside it is taken to follow
  // straight on from new. leadOf divides the lead's age by one more than the number of stages, so
  // three stages start at 0, 1/4 and 2/4 of it and the last change lies before now.
  const place = PIPELINE_STAGES.indexOf(status);
  return place < 0 ? ['new', status] : PIPELINE_STAGES.slice(0, place + 1);
}

function enquirerOf({ from }: LeadRow, customer: SeededCustomer | undefined, i: number) {
  // Without a customer record, from is the enquirer's name, and phone and email are made up from
  // the position and that name.
  if (!customer) {
    const name = String(from);
    const phone = `+91 98${String(760 + i * 3)} ${String(41_207 + i * 731)}`;
    const email = `${name.toLowerCase().replace(/[^a-z]+/g, '.')}@mail.example`;
    return { name, phone, phoneNormalized: phone.replace(/ /g, ''), email };
  }
  // What remains in person after the contact fields are taken out is what personName gets when
  // there is no primary contact or company.
  const { companyName, primaryContact, mobile, mobileNormalized, email, ...person } = customer.customerDetails;
  return {
    name: primaryContact?.name ?? personName(person),
    phone: mobile,
    phoneNormalized: mobileNormalized,
    email,
    customerId: customer._id,
    customerName: companyName ?? personName(person),
  };
}

/**
 * With stops of 2 and 3 nights and starts = 30, the trip runs from day 30 to day 35. A text in
 * starts becomes the precision, without start and end dates.
 */
function tripOf({ stops, starts, party, budget }: LeadRow, today: CalendarDayKey) {
  const nights = stops.reduce((sum, [, stay]) => sum + stay, 0);
  // A party given as a plain number has a paxCount but no split into adults, children and infants;
  // [2, 1, 0] gives the split and a paxCount of 3.
  const [adults, children, infants] = Array.isArray(party) ? party : [];
  // A pair such as [100000, 150000] is kept as the bounds, with its middle, 125000, as the budget.
  // A single figure leaves both bounds null.
  const [budgetMin, budgetMax] = Array.isArray(budget) ? budget : [null, null];
  return {
    destinations: stops.map(([city, stay], i) => ({ city, nights: stay, order: i + 1 })),
    departureCity: 'Mumbai',
    ...(typeof starts === 'number'
      ? {
          datePrecision: 'range',
          travelStartDate: addDaysKey(today, starts),
          travelEndDate: addDaysKey(today, starts + nights),
        }
      : { datePrecision: starts ?? 'unknown' }),
    ...(starts === 'month' && { travelMonth: addDaysKey(today, 60).slice(0, 7) }),
    partyKnown: party !== undefined,
    paxCount: typeof party === 'number' ? party : (party?.reduce((sum, count) => sum + count) ?? null),
    adults,
    children,
    infants,
    budget: Array.isArray(budget) ? (budget[0] + budget[1]) / 2 : budget,
    budgetMin,
    budgetMax,
    currency: 'INR',
    budgetType: 'total',
    budgetFlexibility: 'flexible_10',
  };
}

/** What was said in the first contact and in the last one. */
export function seedLeadActivity(world: World): SeededActivity[] {
  // Ids are reserved in pairs by position: the lead at index 3 owns talk 7 and 8, even if it uses
  // one or neither.
  return recordsOf(world, seedLeads).flatMap((lead, i): SeededActivity[] => {
    const { _id: leadId, firstRespondedAt, lastContactedAt, assignedToName, quotations } = lead;
    if (!firstRespondedAt || !lastContactedAt) return [];
    const loggedByName = assignedToName ?? 'Meera Nair';
    const first: SeededActivity = {
      _id: idOf('talk', i * 2 + 1),
      leadId,
      entryKind: 'contact',
      type: 'call',
      direction: 'outbound',
      subject: 'First call',
      description: 'Asked about the dates and who travels.',
      outcome: 'connected',
      communicationDate: firstRespondedAt,
      createdAt: firstRespondedAt,
      loggedByName,
    };
    // Equal times mean that the first response was also the last contact, so a second entry would
    // tell of the same moment twice.
    if (firstRespondedAt === lastContactedAt) return [first];
    const sent = Boolean(quotations?.length);
    const last: SeededActivity = {
      ...first,
      _id: idOf('talk', i * 2 + 2),
      entryKind: 'message',
      type: i % 3 ? 'whatsapp' : 'email',
      direction: i % 2 ? 'inbound' : 'outbound',
      subject: null,
      description: sent ? 'The quotation, with photos of both hotels.' : 'Will write again when the dates are settled.',
      outcome: null,
      communicationDate: lastContactedAt,
      createdAt: lastContactedAt,
    };
    return [last, first];
  });
}

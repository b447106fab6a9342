/*
 * Holds example leads as a compact table, with a helper that builds each row and a few routes that
 * rows share. Times are given in days from today, so the table needs no change as the calendar
 * moves on. What the columns have no place for goes into a partial lead record on the row. Most
 * rows stand grouped by status; the unusual ones come at the end.
 */
import type { Lead } from '@/records/leads/Lead';

import { idOf } from '../ids';

/**
 * Each value marks exactly one row, and those rows are the last eight of the table, aged 80 to 87
 * days, older than all others. The mark doesn't set the data: the row has to state it as well, as
 * "emailOnly" does by setting both phone fields to null.
 */
export type LeadOddity =
  'nameless' | 'emailOnly' | 'localNumber' | 'ownerLeft' | 'comingBack' | 'loneFollowUp' | 'plainStops' | 'detailed';

/**
 * Days run in two directions: age and contacted count back from today, while starts and followUp
 * count forward and may be negative, so a follow-up of -4 was due four days ago. Zero is a real
 * value, with owner 0 a place among the staff and contacted 0 meaning today, so a reader has to
 * test for undefined and not for falsy. In every row contacted is no greater than age, which keeps
 * the contact from coming before the enquiry.
 */
export type LeadRow = {
  /** A customer by number, or somebody new by name. */
  from: number | string;
  /**
   * The type accepts any string, so the compiler doesn't catch a mistyped status. Every row that
   * is "proposal_sent", "negotiation" or "converted" names a quotation, and no quotation number is
   * used by two rows; a new row should keep to both.
   */
  status: string;
  /** Days since the enquiry arrived. */
  age: number;
  /**
   * The nights of a trip are the sum over its stops, and an empty list means that no route is
   * known. The "plainStops" row leaves this empty and puts bare city names into its extra fields
   * instead.
   */
  stops: [city: string, nights: number][];
  /** Days from today to the departure, the month it falls in, or "flexible". */
  starts?: number | 'month' | 'flexible';
  /**
   * A bare number is a head count with no split by age: [2, 2, 1] is a party of five with two
   * children and an infant, while 24 says only how many travel.
   */
  party?: [adults: number, children: number, infants: number] | number;
  /**
   * A pair is a range from low to high. The figure is for each traveller where the extra fields
   * set budgetType to "per_person", so 30,000 for a party of 24 stands for 720,000 in all.
   */
  budget?: number | [from: number, to: number];
  /**
   * Left out for a lead that is neither; the scoring in leadDesk.ts gives 15 points for hot, none
   * for cold and 8 for anything else.
   */
  priority?: 'hot' | 'cold';
  /** Place among the staff; none leaves the lead in the pool. */
  owner?: number;
  /** Days since the last contact; none where nobody has answered. */
  contacted?: number;
  /** Days from today to the follow-up. */
  followUp?: [days: number, reason: string];
  /** Quotations by number, the accepted one first. */
  quotations?: number[];
  /** What sets it apart, for `SEEDED_LEADS`; the days that go with that are worked out in `seedLeads`. */
  odd?: LeadOddity;
  /**
   * Lead fields as they are, for what has no column. The four left out can't be set here, so the
   * status stays in its one column and the creation date isn't stated beside the age.
   */
  more?: Omit<Lead, '_id' | 'leadId' | 'status' | 'createdAt'>;
};

/**
 * The optional columns are spread last and would win over the first four, which is why their type
 * leaves those four out. This parameter is the set of columns and may itself hold a field called
 * more, so lead fields such as lostReason sit one level deeper.
 */
const row = (
  from: LeadRow['from'],
  status: string,
  age: number,
  stops: LeadRow['stops'],
  more: Omit<LeadRow, 'from' | 'status' | 'age' | 'stops'> = {},
): LeadRow => ({ from, status, age, stops, ...more });

/**
 * Rows share these arrays by reference, so a change made in place to one route would show in each
 * lead that uses it.
 */
const BALI: LeadRow['stops'] = [
  ['Ubud', 3],
  ['Seminyak', 3],
];
/**
 * Four nights. A row that goes further spreads this into a new list, as the one that adds two
 * nights in Kovalam and comes to six.
 */
const KERALA: LeadRow['stops'] = [
  ['Kochi', 1],
  ['Munnar', 2],
  ['Alappuzha', 1],
];
/**
 * Five nights, or six in the row that adds Agra.
 */
const RAJASTHAN: LeadRow['stops'] = [
  ['Jaipur', 2],
  ['Jodhpur', 1],
  ['Udaipur', 2],
];
/**
 * A single stop still needs the outer list, since a route is a list of pairs.
 */
const GOA: LeadRow['stops'] = [['Goa', 4]];
const MALDIVES: LeadRow['stops'] = [['Maldives', 4]];
const MANALI: LeadRow['stops'] = [['Manali', 4]];

/**
 * Days without contact, shared by two rows aged 15 and 20 days, so the last contact still falls
 * after each enquiry. Raising it above 15 would break that for the younger lead.
 */
const quiet = 12;

/** The leads from LD-0001 on; `seedLeads` makes whole records of them. */
export const LEAD_ROWS: readonly LeadRow[] = [
  row(1, 'new', 0, BALI, { starts: 'month', party: 2, budget: [180_000, 220_000], priority: 'hot', owner: 2 }),
  row('Tanvi Shah', 'new', 0, GOA, { starts: 34, party: [2, 1, 0], budget: 80_000 }),
  row('Mohammed Irfan', 'new', 1, [], { more: { destination: 'Somewhere cool in May', source: 'WhatsApp' } }),
  row('Rebecca Lobo', 'new', 2, MALDIVES, { starts: 55, party: 2, budget: 350_000, priority: 'hot', owner: 2 }),
  row('Siddharth Jain', 'new', 3, KERALA, { starts: 'flexible', priority: 'cold', owner: 0 }),
  row(22, 'new', 0, MANALI, { starts: 18, party: [6, 2, 0], owner: 2 }),
  row('Aditi Ghosh', 'contacted', 4, KERALA, {
    starts: 40,
    party: [2, 0, 0],
    budget: 95_000,
    owner: 2,
    contacted: 1,
    followUp: [0, 'Confirm the dates with her husband'],
  }),
  row('Kunal Verma', 'contacted', 6, BALI, {
    starts: 71,
    party: [4, 0, 0],
    owner: 1,
    contacted: 3,
    followUp: [-1, 'Wants villas, not rooms'],
  }),
  row('Nisha Balakrishnan', 'contacted', 15, RAJASTHAN, { starts: 'month', party: 5, owner: 2, contacted: quiet }),
  row('Gurdeep Sandhu', 'contacted', 3, GOA, { starts: 12, party: [8, 0, 0], budget: 240_000, contacted: 2 }),
  row(24, 'contacted', 9, MALDIVES, {
    starts: 'flexible',
    party: 2,
    priority: 'cold',
    owner: 0,
    contacted: 8,
    followUp: [4, 'Back from Surat on Thursday'],
  }),
  row('Vandana Krishnamurthy-Richardson', 'qualified', 8, [...KERALA, ['Kovalam', 2]], {
    starts: 44,
    party: [2, 2, 1],
    budget: [150_000, 190_000],
    priority: 'hot',
    owner: 2,
    contacted: 1,
    followUp: [1, 'Send two options for Munnar'],
  }),
  row('Akash Tiwari', 'qualified', 10, MANALI, {
    starts: 26,
    party: [2, 0, 0],
    budget: 60_000,
    owner: 2,
    contacted: 2,
  }),
  row(7, 'qualified', 12, RAJASTHAN, {
    starts: 63,
    party: 24,
    budget: 30_000,
    owner: 1,
    contacted: 5,
    more: { budgetType: 'per_person', travelType: 'Group Tour', labels: ['Corporate'] },
  }),
  row('Sneha Patil', 'qualified', 14, GOA, { starts: 20, party: [2, 0, 0], owner: 2, contacted: 9 }),
  row('Rajat Khanna', 'qualified', 7, BALI, {
    starts: 90,
    party: [2, 1, 0],
    budget: 260_000,
    owner: 0,
    contacted: 3,
    followUp: [-4, 'Passport of the child'],
  }),
  row(4, 'proposal_sent', 11, MALDIVES, {
    starts: 58,
    party: 2,
    budget: 400_000,
    priority: 'hot',
    owner: 2,
    contacted: 2,
    followUp: [2, 'Ask how she likes the overwater villa'],
    quotations: [31],
  }),
  row(31, 'proposal_sent', 13, KERALA, {
    starts: 30,
    party: [4, 0, 0],
    owner: 2,
    contacted: 4,
    quotations: [32],
  }),
  row(32, 'proposal_sent', 20, RAJASTHAN, {
    starts: 47,
    party: [3, 0, 0],
    owner: 1,
    contacted: quiet,
    quotations: [33],
  }),
  row(33, 'proposal_sent', 9, GOA, {
    starts: 15,
    party: [2, 0, 0],
    owner: 2,
    contacted: 1,
    followUp: [0, 'The offer ends tonight'],
    quotations: [34],
  }),
  row(19, 'proposal_sent', 16, [...RAJASTHAN, ['Agra', 1]], {
    starts: 80,
    party: [2, 0, 0],
    budget: 2_400,
    owner: 0,
    contacted: 6,
    quotations: [35],
    more: { currency: 'GBP' },
  }),
  row(11, 'negotiation', 22, GOA, {
    starts: 38,
    party: 60,
    budget: 1_800_000,
    priority: 'hot',
    owner: 1,
    contacted: 1,
    followUp: [1, 'Hall hire to be taken out of the price'],
    quotations: [36],
    more: { travelType: 'MICE' },
  }),
  row(34, 'negotiation', 18, BALI, {
    starts: 28,
    party: [2, 0, 0],
    owner: 2,
    contacted: 2,
    quotations: [37],
  }),
  row(35, 'negotiation', 25, MANALI, {
    starts: 10,
    party: [4, 2, 0],
    owner: 2,
    contacted: 3,
    followUp: [-2, 'Wants the volvo instead of a cab'],
    quotations: [38],
  }),
  row(36, 'negotiation', 19, KERALA, {
    starts: 66,
    party: [2, 0, 0],
    owner: 0,
    contacted: 7,
    quotations: [39],
  }),
  row(37, 'follow_up', 30, RAJASTHAN, {
    starts: 'month',
    party: 4,
    owner: 2,
    contacted: 5,
    followUp: [6, 'Decides after the school exams'],
    quotations: [40],
  }),
  row('Omkar Naik', 'follow_up', 27, GOA, {
    starts: 50,
    party: [6, 0, 0],
    owner: 2,
    contacted: 6,
    followUp: [3, 'Group size'],
  }),
  row(12, 'follow_up', 33, MALDIVES, {
    starts: 100,
    party: 2,
    owner: 1,
    contacted: 10,
    followUp: [-6, 'Leave not approved yet'],
  }),
  row('Bhavana Reddy', 'follow_up', 21, MANALI, { starts: 'flexible', party: [2, 0, 0], owner: 0, contacted: 4 }),
  row('Thomas Kurian', 'on_hold', 45, BALI, {
    starts: 120,
    party: [2, 0, 0],
    owner: 2,
    contacted: 14,
    followUp: [30, 'New job'],
  }),
  row('Yamini Sharma', 'on_hold', 52, KERALA, { starts: 'month', party: 3, owner: 1, contacted: 20 }),
  row(2, 'converted', 60, BALI, { starts: 48, party: [2, 0, 0], owner: 2, contacted: 15, quotations: [2] }),
  row(10, 'converted', 75, MALDIVES, { starts: 30, party: [2, 0, 0], owner: 2, contacted: 30, quotations: [10] }),
  row(16, 'converted', 64, RAJASTHAN, { starts: 16, party: [2, 0, 0], owner: 0, contacted: 20, quotations: [16] }),
  row(20, 'converted', 70, BALI, { starts: 12, party: [4, 1, 1], owner: 1, contacted: 9, quotations: [20] }),
  row('Lalit Mehra', 'lost', 40, GOA, {
    starts: -5,
    party: [2, 0, 0],
    owner: 2,
    contacted: 22,
    more: { lostReason: 'Price Too High' },
  }),
  row('Irene Paul', 'lost', 35, MALDIVES, {
    starts: 'month',
    party: 2,
    owner: 0,
    contacted: 18,
    more: { lostReason: 'Postponed Travel' },
  }),
  row('Sameer Wagh', 'lost', 28, MANALI, {
    starts: 5,
    party: 7,
    owner: 2,
    contacted: 16,
    more: { lostReason: 'Chose Competitor' },
  }),
  row('K. Malhotra', 'duplicate', 0, BALI, { starts: 'month', party: 2, owner: 2, contacted: 0 }),
  row('Cheap Flights 4 U', 'spam', 5, [], { contacted: 5, more: { source: 'Email Campaign' } }),
  row('', 'contacted', 80, [], { odd: 'nameless', owner: 2, contacted: 3, more: { email: null, departureCity: null } }),
  row('Ingrid Solberg', 'contacted', 81, KERALA, {
    odd: 'emailOnly',
    starts: 'month',
    party: [1, 0, 0],
    owner: 2,
    contacted: 2,
    more: { phone: null, phoneNormalized: null },
  }),
  row('Harish Kamath', 'contacted', 82, GOA, {
    odd: 'localNumber',
    owner: 2,
    contacted: 4,
    more: { phone: '98765 43210', phoneNormalized: null, source: 'Walk-in' },
  }),
  row('Pallavi Joshi', 'qualified', 83, MANALI, {
    odd: 'ownerLeft',
    contacted: 5,
    more: { assignedTo: idOf('user', 99), assignedToName: 'Nikhil Rane' },
  }),
  row('Zubin Mistry', 'lost', 84, BALI, {
    odd: 'comingBack',
    party: [2, 0, 0],
    owner: 2,
    contacted: 30,
    more: { lostReason: 'Timing Not Right' },
  }),
  row('Asha Menon', 'follow_up', 85, RAJASTHAN, {
    odd: 'loneFollowUp',
    owner: 2,
    contacted: 6,
    followUp: [9, 'After her brother’s wedding'],
    more: { followUpHistory: [], followUpTime: '11:30' },
  }),
  row('Gopal Shenoy', 'contacted', 86, [], {
    odd: 'plainStops',
    party: 24,
    owner: 2,
    contacted: 5,
    more: { destinations: ['Varanasi', 'Ayodhya'], travelType: 'Pilgrimage' },
  }),
  row('Natasha Fernandes', 'qualified', 87, KERALA, {
    odd: 'detailed',
    starts: 75,
    party: [2, 2, 0],
    budget: 45_000,
    owner: 2,
    contacted: 1,
    more: {
      alternatePhone: '+91 22 4971 0200',
      alternateEmail: 'fernandes.family@mail.example',
      preferredContactMethod: 'whatsapp',
      preferredContactTime: 'evening',
      preferredLanguage: 'Konkani',
      address: { street: '14 Hill Road', city: 'Mumbai', state: 'Maharashtra', country: 'India', pincode: '400050' },
      destination: 'Kerala',
      travelType: 'Family Holiday',
      duration: '4N/5D',
      flexibleDates: true,
      dateFlexibility: 'plus_minus_3_days',
      childAges: [4, 9],
      budgetType: 'per_person',
      preferredHotelCategory: '4-5 Star',
      mealPlan: 'MAP (Breakfast + Dinner)',
      roomType: 'Connecting Rooms',
      dietaryRequirements: 'Vegetarian',
      accessibilityNeeds: 'No stairs: her husband walks with a stick',
      specialRequests: 'Their tenth anniversary falls on the houseboat night. No drive longer than four hours.',
      servicesRequired: { flightBooking: true, airportTransfers: true },
      interests: ['Wildlife', 'Food Tours'],
      labels: ['VIP', 'Early Booker'],
      tags: ['anniversary', 'school holidays'],
      notes: 'Compares every price with what she finds online.',
      source: 'Referral',
      leadSource: 'Web form',
      referredBy: { customerName: 'Ananya Rao' },
      campaignName: 'Backwaters for families',
      createdByName: 'Arjun Kapoor',
    },
  }),
];

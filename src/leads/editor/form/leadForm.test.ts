import { blankLead, EMPTY_LEAD, type LeadForm } from './LeadForm';
import { toFormState } from './toFormState';
import { toLeadPayload } from './toLeadPayload';
import { countChange, dateChange, flexibilityChange, monthOptions, precisionChange, typedAge } from './tripChanges';
import { validateLead } from './validateLead';

const form = (fields: Partial<LeadForm> = {}): LeadForm => ({ ...blankLead(), ...fields });
const stop = (city: string, nights: number | null = null) => ({ city, country: '', nights });
const MARCH = { travelStartDate: '2031-03-01', travelEndDate: '2031-03-05' };

test('a blank lead takes a currency of three letters, and shares nothing', () => {
  expect([' usd ', 'EURO', 'U5D', '', null].map((code) => blankLead(code).currency)).toEqual([
    'USD',
    ...Array(4).fill('INR'),
  ]);
  expect(blankLead().address).not.toBe(EMPTY_LEAD.address);
});

test('an older lead is read with what it lacks filled in', () => {
  const read = toFormState({
    destinations: ['Kochi', { city: 'Munnar', nights: 0 }],
    // Midnight in India, wherever this phone is.
    travelStartDate: '2031-02-28T18:30:00.000Z',
    travelEndDate: 'soon',
    paxCount: 4,
    children: 3,
    childAges: [0],
    budgetMax: 5000,
    source: '',
    assignedTo: 'u1',
  });
  expect(read).toMatchObject({
    destinations: [
      { city: 'Kochi', nights: null },
      { city: 'Munnar', nights: 0 },
    ],
    datePrecision: 'exact',
    travelStartDate: '2031-03-01',
    travelEndDate: '',
    partyKnown: true,
    childAges: [0, null, null],
    budgetMode: 'range',
    budgetMin: '',
    source: '',
    dietaryRequirements: 'None',
  });
  expect(JSON.parse(JSON.stringify(toLeadPayload(read)))).not.toHaveProperty('source');
  expect(read).not.toHaveProperty('assignedTo');
});

test.each<[Partial<LeadForm>, object]>([
  [{ budgetMode: 'range', budgetMin: 1000, budgetMax: 2001, budget: 9 }, { budget: 1501 }],
  [
    { budgetMode: 'range', budgetMax: 5000 },
    { budget: 5000, budgetMin: null },
  ],
  [
    { budget: 700, budgetMin: 1, budgetMax: 2 },
    { budget: 700, budgetMin: null, budgetMax: null },
  ],
  [MARCH, { duration: '4N/5D' }],
  [{ ...MARCH, duration: '5N/6D' }, { duration: '5N/6D' }],
  [{ partyKnown: true, children: 3, childAges: [0, null, 7, 9] }, { childAges: [0, 7] }],
  [{ children: 1, childAges: [7] }, { childAges: [] }],
  [
    { name: ' Asha ', departureCity: ' Pune ', tags: [' a ', ' '] },
    { name: ' Asha ', departureCity: 'Pune', tags: ['a'], mealPlan: null, notes: '', travelEndDate: '' },
  ],
])('%j is sent as %j', (fields, sent) => {
  expect(toLeadPayload(form(fields))).toMatchObject(sent);
});

test('stops without a city are left out, and the owner goes only with a new lead', () => {
  const typed = form({ destinations: [stop(' A ', 0), stop(' '), stop('B')], assignedTo: 'u1' });
  const sent = toLeadPayload(typed);
  expect(sent.destinations).toStrictEqual([
    { city: 'A', nights: 0, order: 1 },
    { city: 'B', order: 2 },
  ]);
  expect(Object.keys(sent)).toHaveLength(45);
  expect(toLeadPayload(typed, { includeOwner: true }).assignedTo).toBe('u1');
  expect(toLeadPayload(form(), { includeOwner: true })).not.toHaveProperty('assignedTo');
});

test('a duration that was worked out follows the dates; a typed one stays', () => {
  const moved = (duration: string) => {
    const before = form({ ...MARCH, duration });
    return toLeadPayload({ ...before, ...dateChange(before, 'travelEndDate', '2031-03-08') }).duration;
  };
  expect(moved('4N/5D')).toBe('7N/8D');
  expect(moved('About a week')).toBe('About a week');
});

test('dates are flexible only while a flexibility other than exact is chosen', () => {
  expect(['any_time', 'exact', ''].map((value) => flexibilityChange(value).flexibleDates)).toEqual([
    true,
    false,
    false,
  ]);
  expect(precisionChange('month')).toMatchObject({ flexibleDates: false, dateFlexibility: '', travelStartDate: '' });
  expect(precisionChange('range')).not.toHaveProperty('flexibleDates');
});

test('a party known only by its size grows from that size, and ages follow the children', () => {
  expect(countChange(form({ paxCount: 24 }), 'children', 1)).toMatchObject({
    adults: 24,
    paxCount: 25,
    childAges: [null],
  });
  const family = form({ adults: 1, children: 3, paxCount: 4, childAges: [4, 9, 11] });
  expect(countChange(family, 'children', 1)).toMatchObject({ paxCount: 2, childAges: [4] });
  expect(['25', '4a', '0', '123', 'x'].map(typedAge)).toEqual([17, 4, 0, 12, null]);
});

test('eighteen months are offered, none skipped from the end of a long one', () => {
  const months = monthOptions(new Date(2031, 0, 31));
  expect([months[1], months.at(-1)]).toEqual([
    { value: '2031-02', label: 'Feb 2031' },
    { value: '2032-06', label: 'Jun 2032' },
  ]);
});

describe('the check', () => {
  const found = (fields: Partial<LeadForm>) => {
    const { errors, warnings } = validateLead(form(fields));
    return [...errors.map(({ field }) => `${field}!`), ...warnings.map(({ field }) => field)];
  };
  const complete = {
    ...MARCH,
    name: 'A',
    email: 'a@b.in',
    destination: 'Goa',
    travelType: 'Leisure',
    adults: 2,
    budget: 9,
  };

  test('of a blank form finds two errors and six suggestions', () => {
    expect(found({}).join(' ')).toBe(
      'name! phone! destination travelType paxCount travelStartDate travelEndDate budget',
    );
  });

  test.each<[Partial<LeadForm>, string[]]>([
    [{}, []],
    [
      { email: 'a@b', phone: '+91 (98) 765', alternateEmail: ' ', alternatePhone: '1' },
      ['email!', 'phone!', 'alternatePhone!'],
    ],
    [{ adults: null, paxCount: 24 }, []],
    [{ adults: 0, children: 1, partyKnown: true, childAges: [0] }, ['adults']],
    [{ children: 2, partyKnown: true, childAges: [null, 4] }, ['childAges']],
    [{ datePrecision: 'month', travelMonth: '2031-13' }, ['travelMonth!']],
    [{ travelEndDate: '2031-02-28' }, ['travelEndDate!']],
    [{ travelEndDate: '2031-03-01' }, ['travelEndDate']],
    [{ travelEndDate: '2031-03-01', flexibleDates: true }, []],
    [{ destinations: [stop('')], servicesRequired: { flightBooking: true } }, ['destinations', 'departureCity']],
    [{ budgetMode: 'range', budgetMin: 500, budgetMax: 300 }, ['budgetMax!']],
    [{ budgetMode: 'range' }, ['budgetMin']],
    [{ budget: -1, currency: '', source: '' }, ['budget!', 'currency!', 'source']],
    [{ budget: 0 }, ['budget']],
    [{ destination: '', destinations: [stop('Varanasi')] }, []],
  ])('of %j finds %j', (fields, fieldsFound) => {
    expect(found({ ...complete, ...fields })).toEqual(fieldsFound);
  });

  test('refuses an edit only for what it touched', () => {
    const stored = form({ name: 'A', phone: '12345', travelStartDate: '2031-03-05', travelEndDate: '2031-03-01' });
    const errors = (fields: Partial<LeadForm>) =>
      validateLead({ ...stored, ...fields }, stored).errors.map(({ field }) => field);
    expect(errors({ notes: 'Rang twice' })).toEqual([]);
    expect(errors({ phone: '1234' })).toEqual(['phone']);
    expect(errors({ travelStartDate: '2031-03-04' })).toEqual(['travelEndDate']);
  });
});

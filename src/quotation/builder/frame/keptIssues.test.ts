import { AGENCY_CONTEXT as agency } from '@service/quotations/quotationDrafts';
import type { QuotationRecord } from '../../data/QuotationRecord';
import { beginEdit } from '../session/beginEdit';
import { eachKindFirst, keptIssues } from './keptIssues';

const begin = (childAges: number[], children = 2) =>
  beginEdit(
    {
      _id: 'q',
      tripDetails: {
        travellerCount: { adults: 2, children: 2, infants: 0 },
        travellers: [{ name: 'Mia', age: 10, ageCategory: 'child' }],
      },
      packageOptions: [
        { optionId: 1, accommodations: [] },
        {
          optionId: 2,
          accommodations: [{ hotelName: 'Inn', rooms: [{ paxDistribution: { adults: 2, children, childAges } }] }],
        },
      ],
    } as unknown as QuotationRecord,
    null,
    agency,
  ).draft;

test('a child who is not listed has the age that the rooms of any package were told', () => {
  expect(begin([7, 10]).childAges).toEqual([10, 7]);
});

test.each([
  ['another payer', 'Karan Malhotra', undefined],
  ['another customer', 'Devika Nambiar', 'Still from Karan Malhotra: the travellers’ names, the PDF’s greeting.'],
  ['another customer of that first name', 'Karan Shah', 'Still from Karan Malhotra: the travellers’ names.'],
])('%s is asked about names that the copy still holds', (_who, name, message) => {
  const stored = begin([7, 10]);
  const initial = {
    ...stored,
    leadTraveller: { ...stored.leadTraveller, name: 'Karan Malhotra' },
    pdf: { greeting: 'Dear Karan,\nBali awaits.' },
    web: { greeting: 'Karanga beach awaits' },
  };
  const copy = {
    ...initial,
    customer: { id: 'c', name, type: 'b2c' as const },
    leadTraveller: { ...initial.leadTraveller, name },
  };
  const { warnings } = keptIssues(copy, agency, undefined, initial);
  expect(warnings.find(({ code }) => code === 'NAMES_OF_OTHERS')?.message).toBe(message);
});

test('ages that a stored quotation never had hold up no edit that leaves its party alone', () => {
  const initial = begin([]);
  const codes = (change: object) =>
    keptIssues({ ...initial, ...change }, agency, undefined, initial)
      .errors.map(({ code }) => code)
      .filter((code) => code.startsWith('CHILD_AGE'));
  expect(codes({ subject: 'Goa' })).toEqual([]);
  expect(codes({ pax: { ...initial.pax, children: 3 }, childAges: [10, null, null] })).toEqual(['CHILD_AGE_MISSING']);
  expect(codes({ packages: [] })).toEqual([]);
});

test('each kind of warning comes once before any comes again', () => {
  const issue = (code: string, line: number) => ({ section: 'hotels', code, message: '', line }) as const;
  const warnings = [issue('band', 0), issue('band', 1), issue('fare', 2)];
  expect(eachKindFirst(warnings).map(({ line }) => line)).toEqual([0, 2, 1]);
});

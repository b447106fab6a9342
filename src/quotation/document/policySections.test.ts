/*
 * Checks how a package's own policy sections override those of the quotation, and how packages are
 * grouped by what they read. One fixture with three packages serves the section and grouping
 * tests: the first has no usable section of its own, the others have several. The sentence and
 * label tests use small lists instead.
 */
import { joinLabels } from '@/core/text/joined';
import { describePolicyGroups, policyGroups } from './policyGroups';
import { findPackage, type PolicyQuotation, policyScope, withPackagePolicies } from './policySections';

const text = (formatted: string) => ({ formatted });
const rule = (daysBeforeDeparture: number, cancellationCharge: number | string) => ({
  daysBeforeDeparture,
  cancellationCharge,
});
const payOn = (dueDate: string) => ({ installments: [{ percentage: 100, trigger: 'on_date', dueDate }] });

const quotation: PolicyQuotation = {
  selectedPackageId: 2,
  termsAndConditions: text('<p>Shared</p>'),
  inclusionsExclusions: { inclusions: text('Breakfast') },
  cancellationPolicy: { rules: [rule(30, 25), rule(0, 100)] },
  packageOptions: [
    { optionId: 1, optionName: 'Standard', policies: { termsAndConditions: 'a text is no section' } },
    {
      optionId: 2,
      optionName: 'Deluxe',
      policies: {
        termsAndConditions: text(' <p>Shared</p> '),
        cancellationPolicy: { rules: [{ ...rule(30, '25'), description: 'Early' }, rule(0, 100)] },
        paymentSchedule: payOn('2026-03-01'),
      },
    },
    {
      optionId: 3,
      policies: {
        inclusions: text('Dinner'),
        cancellationPolicy: { rules: [rule(0, 100), rule(30, 25)] },
        paymentSchedule: payOn('2026-04-01'),
      },
    },
  ],
};

test('a package reads its own sections, else those of the quotation', () => {
  expect(withPackagePolicies(quotation, 3)).toMatchObject({
    inclusionsExclusions: { inclusions: text('Dinner'), exclusions: null },
    termsAndConditions: text('<p>Shared</p>'),
    paymentTerms: { structure: 'installments', ...payOn('2026-04-01') },
  });
  expect(withPackagePolicies(quotation, 1)?.paymentTerms).toBeUndefined();
  expect(withPackagePolicies(null)).toBeUndefined();
  // No id gives the selected package, 2; the unknown id 9 gives the first package, not the
  // selected one; without packages there is none.
  expect([findPackage(quotation), findPackage(quotation, 9), findPackage({})].map((found) => found?.optionId)).toEqual([
    2,
    1,
    undefined,
  ]);
  // The only section entry of the first package is a string, which ownPolicy does not accept, so
  // the scope stays shared.
  expect(policyScope(quotation.packageOptions?.slice(0, 1), 'termsAndConditions')).toBe('shared');
  expect(policyScope(quotation.packageOptions, 'inclusions')).toBe('per_package');
});

// Spaces around a text, a charge stored as text and a rule's description make no difference to a
// group, but the order of the rules does: package 3 lists the same bands reversed and stands
// apart.
test.each([
  ['termsAndConditions', [['Standard', 'Deluxe', 'Package 3']]],
  ['cancellationPolicy', [['Standard', 'Deluxe'], ['Package 3']]],
  ['inclusions', [['Standard', 'Deluxe'], ['Package 3']]],
  // Two fixed dates are two schedules.
  ['paymentSchedule', [['Standard'], ['Deluxe'], ['Package 3']]],
] as const)('packages that share %s', (section, expected) => {
  expect(policyGroups(quotation, section).map(({ labels }) => labels)).toEqual(expected);
});

test.each([
  [[[1, 2, 3]], "Every package still reads the same. Edit B's below to make it different."],
  [[[1], [2]], 'Each package has its own version.'],
  [[[1, 3], [2]], 'A and C still share one version · B has its own.'],
  [[[1, 2], [3], [4]], 'A and B still share one version · C and D each have their own.'],
])('groups %j', (ids, sentence) => {
  // The ids 1 to 4 stand for A to D. The groups carry no labels, so the names in the sentences
  // must come from this map.
  const labels = new Map([...'ABCD'].map((label, index) => [index + 1, label]));
  const groups = ids.map((optionIds) => ({ optionIds, labels: [] }));
  expect(describePolicyGroups(groups, labels, 'B')).toBe(sentence);
});

test('labels in a row', () => {
  expect([[], ['A'], ['A', 'B', 'C']].map((labels) => joinLabels(labels))).toEqual(['', 'A', 'A, B and C']);
});

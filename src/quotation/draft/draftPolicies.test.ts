/*
 * Checks the way of policies from stored or agency content into a draft and back into the content
 * that is written. The agency used here has no content at all, so the expected values come from
 * the defaults.
 */
import { agencyContent, policiesOf } from './agencyContent';
import { policiesFromContent, policyErrors, sortRules, withPolicies } from './draftPolicies';

const bare = { master: null, jurisdiction: null };

test('an agency without content gives a plain policy and a deposit', () => {
  const policies = policiesOf({ policies: null }, bare);
  expect(policies).toMatchObject({
    terms: '',
    cancellation: { policyType: 'standard', rules: [], text: '' },
    schedule: [
      { description: 'Deposit', percentage: 30, trigger: 'on_confirmation' },
      { description: 'Balance', percentage: 70, trigger: 'before_departure', offsetDays: 7 },
    ],
  });
  expect(policyErrors(policies)).toEqual([]);
});

test('bands are read however their numbers are stored', () => {
  // An empty charge has to come out as null and not as 0, which would be a real charge. The null
  // entry stays as a band with both numbers missing.
  const rules = [
    { daysBeforeDeparture: '45', cancellationCharge: { $numberDecimal: '12.5' } },
    { daysBeforeDeparture: { $numberDecimal: '7' }, cancellationCharge: '' },
    null,
  ];
  // Only a non-refundable policy is told apart, so `flexible` reads as standard and keeps its
  // bands.
  const { cancellation } = policiesFromContent({ cancellationPolicy: { policyType: 'flexible', rules } });
  expect(cancellation).toMatchObject({
    policyType: 'standard',
    rules: [
      { daysBeforeDeparture: 45, cancellationCharge: 12.5 },
      { daysBeforeDeparture: 7, cancellationCharge: null },
      { daysBeforeDeparture: null, cancellationCharge: null },
    ],
  });
  // The same bands vanish here, because a non-refundable policy has none to charge by.
  const nonRefundable = policiesFromContent({ cancellationPolicy: { policyType: 'non_refundable', rules } });
  expect(nonRefundable.cancellation.rules).toEqual([]);
});

test("the draft's policies take the place of the agency's", () => {
  const content = agencyContent(bare);
  // `toBe` asks for the very same object: without policies of its own a draft must not cause a
  // rewritten copy.
  expect(withPolicies(content, null)).toBe(content);

  const policies = {
    ...policiesFromContent(content),
    cancellation: {
      policyType: 'standard' as const,
      rules: [
        { daysBeforeDeparture: 0, cancellationCharge: 100 },
        { daysBeforeDeparture: null, cancellationCharge: 50 },
        { daysBeforeDeparture: 30, cancellationCharge: 25 },
      ],
      text: 'Be kind',
    },
    schedule: [],
    bankDetails: 'HDFC',
  };
  // The band without days is not written, and the others go from 30 days to 0. An empty schedule
  // still counts as installments, while `advancePercentage` survives because the content's payment
  // terms are spread first.
  expect(withPolicies(content, policies)).toMatchObject({
    cancellationPolicy: { policyText: 'Be kind', rules: [{ cancellationCharge: 25 }, { cancellationCharge: 100 }] },
    paymentTerms: { structure: 'installments', installments: [], bankDetails: 'HDFC', advancePercentage: 30 },
  });
  // Missing days sort as -1, so that band lands behind the one for day 0.
  expect(sortRules(policies.cancellation.rules).map((rule) => rule.daysBeforeDeparture)).toEqual([30, 0, null]);
  expect(policyErrors(policies).map(({ code }) => code)).toContain('CANCELLATION_INVALID');
});

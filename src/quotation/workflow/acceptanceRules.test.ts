/*
 * Checks three acceptance rules on small records: which package is preselected, what blocks an
 * approval and where the agreed facts come from.
 */
import type { QuotationRecord } from '../data/QuotationRecord';
import { approvalBlockReason, describeAcceptance, initialPackageId } from './acceptanceRules';

/**
 * Neither has a name and only the second has a price, which the fallback case below relies on.
 */
const TWO = [{ optionId: 1 }, { optionId: 2, pricing: { totalAmount: 900 } }];
/**
 * `fields` is spread last so that a case can override any default.
 */
const sent = (fields: object = {}) => ({ _id: 'q', status: 'sent', packageOptions: TWO, ...fields }) as QuotationRecord;

// A selected package alone gives null while the status is "sent"; it counts once accepted. A
// single package needs no selection.
it.each([
  [{ selectedPackageId: 2 }, null],
  [{ selectedPackageId: 2, status: 'accepted' }, 2],
  [{ packageOptions: [{ optionId: 7 }] }, 7],
])('preselects only a package that is beyond doubt: %#', (fields, id) => {
  expect(initialPackageId(sent(fields))).toBe(id);
});

// In the last case the text "2" matches the numeric id 2, and the empty pattern expects no reason
// at all.
it.each([
  [{ status: 'draft' }, 1, /^Only a sent or expired/],
  [{ validityPeriod: { endDate: '2001-01-01' } }, 1, /^Its validity date has passed/],
  [{ packageOptions: [] }, null, /no package to approve/],
  [{}, null, /^Choose the package/],
  [{}, '2', /^$/],
])('says what blocks an approval: %#', (fields, id, reason) => {
  expect(approvalBlockReason(sent(fields), id)).toMatch(reason);
});

it('describes an acceptance by its snapshot, else by the package', () => {
  const acceptanceEvidence = {
    channel: 'online',
    method: 'customer_online',
    priceSnapshot: { totalAmount: 800, packageName: 'Gold' },
  };
  expect(describeAcceptance(sent({ selectedPackageId: '2' }))).toMatchObject({
    packageName: 'Package 2',
    totalAmount: 900,
    channel: '',
  });
  // The snapshot's 800 wins over the package's own 900, so a later price change leaves the agreed
  // total alone.
  expect(describeAcceptance(sent({ selectedPackageId: 2, workflow: { acceptanceEvidence } }))).toMatchObject({
    packageName: 'Gold',
    totalAmount: 800,
    channel: 'Customer link',
    online: true,
  });
});

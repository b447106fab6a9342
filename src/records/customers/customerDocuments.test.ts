/*
 * Pins down how a document's type, dates and issuer turn into a label, an icon, a status and a
 * line of details. The status cases pass a fixed day, so their outcome doesn't depend on the
 * clock.
 */
import type { CustomerDocument } from './Customer';
import {
  documentIcon,
  documentMeta,
  documentStatus,
  documentsNeedingAttention,
  documentTypeLabel,
} from './customerDocuments';

const today = '2026-03-10';

// Capitals, outer spaces, hyphens and a curly apostrophe mustn't hide a known type; an unknown one
// keeps its own wording, trimmed.
test.each([
  [' Driver’s-Licence ', 'Driver’s licence', 'badge'],
  ['Business License', 'Business licence', 'storefront'],
  ['other', 'Other', 'description'],
  [' Seaman book ', 'Seaman book', 'description'],
  [null, 'Document', 'description'],
])('%p is a %s', (type, label, icon) => {
  expect([documentTypeLabel(type), documentIcon(type)]).toEqual([label, icon]);
});

// Counted from 10 March, 9 April is 30 days away and still warns, while 10 April is 31 and
// doesn't. In the first row a start in the future outweighs an end in the past.
test.each<[CustomerDocument, string | undefined, boolean]>([
  [{ validFrom: '2026-03-11', validUntil: '2026-03-01' }, 'Not yet valid', false],
  [{ validFrom: today }, undefined, false],
  [{ validUntil: '2026-03-09' }, 'Expired', true],
  [{ validUntil: today }, 'Expires today', true],
  [{ validUntil: '2026-03-11' }, 'Expires tomorrow', true],
  [{ validUntil: '2026-04-09' }, 'Expires in 30 days', true],
  [{ validUntil: '2026-04-10' }, 'Valid', false],
])('%j on 10 March', (document, label, needsAttention) => {
  expect(documentStatus(document, today)?.label).toBe(label);
  expect(documentsNeedingAttention([document], today)).toHaveLength(needsAttention ? 1 : 0);
});

test.each<[CustomerDocument, string]>([
  [
    { issuingCountry: ' India ', issuingAuthority: 'Pune', validFrom: '2031-01-05', validUntil: '2041-01-04' },
    'India · Pune · 5 Jan 2031 – 4 Jan 2041',
  ],
  [{ validFrom: '2031-01-05' }, 'Valid from 5 Jan 2031 · no expiry recorded'],
  [{ validUntil: '2031-01-05' }, 'Valid until 5 Jan 2031'],
  [{}, 'No expiry recorded'],
])('%j reads as its dates say', (document, line) => {
  // Missing parts must leave no stray dot, as the row with an empty document shows.
  expect(documentMeta(document)).toBe(line);
});

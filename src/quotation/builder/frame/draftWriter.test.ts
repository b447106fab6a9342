import { packagesOf } from '@/quotation/draft/draftPackages';
import { blankDraft, type QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';

import { addPackage, removePackage } from '../packages/draftPackageOps';
import { draftWriter } from './draftWriter';

const { start, discard } = useBuilder.getState();
const held = () => useBuilder.getState().draft as QuotationDraft;
const first = blankDraft(new Date('2027-01-01T10:00:00Z'));
const late = { subject: 'Kerala', transportNotes: { 1: 'Airport pick-up' } };
const notes = () => packagesOf(held()).map(({ transportNotes }) => transportNotes[1]);

test('an undo lands in the package that it was offered for, and the user stays where they are', () => {
  start(first);
  const undo = draftWriter(first).undo(late);
  start(addPackage(first, { copy: false }));
  undo.onPress();
  expect(held()).toMatchObject({ packageId: 2, subject: 'Kerala' });
  expect(notes()).toEqual(['Airport pick-up', undefined]);
});

test('of a package that was removed nothing goes into another', () => {
  start(removePackage(addPackage(first, { copy: false }), 1));
  draftWriter(first).patch(late);
  expect(held().subject).toBe('Kerala');
  expect(notes()).toEqual([undefined]);
});

test('nothing is written into another draft, and a discarded one does not revive', () => {
  const other = blankDraft(new Date('2027-01-01T10:05:00Z'));
  start(other);
  expect(draftWriter(first).patch(late)).toBe(false);
  expect(held()).toBe(other);
  discard();
  draftWriter(other).patch(late);
  expect(held()).toBeNull();
});

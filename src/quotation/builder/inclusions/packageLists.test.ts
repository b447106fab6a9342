import { packagesOf } from '@/quotation/draft/draftPackages';
import { blankDraft, type QuotationDraft } from '@/quotation/draft/QuotationDraft';

import { addPackage, switchPackage } from '../packages/draftPackageOps';
import {
  describeGroups,
  isSplit,
  listOf,
  rejoinList,
  restoreLists,
  snapshotLists,
  splitList,
  versionPreview,
  writeList,
} from './packageLists';

const agency = { master: { inclusions: { content: '<p>Breakfast</p>' } } };
const three = switchPackage(addPackage(addPackage(blankDraft(), { copy: false }), { copy: false }), 2);
const write = (draft: QuotationDraft, html: string) => ({ ...draft, ...writeList(draft, 'inclusions', html) });
const read = (draft: QuotationDraft) =>
  packagesOf(draft).map(({ optionId }) => listOf(draft, agency, 'inclusions', optionId));
const split = write(splitList(three, agency, 'inclusions'), '');

test('a shared list follows the agency until it is written, and an emptied one stays empty', () => {
  expect(read(three)).toEqual(Array(3).fill('<p>Breakfast</p>'));
  expect(read(write(three, ''))).toEqual(['', '', '']);
});

test('once split, writing reaches the open package alone', () => {
  expect([split.inclusions, ...read(split)]).toEqual([null, '<p>Breakfast</p>', '', '<p>Breakfast</p>']);
  expect(describeGroups(split, agency, 'inclusions')).toBe(
    'Standard Package and Package 3 still share one version · Package 2 has its own.',
  );
  expect(versionPreview(split, agency, 'inclusions', 2)).toBe('No inclusions written yet');
  expect(versionPreview(write(split, `<p>Tea</p><p>${'x'.repeat(200)}</p>`), agency, 'inclusions', 2)).toBe(
    `Tea · ${'x'.repeat(134)}…`,
  );
});

test('rejoining leaves no copy behind in a patched draft, and undoing it spares what was written on the other side', () => {
  const joined = { ...split, ...rejoinList(split, 'inclusions', 2) };
  expect([isSplit(joined, 'inclusions'), joined.lists, joined.inclusions]).toEqual([false, undefined, '']);

  const later = { ...joined, lists: { exclusions: '<p>Tips</p>' } };
  const undone = restoreLists(later, 'inclusions', snapshotLists(split, 'inclusions'));
  expect([undone.inclusions, read(undone), undone.lists?.exclusions]).toEqual([null, read(split), '<p>Tips</p>']);
});

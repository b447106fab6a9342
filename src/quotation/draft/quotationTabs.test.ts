/*
 * Checks the tab lists and the lookups on them: which tabs a lock marks, when a tab is said to
 * cover every package, and how a tab leads to its short name in addresses.
 */
import {
  BUILDER_TABS,
  builderSlugForViewerTab,
  builderTabSlug,
  PHONE_TABS,
  packageScopeNote,
  VIEWER_TABS,
  withTabLocks,
} from './quotationTabs';

test('the builder shows twelve tabs', () => {
  expect(PHONE_TABS).toHaveLength(12);
  expect(PHONE_TABS[8]).toEqual({ key: 'Terms and Conditions', label: 'Policy' });
});

test('a lock marks the tabs of its section', () => {
  // Gives the keys of the tabs that carry a reason, with only the presentation section named in
  // the policy. Sections without an entry stay open.
  const locked = (editable: boolean) =>
    withTabLocks(BUILDER_TABS, { sections: { presentation: { editable, reason: 'Booked' } } })
      .filter(({ lockReason }) => lockReason)
      .map(({ key }) => key);
  expect(locked(true)).toEqual([]);
  expect(locked(false)).toEqual(['PDF Settings', 'Web Settings']);
});

test.each([
  ['Itinerary', 'Itinerary is the same for every package'],
  ['Pricing', ''],
  ['Overview', ''],
  ['Inclusion and Exclusion', 'Inclusions and exclusions are the same for every package'],
])('%s: %s', (key, note) => {
  expect(packageScopeNote(BUILDER_TABS, key)).toBe(note);
});

test('own exclusions of one package take the note away', () => {
  // An empty text still counts as the package's own wording, and one side is enough to drop the
  // note for both.
  const options = [{ policies: { exclusions: { formatted: '' } } }];
  expect(packageScopeNote(BUILDER_TABS, 'Inclusion and Exclusion', options)).toBe('');
  expect(packageScopeNote(VIEWER_TABS, 'conversation')).toBe('The conversation covers every package');
});

test('addresses of tabs', () => {
  // 'overview' gives null because the lookup skips the builder's first tab; 'history' has no
  // counterpart in the builder.
  expect(['accommodation', 'overview', 'history', 'none'].map(builderSlugForViewerTab)).toEqual([
    'accommodations',
    null,
    null,
    null,
  ]);
  expect(['Template Info', 'Notes', 'none'].map(builderTabSlug)).toEqual(['info', 'notes', null]);
});

/*
 * Checks how decodeFonts turns a sent catalogue of bar-separated entries into fonts, a map by key
 * and groups to list.
 */
import { decodeFonts } from './fontCatalogue';

test('fonts in groups: eight recommended at most, unknown ones and empty groups left out', () => {
  const keys = Array.from({ length: 12 }, (_, i) => `f${i}`);
  const { fonts, groups } = decodeFonts({
    fonts: [...keys.map((key) => `${key}|Font ${key}|s`), 'bare|Bare', 'odd|Odd|zz'],
    categories: { s: 'Sans serif' },
    recommended: ['gone', ...keys],
    groups: [
      { label: 'Gone', keys: ['gone'] },
      { label: 'Rest', keys: ['odd', 'gone', 'bare'] },
    ],
  });
  // The twelve generated fonts take places 0 to 11, so the slice holds the last of them and the
  // two without a known category code.
  expect(fonts.slice(11)).toEqual([
    { key: 'f11', name: 'Font f11', category: 'Sans serif' },
    { key: 'bare', name: 'Bare', category: 'Other' },
    { key: 'odd', name: 'Odd', category: 'Other' },
  ]);
  expect(groups.map((group) => [group.label, group.fonts.length])).toEqual([
    ['Recommended', 8],
    ['Rest', 2],
  ]);
  expect(decodeFonts({})).toEqual({ fonts: [], byKey: new Map(), groups: [] });
});

/*
 * Checks how version texts compare and which update addresses are accepted, unreadable input
 * included.
 */
import { compareVersions, safeUpdateUrl } from './versions';

// '1.2' lacks a third number and 'V1.0.0' has a capital V, so neither parses and both compare as
// 0.
test.each([
  ['1.2.3', '1.2.10', -1],
  ['v2.0.0', '1.9.9', 1],
  ['1.2.3-beta', '1.2.3', 0],
  ['1.2', '1.3.0', 0],
  ['V1.0.0', '2.0.0', 0],
  [undefined, '1.0.0', 0],
])('%s against %s', (first, second, order) => expect(compareVersions(first, second)).toBe(order));

test('only a plain https address leads to the update', () => {
  expect(safeUpdateUrl('HTTPS://kesmora.com/app')).toBe('HTTPS://kesmora.com/app');
  for (const bad of ['http://kesmora.com', 'https://', 'https://a b', 'javascript:https://x', 7]) {
    expect(safeUpdateUrl(bad)).toBeNull();
  }
});

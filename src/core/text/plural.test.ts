/*
 * Checks the wording of counts and the names and initials of people, with empty and missing input
 * among the cases.
 */
import { initials, personName } from './personName';
import { plural } from './plural';

test('one noun for one, another for everything else', () => {
  expect(plural(1, 'night')).toBe('1 night');
  expect(plural(0, 'day')).toBe('0 days');
  expect(plural(-1, 'day')).toBe('-1 days');
  expect(plural(2, 'child', 'children')).toBe('2 children');
});

// Outer and double blanks make no words, the middle word is skipped, and an emoji counts as one
// character.
test('people by their names and initials', () => {
  expect(personName({ firstName: 'Asha', lastName: '' })).toBe('Asha');
  expect(personName({ firstName: 'Asha', lastName: 'Rao' })).toBe('Asha Rao');
  expect(personName(null)).toBe('');
  expect(initials(' sea  view tours ')).toBe('ST');
  expect(initials('atlas')).toBe('A');
  expect(initials('🌴 palm')).toBe('🌴P');
  expect(initials('   ')).toBe('?');
});

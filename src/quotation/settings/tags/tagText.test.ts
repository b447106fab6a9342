/*
 * Checks merge tags from the text they are put into to the values they read as, and how a picker
 * groups them.
 */
import { groupTags } from './mergeTags';
import { insertTag, readTags } from './tagText';
import { resolveTagPreviews, splitPersonName } from './tagValues';

test.each([
  ['', [0, 0], '{{X}}|'],
  ['Dear', [4, 4], 'Dear {{X}}|'],
  ['Dear , hi', [5, 5], 'Dear {{X}}|, hi'],
  ['Dear you and me', [5, 8], 'Dear {{X}}| and me'],
  ['toand', [2, 2], 'to {{X}} |and'],
])('a tag put into %p at %p', (text, [start, end], expected) => {
  const result = insertTag(text, { start: start as number, end: end as number }, 'X');
  // The bar shows where the cursor lands: in "toand" at 2 a blank goes on both sides, and the
  // cursor stands after the second.
  expect(`${result.text.slice(0, result.cursor)}|${result.text.slice(result.cursor)}`).toBe(expected);
});

test('tags read as their values, else as their names', () => {
  const text = 'Hi {{customer_first_name}}, {{ DESTINATION }} awaits. {{Who_Knows}}';
  expect(readTags(text, { DESTINATION: 'Goa' })).toBe('Hi [First name], Goa awaits. [WHO_KNOWS]');
});

test.each([
  ['Prof. Dr  Ananya  Rao Iyer', 'Ananya', 'Rao Iyer'],
  ['Mrinal Sen', 'Mrinal', 'Sen'],
  ['Shri', 'Shri', ''],
  [undefined, '', ''],
])('%p splits into %p and %p', (name, firstName, lastName) => {
  expect(splitPersonName(name)).toEqual({ firstName, lastName });
});

// Empty facts leave no key at all: the empty destination, the count of 0 and the blank agent name.
// "Dr Rao" has no last name, because one word remains after the title.
test('only facts that are known give values', () => {
  expect(resolveTagPreviews()).toEqual({});
  expect(
    resolveTagPreviews({ destinations: ['', 'Goa', 'Hampi'], paxCount: 0, agentName: ' ', customerName: 'Dr Rao' }),
  ).toEqual({ CUSTOMER_NAME: 'Dr Rao', CUSTOMER_FIRST_NAME: 'Rao', DESTINATION: 'Goa, Hampi' });
});

test('the picker lists every tag under its heading', () => {
  expect(groupTags().map(({ key, tags }) => [key, tags.length])).toEqual([
    ['customer', 3],
    ['trip', 6],
    ['company', 4],
    ['consultant', 4],
    ['document', 4],
  ]);
});

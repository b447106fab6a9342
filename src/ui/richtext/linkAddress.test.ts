import { isSafeLink, linkAddress } from './linkAddress';

test.each([
  [' kesmora.example/goa ', 'https://kesmora.example/goa'],
  ['kesmora.example:8080/goa', 'https://kesmora.example:8080/goa'],
  ['HTTP://kesmora.example', 'HTTP://kesmora.example'],
  ['mailto:asha@example.com', 'mailto:asha@example.com'],
  ['tel:+919876543210', 'tel:+919876543210'],
])('%j links to %s', (typed, address) => {
  expect(linkAddress(typed)).toBe(address);
  expect(isSafeLink(address)).toBe(true);
});

test.each([
  'javascript:alert(1)',
  ' JavaScript:alert(1)',
  'java\n\tscript:alert(1)',
  '\u0001data:text/html,x',
  'vbscript:x',
  'intent://scan/#Intent;scheme=x;end',
  'FILE:///data/data/app/notes',
])('%j is refused', (address) => {
  expect(isSafeLink(address)).toBe(false);
  expect(linkAddress(address)).toBe('');
});

import { pastedHtml } from './pastedHtml';

test.each([
  [
    'Google Docs',
    '<b style="font-weight:normal;" id="docs"><span style="color:red;font-weight:700">Bold</span></b>',
    '<b style="font-weight:normal" id="docs"><span style="font-weight:700">Bold</span></b>',
  ],
  ['Word', "<b style='mso-bidi-font-weight:normal'>Bold</b>", '<b>Bold</b>'],
  ['a web page', '<p style="color: red; font-weight: 500">Not bold</p>', '<p>Not bold</p>'],
])('a text from %s comes without its looks, and is bold only where it was', (_, copied, pasted) => {
  expect(pastedHtml(copied)).toBe(pasted);
});

import { noteHtml, textToHtml } from './textToHtml';

test('typed lines become paragraphs that hold no markup of their own', () => {
  expect(textToHtml(' Tea & coffee \r\n\n<b>bold</b>\n')).toBe('<p>Tea &amp; coffee</p><p>&lt;b&gt;bold&lt;/b&gt;</p>');
  expect(textToHtml(' \n ')).toBe('');
  expect(noteHtml('<p>Tea & coffee</p>')).toBe('<p>Tea & coffee</p>');
  expect(noteHtml('3 < 4')).toBe('<p>3 &lt; 4</p>');
});

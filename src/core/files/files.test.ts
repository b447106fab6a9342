/*
 * Checks how file sizes and names are written and that a PDF reaches the share sheet only after a
 * successful download. The names are tested as plain text; the download runs through `savePdf`
 * with `fetch` and the share sheet replaced, while the cache folder is read back to compare the
 * file.
 */
import { cacheFiles } from '@/platform/cacheFiles';
import { systemShare } from '@/platform/systemShare';

import { numberedPdfName, safeFileName } from './fileNames';
import { formatFileSize } from './formatFileSize';
import { savePdf } from './savePdf';

// Units change at exact powers of 1024, before rounding, so one byte under a megabyte still reads
// "1024.0 KB".
test.each([
  [undefined, ''],
  [1023, '1023 B'],
  [1536, '1.5 KB'],
  [1_048_575, '1024.0 KB'],
  [2_097_152, '2.0 MB'],
])('%s bytes read "%s"', (bytes, text) => expect(formatFileSize(bytes)).toBe(text));

// Slashes become dashes but dots stay; a name of nothing but dots and spaces is replaced whole. In
// the long name the ending takes 4 of the 200 bytes, and the 196 left hold 65 letters of 3 bytes.
test.each([
  ['a/b:c.pdf', 'a-b-c.pdf'],
  ['../../keys', '..-..-keys'],
  ['..', 'file'],
  [' . ', 'file'],
  [null, 'file'],
  // Android refuses more than 255 bytes, and each of these letters has three.
  [`${'क'.repeat(86)}.pdf`, `${'क'.repeat(65)}.pdf`],
])('a file named %s is kept as %s', (name, kept) => expect(safeFileName(name)).toBe(kept));

// Only ASCII letters count as word characters, so the space, slash, space and "Ä" form one run.
test('each run of odd characters in a number becomes one dash', () => {
  expect(numberedPdfName('Quotation', 'Q 12 / Ä.b')).toBe('Quotation_Q-12-.b.pdf');
});

test('a PDF is shared once it is downloaded, and never after a failed download', async () => {
  const share = jest.spyOn(systemShare, 'file').mockResolvedValue();
  // The answers are used up in order: the first download fails, the second succeeds.
  jest
    .spyOn(globalThis, 'fetch')
    .mockResolvedValueOnce(new Response('', { status: 404 }))
    .mockResolvedValueOnce(new Response('%PDF'));
  await expect(savePdf('http://localhost/gone', 'Gone.pdf')).rejects.toThrow();
  await savePdf('http://localhost/a', 'A.pdf');

  const [file] = cacheFiles.list('quotations');
  // Exactly one call is expected, so a share after the 404 would fail here too.
  expect(share.mock.calls).toEqual([[{ uri: file?.uri, name: 'A.pdf', mimeType: 'application/pdf', title: 'A.pdf' }]]);
});

import { formatBytes, fromImage, MAX_ATTACHMENT_BYTES, mimeOf, screenFiles } from './chatFiles';

const file = (name: string, size = 1) => ({ uri: name, name, size, mime: 'application/octet-stream' });

it('refuses each unsuitable file by name and takes the rest', () => {
  const scan = file('Scan.PDF', MAX_ATTACHMENT_BYTES);
  expect(screenFiles([file('notes.txt'), file('big.png', MAX_ATTACHMENT_BYTES + 1), file('a.jpg', 0), scan])).toEqual({
    accepted: [scan],
    refusals: [
      expect.stringMatching(/^“notes.txt” can’t be sent/),
      '“big.png” is larger than 10 MB.',
      '“a.jpg” is empty.',
    ],
  });
  expect(mimeOf(scan)).toBe('application/pdf');
});

it('tells of the count once, and looks no further', () => {
  expect(screenFiles([file('a.pdf'), file('notes.txt'), file('c.pdf')], 4)).toEqual({
    accepted: [file('a.pdf')],
    refusals: ['You can attach up to 5 files at a time.'],
  });
});

it('names a photo that the picker knows nothing of', () => {
  expect(fromImage({ uri: 'u', mimeType: 'image/png' }, 7)).toEqual({
    uri: 'u',
    name: 'photo-7.png',
    size: 1,
    mime: 'image/png',
  });
});

it('writes sizes', () => {
  expect([null, 1536, 1_048_575, 1_048_576].map(formatBytes)).toEqual(['1 KB', '2 KB', '1024 KB', '1.0 MB']);
});

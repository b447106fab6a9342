import { File } from 'expo-file-system';

import { cacheFiles } from './cacheFiles';

const ADDRESS = 'http://localhost/file';

afterEach(() => cacheFiles.removeFolder('chat'));

test.each([
  ['Scan [1].pdf', 'Scan%20%5B1%5D.pdf'],
  ['a^b|c.jpg', 'a%5Eb%7Cc.jpg'],
  ['50% off #2.pdf', '50%25%20off%20%232.pdf'],
  ['Café.pdf', 'Caf%C3%A9.pdf'],
])('a file named %s has an address that Android takes, and is found by its name', async (name, inAddress) => {
  const { uri } = await cacheFiles.download(ADDRESS, 'chat', name);
  expect(uri.split('/').slice(-2)).toEqual(['chat', inAddress]);
  expect(cacheFiles.list('chat')).toMatchObject([{ name }]);

  cacheFiles.remove('chat', name);
  expect(cacheFiles.list('chat')).toEqual([]);
});

test('a download that breaks off leaves nothing behind', async () => {
  jest.spyOn(File, 'downloadFileAsync').mockImplementationOnce(async (_, file) => {
    file.create();
    throw new Error('Connection reset');
  });
  await expect(cacheFiles.download(ADDRESS, 'chat', 'Ticket.pdf')).rejects.toThrow('Connection reset');
  expect(cacheFiles.list('chat')).toEqual([]);
});

test('files of one name lie apart in folders of their own, which age and go with them', async () => {
  const uris = await Promise.all(
    ['first', 'second'].map(async (id) => (await cacheFiles.download(ADDRESS, `chat/${id}`, 'document.docx')).uri),
  );
  expect(uris.map((uri) => uri.split('/').slice(-3).join('/'))).toEqual([
    'chat/first/document.docx',
    'chat/second/document.docx',
  ]);
  expect(cacheFiles.list('chat')).toEqual([
    expect.objectContaining({ name: 'first', modifiedAt: expect.any(Number) }),
    expect.objectContaining({ name: 'second' }),
  ]);
  cacheFiles.remove('chat', 'first');
  expect(cacheFiles.list('chat').map(({ name }) => name)).toEqual(['second']);
});

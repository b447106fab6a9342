/*
 * Checks how cached files are named, listed, copied and removed, using the file system module with
 * single calls replaced where a failure or an odd result is needed. Files go in through download,
 * copy or write, and are then looked for by folder through list. The sign-out test also runs
 * deleteSharedFiles over two of the folders.
 */
import { File, Paths } from 'expo-file-system';

import { deleteSharedFiles, REPLY_FILE_DIR } from '@/core/session/sharedFiles';

import { cacheFiles } from './cacheFiles';

const ADDRESS = 'http://localhost/file';

// The tests share the 'chat' folder, and some expect its exact contents, so it is emptied after
// each.
afterEach(() => cacheFiles.removeFolder('chat'));

test.each([
  ['Scan [1].pdf', 'Scan%20%5B1%5D.pdf'],
  ['a^b|c.jpg', 'a%5Eb%7Cc.jpg'],
  ['50% off #2.pdf', '50%25%20off%20%232.pdf'],
  ['Café.pdf', 'Caf%C3%A9.pdf'],
])('a file named %s has an address that Android takes, and is found by its name', async (name, inAddress) => {
  const { uri } = await cacheFiles.download(ADDRESS, 'chat', name);
  // The address holds the encoded name, while list gives back the plain one: '%' becomes '%25' in
  // the first only.
  expect(uri.split('/').slice(-2)).toEqual(['chat', inAddress]);
  expect(cacheFiles.list('chat')).toMatchObject([{ name }]);

  cacheFiles.remove('chat', name);
  expect(cacheFiles.list('chat')).toEqual([]);
});

test('a download that breaks off leaves nothing behind', async () => {
  // The file is created before the error, so there is a partial one to clear away.
  jest.spyOn(File, 'downloadFileAsync').mockImplementationOnce(async (_, file) => {
    file.create();
    throw new Error('Connection reset');
  });
  await expect(cacheFiles.download(ADDRESS, 'chat', 'Ticket.pdf')).rejects.toThrow('Connection reset');
  expect(cacheFiles.list('chat')).toEqual([]);
});

test.each([
  ['a file', '%PDF'],
  ['a stream, which the library takes for empty', ''],
])('%s of another app is copied whole, and lasts until the sign-out', async (_, copied) => {
  const picked = new File(Paths.document, 'Visa.pdf');
  picked.write('%PDF');
  // The replaced copy writes the row's text, so in the second case it leaves an empty file and the
  // content has to get there another way.
  jest.spyOn(File.prototype, 'copy').mockImplementationOnce(async (to) => (to as File).write(copied));
  const { uri } = await cacheFiles.copy(picked.uri, REPLY_FILE_DIR, '1');
  expect(new File(uri).textSync()).toBe('%PDF');
  await cacheFiles.write('ImagePicker', 'passport.jpeg', 'photo');

  const kept = () => [REPLY_FILE_DIR, 'ImagePicker'].map((folder) => cacheFiles.list(folder).length);
  // With -1 both files stay; the call without an argument removes them.
  deleteSharedFiles(-1);
  expect(kept()).toEqual([1, 1]);
  deleteSharedFiles();
  expect(kept()).toEqual([0, 0]);
});

test('files of one name lie apart in folders of their own, which age and go with them', async () => {
  const uris = await Promise.all(
    ['first', 'second'].map(async (id) => (await cacheFiles.download(ADDRESS, `chat/${id}`, 'document.docx')).uri),
  );
  expect(uris.map((uri) => uri.split('/').slice(-3).join('/'))).toEqual([
    'chat/first/document.docx',
    'chat/second/document.docx',
  ]);
  // The folders themselves are listed as entries, each under its id, with a time to judge the age
  // by.
  expect(cacheFiles.list('chat')).toEqual([
    expect.objectContaining({ name: 'first', modifiedAt: expect.any(Number) }),
    expect.objectContaining({ name: 'second' }),
  ]);
  // Removing a folder by name takes the file inside with it and leaves its neighbour.
  cacheFiles.remove('chat', 'first');
  expect(cacheFiles.list('chat').map(({ name }) => name)).toEqual(['second']);
});

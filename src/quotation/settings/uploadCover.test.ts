/*
 * Runs cover uploads and the PDF queries through the app's own `api`, answered by a service
 * created in the test. Each test begins with a new world, an empty list of uploads and a signed-in
 * user, and the query cache is emptied after it. Faults set on the world make chosen requests fail
 * or lag.
 */
import { PASSWORD } from '@service/agency/staff';
import { createService } from '@service/createService';
import { newWorld, type World } from '@service/World';
import { QueryClient } from '@tanstack/react-query';
import { callService } from '@tests/callService';
import { api } from '@/core/api/api';
import { useAuth } from '@/core/session/useAuth';
import { fontCatalogueQuery, mediaLibraryQuery, pdfDefaultsQuery } from './pdf/pdfQueries';
import { newObjectId, type PickedPhoto, uploadCover } from './uploadCover';

const PIXEL = 'data:image/png;base64,iVBORw0KGgo=';

let world: World;
let uploads: Request[];
const cache = new QueryClient({ defaultOptions: { queries: { retry: false } } });

beforeEach(async () => {
  world = newWorld();
  const service = createService({ world });
  uploads = [];
  // Requests are noted before they are passed on, so an upload counts even when it then fails.
  const fetch: typeof service.fetch = (request, ...rest) => {
    if (request.method === 'PUT') uploads.push(request);
    return service.fetch(request, ...rest);
  };
  callService({ fetch }, api);
  await useAuth.getState().signIn('priya@bluelagoon.example', PASSWORD);
});
afterEach(() => cache.clear());

const upload = (photo: Partial<PickedPhoto> = {}) => uploadCover({ uri: PIXEL, ...photo }, newObjectId());
/**
 * Two pages at most: fetching stops earlier when no next page is given, as in the search for "dal
 * lake".
 */
const library = (search = '') => cache.fetchInfiniteQuery({ ...mediaLibraryQuery(search), pages: 2 });

test('an uploaded photo leads the library, under its own name', async () => {
  const cover = await upload({ mimeType: 'image/png', fileName: 'Munnar at dawn.PNG' });
  expect(uploads[0]?.headers.get('content-type')).toBe('image/png');
  expect(cover).toEqual({ assetId: expect.any(String), blobName: expect.stringMatching(/\.png$/), url: '' });

  const { pages } = await library('munnar');
  expect(pages[0]?.assets[0]).toMatchObject({ _id: cover.assetId, originalFilename: 'Munnar at dawn.PNG' });
  // The signed address is used as it stands, without the base of `api`, and read as bytes to
  // compare with the picture.
  const { data } = await api.get(pages[0]?.assets[0]?.signedUrl ?? '', {
    baseURL: '',
    responseType: 'arraybuffer',
  });
  expect(data).toEqual(Buffer.from(PIXEL.split(',')[1] ?? '', 'base64'));
});

// A name without an ending, "IMG", leaves the ending to the type; without a type the photo counts
// as a JPEG.
test.each([
  [{ mimeType: 'image/png' }, 'png'],
  [{ mimeType: 'image/jpeg', fileName: 'IMG' }, 'jpg'],
  [{}, 'jpg'],
])('the file of %p ends in %p', async (photo, ext) => {
  expect((await upload(photo)).blobName.split('.')).toEqual([expect.any(String), ext]);
});

test('each step that fails has its text', async () => {
  // The dropped request has no status of its own: uploadCover turns it into 0, which fails like
  // the 500.
  const failures: [World['faults'][number], string][] = [
    [{ path: '/upload-url', status: 200, body: { success: false } }, 'The upload could not be started.'],
    [{ path: '/upload-url', status: 200, body: { message: 'The library is full.' } }, 'The library is full.'],
    [{ path: '/pictures/', status: 500 }, 'The photo could not be uploaded. Try again.'],
    [{ path: '/pictures/', drop: true }, 'The photo could not be uploaded. Try again.'],
    [{ path: '/finalize', status: 200, body: { success: false } }, 'The upload could not be finished.'],
  ];
  for (const [fault, message] of failures) {
    world.faults = [fault];
    await expect(upload()).rejects.toThrow(message);
  }
  // Five failures but three uploads, since the two at "/upload-url" end before a file is sent.
  expect(uploads).toHaveLength(3);
  // The fault at "/finalize" is still set, so this text shows that the upload ended before that
  // step.
  await expect(upload({ uri: 'blob:gone' })).rejects.toThrow('The photo could not be uploaded. Try again.');
});

test('an upload that outlasts its user’s session is not finished in the next one’s', async () => {
  world.faults = [{ path: '/pictures/', delay: 40 }];
  const settled = jest.fn();
  upload().then(settled, settled);
  // After 20 of the 40 milliseconds the file is on its way, and the session changes while it is.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(uploads).toHaveLength(1);
  await useAuth.getState().signOut();
  await useAuth.getState().signIn('arjun@bluelagoon.example', PASSWORD);
  await new Promise((resolve) => setTimeout(resolve, 60));
  // The mock stands for both outcomes, so the promise has neither resolved nor failed: it stays
  // pending.
  expect(settled).not.toHaveBeenCalled();
  // The same 23 pictures as in a library without a new upload.
  expect((await library()).pages[0]?.assets).toHaveLength(23);
});

test('the library comes in pages, without documents', async () => {
  const { pages } = await library();
  // 24 records are asked for at a time, and readLibrary drops the documents among them, so the
  // first page shows 23.
  expect(pages.map(({ assets, page }) => [page, assets.length])).toEqual([
    [1, 23],
    [2, 6],
  ]);
  expect((await library('dal lake')).pages).toHaveLength(1);
});

test("the agency's PDF settings and the fonts to print in", async () => {
  expect(await cache.fetchQuery(pdfDefaultsQuery)).toMatchObject({ colorTheme: 'teal', showWatermark: false });
  const { byKey, groups } = await cache.fetchQuery(fontCatalogueQuery);
  expect(byKey.get('lora')).toEqual({ key: 'lora', name: 'Lora', category: 'Serif' });
  // An empty object matches any font, so this expects five recommended ones and names only the
  // first.
  expect(groups[0]).toMatchObject({ label: 'Recommended', fonts: [{ key: 'montserrat' }, ...Array(4).fill({})] });
});

/*
 * Checks how `usePhotoUrls` turns references into addresses: in what portions it asks the service,
 * what it asks again when the list changes, and what it does with pictures that fail. The mocked
 * `post` supplies the answers and records the requests, which `askedFor` reads back as lists of
 * asset ids. One query client serves all tests and is cleared after each.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';

import { api } from '@/core/api/api';

import { avatarRef, type PhotoRef } from './PhotoRef';
import { usePhotoUrls } from './usePhotoUrls';

jest.mock('@/core/api/api', () => ({ api: { post: jest.fn() } }));
const post = jest.mocked(api.post);

const client = new QueryClient({ defaultOptions: { queries: { retry: false, notifyOnChangeProps: 'all' } } });

function open(refs: (PhotoRef | null)[]) {
  const wrapper = ({ children }: PropsWithChildren) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
  // The references are passed as props, so `rerender` can change the list while the hook and its
  // cache live on.
  return renderHook((shown: typeof refs) => usePhotoUrls(shown), { wrapper, initialProps: refs });
}

const askedFor = () => post.mock.calls.map(([, body]) => (body as { assetIds: string[] }).assetIds);

beforeEach(() => post.mockReset());
afterEach(() => client.clear());

test('asks for a hundred assets at a time, each once; a longer list asks for the new ones', async () => {
  post.mockImplementation(async (_path, body) => ({
    data: {
      assets: (body as { assetIds: string[] }).assetIds.map((assetId) => ({ assetId, signedUrl: `s/${assetId}` })),
    },
  }));
  // `assetId` comes before `blobName`, so the stored file must not be asked for.
  const ids = Array.from({ length: 250 }, (_, i) => ({ assetId: `id${i}`, blobName: 'unused' }));
  // Of 501 entries 250 are distinct assets, hence requests of 100, 100 and 50.
  const { result, rerender } = open([...ids, ...ids, null]);
  expect(result.current.pending).toBe(true);
  await waitFor(() => expect(result.current.pending).toBe(false));
  expect(askedFor().map(({ length }) => length)).toEqual([100, 100, 50]);
  expect(result.current.urlOf({ assetId: 'id249' })).toBe('s/id249');

  // The new asset goes in front, which shifts the position of all the others: they must keep their
  // addresses and not be asked for again.
  rerender([{ assetId: 'new' }, ...ids]);
  expect(result.current.urlOf(ids[0])).toBe('s/id0');
  await waitFor(() => expect(result.current.urlOf({ assetId: 'new' })).toBe('s/new'));
  expect(askedFor().slice(3)).toEqual([['new']]);
});

test('a picture that can not be had leaves the others alone', async () => {
  post.mockImplementation(async (path, body) => {
    // The answer lists `a` without an address, while `gone.jpg` below fails outright; both end up
    // missing from `urls`.
    if (path === '/storage/assets/signed-urls')
      return { data: { assets: [{ assetId: 'a' }, { assetId: 'b', signedUrl: 's/b' }] } };
    if ((body as { blobName: string }).blobName === 'gone.jpg') throw new Error('404');
    return { data: { downloadUrl: 's/here.jpg' } };
  });
  const inline = 'data:image/png;base64,AA';
  const { result } = open([
    { assetId: 'a' },
    { assetId: 'b' },
    { blobName: 'gone.jpg' },
    { blobName: 'here.jpg' },
    { url: inline },
    { url: '/x' },
  ]);
  await waitFor(() => expect(result.current.pending).toBe(false));
  // The keys are those of `photoKey`. The inline picture is its own address and needs no request;
  // `/x` is neither http(s) nor data and is left out.
  expect(result.current.urls).toEqual({ 'a:b': 's/b', 'b:here.jpg': 's/here.jpg', [`u:${inline}`]: inline });
});

test('nothing to show, nothing to ask', () => {
  expect(open([]).result.current).toMatchObject({ urls: {}, pending: false });
  expect(post).not.toHaveBeenCalled();
});

test('an avatar is an address, an asset or a stored file', () => {
  const id = '0123456789ABCDEF01234567';
  // Spaces are trimmed first. Exactly 24 hex digits in either case make an asset; with a 25th the
  // text is taken for a stored file.
  expect([' HTTPS://x/y ', id, `${id}8`, ' '].map(avatarRef)).toEqual([
    { url: 'HTTPS://x/y' },
    { assetId: id },
    { blobName: `${id}8` },
    null,
  ]);
});

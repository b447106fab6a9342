import { type UseQueryResult, useQueries } from '@tanstack/react-query';

import { api } from '@/core/api/api';

import { isPhotoAddress, type PhotoRef, photoKey } from './PhotoRef';

type Ref = PhotoRef | null | undefined;
type Urls = Record<string, string>;

export interface PhotoUrls {
  /** Loadable addresses by `photoKey`. */
  urls: Urls;
  pending: boolean;
  urlOf: (ref: Ref) => string | undefined;
}

const BATCH = 100;
/** Signed addresses outlive this by far. */
const FRESH_MS = 3 * 3_600_000;

const distinct = (values: (string | undefined)[]): string[] => [
  ...new Set(values.filter((value): value is string => !!value)),
];

async function signAssets(assetIds: string[]): Promise<Urls> {
  const { data } = await api.post<{ assets?: { assetId: string; signedUrl?: string }[] }>(
    '/storage/assets/signed-urls',
    { assetIds },
  );
  return Object.fromEntries(
    (data?.assets ?? []).flatMap(({ assetId, signedUrl }) => (signedUrl ? [[`a:${assetId}`, signedUrl]] : [])),
  );
}

/** The request about to leave, which the assets asked for in the same moment share. */
let nextRequest: { assetIds: string[]; signed: Promise<Urls> } | undefined;

function openRequest() {
  const assetIds: string[] = [];
  const signed = new Promise((resolve) => setTimeout(resolve)).then(() => {
    nextRequest = undefined;
    return signAssets(assetIds);
  });
  return { assetIds, signed };
}

/**
 * Each asset is cached by itself: a list that grows by a page asks for its new pictures only, and those on screen keep
 * the address they were loaded from.
 */
async function signAsset(assetId: string): Promise<Urls> {
  if (!nextRequest || nextRequest.assetIds.length === BATCH) nextRequest = openRequest();
  nextRequest.assetIds.push(assetId);
  const key = `a:${assetId}`;
  const url = (await nextRequest.signed)[key];
  return url ? { [key]: url } : {};
}

async function signBlob(blobName: string): Promise<Urls> {
  const { data } = await api.post<{ downloadUrl?: string }>('/storage/download-url', { blobName });
  return data?.downloadUrl ? { [`b:${blobName}`]: data.downloadUrl } : {};
}

function photoReads(refs: readonly Ref[]) {
  const assetIds = distinct(refs.map((ref) => ref?.assetId));
  const blobNames = distinct(refs.map((ref) => (ref?.assetId ? undefined : ref?.blobName)));
  const cached = { staleTime: FRESH_MS, gcTime: FRESH_MS };
  return [
    ...assetIds.map((id) => ({ queryKey: ['media', 'asset', id], queryFn: () => signAsset(id), ...cached })),
    ...blobNames.map((name) => ({ queryKey: ['media', 'blob', name], queryFn: () => signBlob(name), ...cached })),
  ];
}

const combine = (results: UseQueryResult<Urls>[]) => ({
  signed: Object.assign({}, ...results.map((result) => result.data)) as Urls,
  pending: results.some((result) => result.isPending),
});

/**
 * Loadable addresses for a list of pictures. A picture without an address, as after a failed read, shows its
 * placeholder.
 */
export function usePhotoUrls(refs: readonly Ref[]): PhotoUrls {
  const { signed, pending } = useQueries({ queries: photoReads(refs), combine });
  const urls = { ...signed };
  for (const ref of refs) {
    if (ref && !ref.assetId && !ref.blobName && isPhotoAddress(ref.url)) urls[photoKey(ref)] = ref.url;
  }
  return { urls, pending, urlOf: (ref) => urls[photoKey(ref)] };
}

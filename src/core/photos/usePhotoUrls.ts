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

async function signBlob(blobName: string): Promise<Urls> {
  const { data } = await api.post<{ downloadUrl?: string }>('/storage/download-url', { blobName });
  return data?.downloadUrl ? { [`b:${blobName}`]: data.downloadUrl } : {};
}

/** The reads that resolve a list of pictures: one for a hundred assets, one for each stored file. */
function photoReads(refs: readonly Ref[]) {
  const assetIds = distinct(refs.map((ref) => ref?.assetId));
  const blobNames = distinct(refs.map((ref) => (ref?.assetId ? undefined : ref?.blobName)));
  const batches = Array.from({ length: Math.ceil(assetIds.length / BATCH) }, (_, i) =>
    assetIds.slice(i * BATCH, (i + 1) * BATCH),
  );
  const cached = { staleTime: FRESH_MS, gcTime: FRESH_MS };
  return [
    ...batches.map((batch) => ({
      queryKey: ['media', 'assets', batch] as unknown[],
      queryFn: () => signAssets(batch),
      ...cached,
    })),
    ...blobNames.map((name) => ({
      queryKey: ['media', 'blob', name] as unknown[],
      queryFn: () => signBlob(name),
      ...cached,
    })),
  ];
}

const combine = (results: UseQueryResult<Urls>[]) => ({
  signed: Object.assign({}, ...results.map((result) => result.data)) as Urls,
  pending: results.some((result) => result.isPending),
});

/**
 * Loadable addresses for a list of pictures. Ask once for a whole screen: each list makes requests of its own. A picture
 * without an address, as after a failed read, shows its placeholder.
 */
export function usePhotoUrls(refs: readonly Ref[]): PhotoUrls {
  const { signed, pending } = useQueries({ queries: photoReads(refs), combine });
  const urls = { ...signed };
  for (const ref of refs) {
    if (ref && !ref.assetId && !ref.blobName && isPhotoAddress(ref.url)) urls[photoKey(ref)] = ref.url;
  }
  return { urls, pending, urlOf: (ref) => urls[photoKey(ref)] };
}

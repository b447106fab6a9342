import { useEffect, useState } from 'react';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { useDebounced } from '@/ui/list/useDebounced';

import { type HotelRequestOptions, type HotelRequestPreview, hotelRequestApi, previewParams } from './hotelRequest';

const NOTE_PAUSE = 450;

const FIRST_OPTIONS: HotelRequestOptions = {
  kind: null,
  includeRates: true,
  includeGuestContact: false,
  respondBy: '',
  note: '',
};

export type HotelPreviewing = ReturnType<typeof useHotelPreview>;

/** The options of a request to a hotel, and the service's preview, which follows them. */
export function useHotelPreview(supplierId: string) {
  const [options, setOptions] = useState(FIRST_OPTIONS);
  const [round, setRound] = useState(0);
  const [shown, setShown] = useState<{ key: string; round: number; preview: HotelRequestPreview | null }>();
  const [finished, setFinished] = useState<{ key: string; error: string | null }>();
  const restedNote = useDebounced(options.note, NOTE_PAUSE);

  const keyWith = (note: string) => JSON.stringify({ round, params: previewParams({ ...options, note }) });
  const key = keyWith(restedNote);

  useEffect(() => {
    const request = new AbortController();
    const { signal } = request;
    const asked = JSON.parse(key);
    hotelRequestApi.preview(supplierId, asked.params, signal).then(
      (preview) => {
        if (signal.aborted) return;
        setShown({ key, round: asked.round, preview });
        setFinished({ key, error: null });
        setOptions((before) => ({
          ...before,
          kind: before.kind || preview?.kind || null,
          respondBy: before.respondBy || preview?.options?.respondBy || '',
        }));
      },
      (error: unknown) => {
        if (!signal.aborted) setFinished({ key, error: apiErrorMessage(error) });
      },
    );
    return () => request.abort();
  }, [supplierId, key]);

  const preview = shown?.preview ?? null;
  return {
    options,
    change: (changes: Partial<HotelRequestOptions>) => setOptions((before) => ({ ...before, ...changes })),
    reload: () => setRound((before) => before + 1),
    preview,
    /** What is sent is of the kind that is shown. */
    kind: preview?.kind || options.kind || 'new',
    error: finished?.error ?? null,
    hasFinished: finished !== undefined,
    /** A newer preview is on its way. */
    isStale: finished !== undefined && finished.key !== key,
    /** The preview that the last request called for is there. Before it, the hotel would be sent that request again. */
    hasFollowed: shown?.round === round,
    /** The shown words are those of the options, down to the last letter of the note. */
    isCurrent: shown?.key === keyWith(options.note),
  };
}

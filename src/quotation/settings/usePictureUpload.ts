import type { ImagePickerOptions } from 'expo-image-picker';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';

import { failureText } from '@/core/api/apiErrors';
import { pickPhotos } from '@/core/photos/pickPhotos';
import { snackbar } from '@/core/snackbar/snackbar';

import type { CoverRef } from './pdf/coverOf';
import { newObjectId, uploadCover } from './uploadCover';

const WHOLE: ImagePickerOptions = { quality: 0.9 };
const WIDE: ImagePickerOptions = { allowsEditing: true, aspect: [16, 9], quality: 0.85 };

export interface PictureUpload {
  /** Has the user crop the picture to 16:9. */
  crop?: boolean;
  /** Left out: a quotation that the service doesn't know yet, under one id for as long as the caller is mounted. */
  uploadTo?: { resourceType: string; objectId: string };
  /** Shown when the phone refuses access to the photos. */
  refusal: string;
  /** Shown for a failure without a text of its own. */
  fallback?: string;
  /** The one of the latest draw is called, so what was edited during the upload stays. Not after the caller has gone, unless it `outlives` it. */
  onUploaded: (picture: CoverRef) => void;
  /** For an `onUploaded` that finds the record which asked, however late. */
  outlives?: boolean;
  /** Called once a photo is on its way. What it gives is called when that has ended, however it did. */
  noteUpload?: () => () => void;
}

/** Picks a photo on the phone and puts it into the agency's picture library. */
export function usePictureUpload({
  crop = false,
  uploadTo,
  refusal,
  fallback = 'The photo could not be uploaded. Try again.',
  onUploaded,
  outlives = false,
  noteUpload,
}: PictureUpload) {
  const [ownId] = useState(newObjectId);
  const [uploading, setUploading] = useState(false);
  const [error, setError] = useState<string | null>(null);
  const running = useRef(false);
  const receiver = useRef<PictureUpload['onUploaded'] | null>(null);
  useLayoutEffect(() => {
    receiver.current = onUploaded;
  });
  useEffect(
    () => () => {
      receiver.current = null;
    },
    [],
  );

  const pickAndUpload = async () => {
    const photos = await pickPhotos(crop ? WIDE : WHOLE);
    if (photos === 'refused') return setError(refusal);
    if (!photos[0]) return;
    setUploading(true);
    const sent = uploadCover(photos[0], uploadTo?.objectId ?? ownId, uploadTo?.resourceType);
    const picture = await sent.finally(noteUpload?.());
    (receiver.current ?? (outlives ? onUploaded : null))?.(picture);
  };

  const upload = async () => {
    if (running.current) return;
    running.current = true;
    setError(null);
    await pickAndUpload().catch((failure) => {
      const text = failureText(failure, fallback);
      if (receiver.current) setError(text);
      else snackbar(text);
    });
    running.current = false;
    setUploading(false);
  };

  return { upload, uploading, error, clearError: () => setError(null) };
}

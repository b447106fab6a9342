import { getDocumentAsync } from 'expo-document-picker';

import { whileSignedIn } from '@/core/api/whileSignedIn';
import { pickPhotos, takePhoto } from '@/core/photos/pickPhotos';

import {
  ATTACHMENT_MIMES,
  fromImage,
  kindOf,
  MAX_ATTACHMENTS_PER_MESSAGE,
  mimeOf,
  type PendingAttachment,
  type PickedFile,
  screenFiles,
} from '../attachments/chatFiles';
import { keepReply, keptReply, useKeptReply } from './keptReplies';

const QUALITY = 0.8;

let filesAccepted = 0;

function pending(file: PickedFile): PendingAttachment {
  filesAccepted += 1;
  return { ...file, key: `f${filesAccepted}`, kind: kindOf(file) ?? 'other' };
}

/** The files that go with the next reply in a conversation, and the three ways to pick more. */
export function usePendingFiles(key: string, setError: (text: string | null) => void) {
  const { files } = useKeptReply(key);
  const freeSlots = MAX_ATTACHMENTS_PER_MESSAGE - files.length;

  const add = (picked: readonly PickedFile[]) => {
    if (picked.length === 0) return;
    const before = keptReply(key).files;
    const { accepted, refusals } = screenFiles(picked, before.length);
    setError(refusals.join(' ') || null);
    keepReply(key, { files: [...before, ...accepted.map(pending)] });
  };

  const cannotOpen = () => setError('That could not be opened on this phone.');

  const addPhotos = (picking: ReturnType<typeof pickPhotos>, refusal: string) =>
    whileSignedIn(picking).then(
      (photos) => (photos === 'refused' ? setError(refusal) : add(photos.map((photo) => fromImage(photo, Date.now())))),
      cannotOpen,
    );

  return {
    files,
    freeSlots,
    remove: (gone: PendingAttachment) =>
      keepReply(key, { files: keptReply(key).files.filter((file) => file !== gone) }),
    fromPhotos: () =>
      addPhotos(
        pickPhotos({ allowsMultipleSelection: true, selectionLimit: Math.max(1, freeSlots), quality: QUALITY }),
        'Allow access to your photos in Settings to attach one.',
      ),
    fromCamera: () => addPhotos(takePhoto({ quality: QUALITY }), 'Allow camera access in Settings to take a photo.'),
    fromFiles: () =>
      whileSignedIn(getDocumentAsync({ type: ATTACHMENT_MIMES, multiple: true, copyToCacheDirectory: true })).then(
        ({ assets }) =>
          add(
            (assets ?? []).map(({ uri, name, size, mimeType }) => ({
              uri,
              name,
              size: size ?? 1,
              mime: mimeOf({ mime: mimeType, name }),
            })),
          ),
        cannotOpen,
      ),
  };
}

/*
 * Keeps the files picked for the next reply in the conversation's kept reply, so that all changes
 * go through keptReply and keepReply and not through local state. Photos and camera shots are
 * added as soon as they are picked. Documents are added while still marked as being read, then
 * copied one by one into the reply directory, and each is replaced by its copy or dropped.
 * Refusals and failures reach the user through setError.
 */
import { getDocumentAsync } from 'expo-document-picker';

import { whileSignedIn } from '@/core/api/whileSignedIn';
import { pickPhotos, takePhoto } from '@/core/photos/pickPhotos';
import { REPLY_FILE_DIR } from '@/core/session/sharedFiles';
import { cacheFiles } from '@/platform/cacheFiles';
import { fileSize } from '@/platform/uploadFile';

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
const UNREADABLE = 'That could not be opened on this phone.';

/**
 * Shared by all conversations, so no two files get the same key while the app runs: the first is
 * f1, the next f2.
 */
let filesAccepted = 0;

function pending(file: PickedFile): PendingAttachment {
  filesAccepted += 1;
  return { ...file, key: `f${filesAccepted}`, kind: kindOf(file) ?? 'other' };
}

/** What another app holds may be gone before the reply is sent. */
async function ownCopy(file: PendingAttachment): Promise<PendingAttachment> {
  // Several files may be copied within one millisecond; the key keeps their names apart.
  const { uri } = await cacheFiles.copy(file.uri, REPLY_FILE_DIR, `${Date.now()}-${file.key}`);
  return { ...file, uri, size: await fileSize(uri), isReading: false };
}

/** The files that go with the next reply in a conversation, and the three ways to pick more. */
export function usePendingFiles(key: string, setError: (text: string | null) => void) {
  const { files, awaitsPhotos = false } = useKeptReply(key);
  const freeSlots = MAX_ATTACHMENTS_PER_MESSAGE - files.length;

  const add = (picked: readonly PickedFile[]) => {
    if (picked.length === 0) return [];
    // Read from the store at this moment: `files` is as old as the last render, and building on it
    // could lose a file added since.
    const before = keptReply(key).files;
    const { accepted, refusals } = screenFiles(picked, before.length);
    // With nothing refused the joined text is empty and turns into null, which clears an earlier
    // error.
    setError(refusals.join(' ') || null);
    const added = accepted.map(pending);
    keepReply(key, { files: [...before, ...added] });
    return added;
  };

  const read = async (file: PendingAttachment) => {
    const copy = await whileSignedIn(ownCopy(file)).catch(() => null);
    const isSame = (one: PendingAttachment) => one.key === file.key;
    // Taken off meanwhile.
    if (!keptReply(key).files.some(isSame)) return;
    // Only now is the size known of what comes as a stream.
    const refusal = copy ? screenFiles([copy]).refusals[0] : UNREADABLE;
    // The file is swapped in its own place, or dropped by way of the empty list if the copy failed
    // or was refused. The rest is read again after the wait, so several reads can end in any order
    // without undoing each other.
    const files = keptReply(key).files.flatMap((one) => (!isSame(one) ? one : copy && !refusal ? copy : []));
    keepReply(key, { files });
    if (refusal) setError(refusal);
  };

  const cannotOpen = () => setError(UNREADABLE);

  const addPhotos = async (picking: ReturnType<typeof pickPhotos>, refusal: string) => {
    keepReply(key, { awaitsPhotos: true });
    const photos = await whileSignedIn(picking).catch(() => null);
    keepReply(key, { awaitsPhotos: false });
    if (!photos) cannotOpen();
    else if (photos === 'refused') setError(refusal);
    else add(photos.map((photo) => fromImage(photo, Date.now())));
  };

  return {
    files,
    awaitsPhotos,
    freeSlots,
    remove: (gone: PendingAttachment) =>
      keepReply(key, { files: keptReply(key).files.filter((file) => file.key !== gone.key) }),
    // With no slot free the limit is still 1; what comes back is screened in add against the
    // number of files already there.
    fromPhotos: () =>
      addPhotos(
        pickPhotos({ allowsMultipleSelection: true, selectionLimit: Math.max(1, freeSlots), quality: QUALITY }),
        'Allow access to your photos in Settings to attach one.',
      ),
    fromCamera: () => addPhotos(takePhoto({ quality: QUALITY }), 'Allow camera access in Settings to take a photo.'),
    fromFiles: () =>
      whileSignedIn(getDocumentAsync({ type: ATTACHMENT_MIMES, multiple: true, copyToCacheDirectory: false })).then(
        ({ assets }) => {
          // A cancelled choice has no assets and ends as an empty list. An unknown size counts as
          // 1 until ownCopy has measured the copy.
          const picked = (assets ?? []).map(({ uri, name, size, mimeType }) => ({
            uri,
            name,
            size: size ?? 1,
            mime: mimeOf({ mime: mimeType, name }),
            isReading: true,
          }));
          for (const file of add(picked)) void read(file);
        },
        cannotOpen,
      ),
  };
}

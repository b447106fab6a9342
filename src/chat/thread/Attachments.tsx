/*
 * Shows the files of one message, photos first as wrapping tiles, then the others as rows with
 * name and size. A tap passes the file on together with a list: all shown photos for a photo, the
 * file alone for anything else. The long press props are spread on each tile and row, because a
 * nested pressable takes the touch from the one around it.
 */
import { Pressable, type PressableProps, Text, View } from 'react-native';

import type { ChatAttachment } from '@/quotation/data/ConversationEntry';
import { Photo } from '@/ui/media/Photo';

import { formatBytes } from '../attachments/chatFiles';
import { FileIcon } from '../attachments/FileIcon';
import { tileSize } from './buildThread';

/**
 * The list includes the file itself, in the order shown.
 */
export type OpenAttachment = (file: ChatAttachment, list: readonly ChatAttachment[]) => void;

/** What makes a message answer to a long press. */
export type Hold = Pick<PressableProps, 'onLongPress' | 'delayLongPress' | 'accessibilityHint'>;

interface AttachmentsProps {
  files: readonly ChatAttachment[] | null | undefined;
  atRight?: boolean;
  onOpen: OpenAttachment;
  /** A message of files alone has nothing else to be held by. */
  hold: Hold;
}

/**
 * An image with no address to load from is listed as a file row, so it still shows a name instead
 * of a blank tile. An empty address counts as a missing one.
 */
const isPhoto = ({ kind, viewUrl, downloadUrl }: ChatAttachment) => kind === 'image' && !!(viewUrl || downloadUrl);

export function Attachments({ files, atRight = false, onOpen, hold }: AttachmentsProps) {
  // Removed files go before the photos are counted, as the count decides the tile size: if one of
  // two photos was removed, the other is drawn alone, in its own shape.
  const shown = (files ?? []).filter(({ removed }) => !removed);
  // An empty container would still take up a gap below the text of the message.
  if (shown.length === 0) return null;
  const photos = shown.filter(isPhoto);
  return (
    <View className={`gap-1 ${atRight ? 'items-end' : 'items-start'}`}>
      {photos.length > 0 && (
        <View className={`max-w-[248px] flex-row flex-wrap gap-1 ${atRight ? 'justify-end' : ''}`}>
          {photos.map((photo) => (
            <Pressable
              key={photo.id}
              role="button"
              aria-label={`Photo ${photo.name ?? ''}`.trim()}
              className="active:opacity-80"
              onPress={() => onOpen(photo, photos)}
              {...hold}
            >
              <Photo
                uri={photo.viewUrl || photo.downloadUrl}
                cacheKey={photo.id}
                icon="image-outline"
                className="rounded-2xl"
                style={tileSize(photo, photos.length)}
              />
            </Pressable>
          ))}
        </View>
      )}
      {shown
        .filter((file) => !isPhoto(file))
        .map((file) => (
          <Pressable
            key={file.id}
            role="button"
            aria-label={`Open ${file.name || 'file'}`}
            className="w-60 max-w-full flex-row items-center gap-3 rounded-2xl border border-outline-variant bg-surface p-2 active:bg-surface-container"
            onPress={() => onOpen(file, [file])}
            {...hold}
          >
            <FileIcon kind={file.kind} />
            <View className="min-w-0 flex-1">
              <Text numberOfLines={1} className="type-label-lg text-on-surface">
                {file.name || 'File'}
              </Text>
              <Text className="type-body-sm text-caption">{formatBytes(file.size)}</Text>
            </View>
          </Pressable>
        ))}
    </View>
  );
}

import { ActivityIndicator, Pressable, ScrollView, Text, View } from 'react-native';
import Animated, { FadeIn, FadeOut, LinearTransition } from 'react-native-reanimated';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { Photo } from '@/ui/media/Photo';

import { formatBytes, type PendingAttachment } from '../attachments/chatFiles';
import { FileIcon } from '../attachments/FileIcon';

interface PendingFilesProps {
  files: readonly PendingAttachment[];
  /** Left out while they are being sent. */
  onRemove?: (file: PendingAttachment) => void;
}

export function PendingFiles({ files, onRemove }: PendingFilesProps) {
  const { onSurfaceVariant, primaryStrong } = useTheme();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      className="grow-0"
      contentContainerClassName="gap-2 px-3"
    >
      {files.map((file) => (
        <Animated.View
          key={file.key}
          entering={FadeIn.duration(160)}
          exiting={FadeOut.duration(120)}
          layout={LinearTransition.duration(180)}
          className="flex-row items-center gap-2 rounded-xl bg-surface-container p-1.5"
        >
          {file.isReading ? (
            <View className="size-10 items-center justify-center">
              <ActivityIndicator size="small" color={primaryStrong} />
            </View>
          ) : file.kind === 'image' ? (
            <Photo uri={file.uri} icon="image-outline" className="size-10 rounded-lg" />
          ) : (
            <FileIcon kind={file.kind} />
          )}
          <View className="max-w-32 pr-1">
            <Text numberOfLines={1} className="type-label-md text-on-surface">
              {file.name}
            </Text>
            <Text className="type-body-sm text-caption">{file.isReading ? 'Reading…' : formatBytes(file.size)}</Text>
          </View>
          {onRemove && (
            <Pressable
              role="button"
              aria-label={`Remove ${file.name}`}
              hitSlop={6}
              className="size-8 items-center justify-center rounded-full active:bg-on-surface/10"
              onPress={() => onRemove(file)}
            >
              <MaterialIcon name="close" size={18} color={onSurfaceVariant} />
            </Pressable>
          )}
        </Animated.View>
      ))}
    </ScrollView>
  );
}

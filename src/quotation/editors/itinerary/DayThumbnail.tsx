/*
 * Draws a small square picture for a day, with a spinner over it while a new one is on its way and
 * a mark in the corner for artwork.
 */
import { ActivityIndicator, View } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { Photo } from '@/ui/media/Photo';

export interface DayThumbnailProps {
  uri?: string;
  /**
   * With an address as well, the present picture stays visible under the spinner.
   */
  isPending?: boolean;
  /**
   * The mark is held back while pending, as the spinner covers the square.
   */
  isArtwork?: boolean;
}

/** Takes no room until there is a picture, or one on its way. */
export function DayThumbnail({ uri, isPending, isArtwork }: DayThumbnailProps) {
  const { suggest, onSuggestContainer } = useTheme();
  if (!uri && !isPending) return null;
  return (
    <View className="size-14 overflow-hidden rounded-xl">
      <Photo uri={uri} className="size-14" />
      {isPending && (
        <View className="absolute inset-0 items-center justify-center bg-surface-container-high/80">
          <ActivityIndicator color={suggest} />
        </View>
      )}
      {isArtwork && !isPending && (
        <View className="absolute right-1 bottom-1 size-5 items-center justify-center rounded-full bg-suggest-container">
          <MaterialIcon name="auto-awesome" size={12} color={onSuggestContainer} />
        </View>
      )}
    </View>
  );
}

/*
 * Shows the picture of one day with the ways to change it. A frame appears once there is a picture
 * or work on a new one, and a plain line of text stands in otherwise. The component holds no
 * state: progress, errors and the buttons for getting a picture come from its owner, and removal
 * is only reported back.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { Badge } from '@/ui/badges/Badge';
import { AssistChip } from '@/ui/fields/AssistChip';
import { Icon } from '@/ui/icons/Icon';
import { Photo } from '@/ui/media/Photo';
import { SheetField } from '@/ui/sheet/SheetField';

export interface DayPictureProps {
  dayNumber: number;
  /**
   * May be true before the address is known; the frame then shows with an icon in place of the
   * image.
   */
  hasPicture: boolean;
  /** Missing until the picture's address is known. */
  uri?: string;
  /** What is being done for a new picture: "Uploading…". */
  busy?: string | false;
  /**
   * Has no effect until there is an address to show.
   */
  isArtwork?: boolean;
  /**
   * Shown below the picture, which stays in view.
   */
  error?: string | null;
  /**
   * Becomes the hint of the field.
   */
  note?: string;
  /** The ways to get a picture. */
  children: ReactNode;
  /**
   * Offered only while there is a picture and nothing is in progress, so a removal cannot be
   * started from here during an upload.
   */
  onRemove: () => void;
}

export function DayPicture(props: DayPictureProps) {
  const { dayNumber, hasPicture, uri, busy, isArtwork, error, note, children, onRemove } = props;
  const { caption, primaryStrong } = useTheme();
  // Drives both the badge and the sentence below. While something is in progress the badge gives
  // way to the overlay, but the sentence stays.
  const showsArtwork = isArtwork && !!uri;

  return (
    <SheetField label="Picture" hint={note}>
      {hasPicture || busy ? (
        <View className="overflow-hidden rounded-2xl">
          <Photo
            uri={uri}
            icon={busy ? undefined : 'image-outline'}
            label={hasPicture ? `Picture for day ${dayNumber}` : undefined}
            style={{ aspectRatio: 16 / 9 }}
          />
          {!!busy && (
            <View
              aria-live="polite"
              className="absolute inset-0 items-center justify-center gap-2 bg-surface-container-high/80"
            >
              <ActivityIndicator color={primaryStrong} />
              <Text className="type-label-lg text-on-surface">{busy}</Text>
            </View>
          )}
          {showsArtwork && !busy && (
            <View className="absolute top-2 left-2">
              <Badge onPhoto label="AI artwork" />
            </View>
          )}
        </View>
      ) : (
        <View className="flex-row items-center gap-3 rounded-2xl bg-surface-container p-4">
          <Icon name="image-outline" size={22} color={caption} />
          <Text className="type-body-md flex-1 text-on-surface-variant">No picture for this day yet.</Text>
        </View>
      )}
      {showsArtwork && (
        <Text className="type-body-sm text-caption">Generated artwork, not a photograph of the place.</Text>
      )}
      {!!error && (
        <Text role="alert" aria-live="polite" className="type-body-md text-error">
          {error}
        </Text>
      )}
      <View className="flex-row flex-wrap gap-3 py-1">
        {children}
        {hasPicture && !busy && <AssistChip icon="close" label="Remove picture" onPress={onRemove} />}
      </View>
    </SheetField>
  );
}

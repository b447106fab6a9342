/*
 * Opens a section with its photos, its name and the lines given as children. With photos, a hero
 * picture comes first and passes the whole set, the starting point and the title to
 * `onOpenPhotos`. Without them an icon tile stands beside the title, so the two never appear
 * together.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';
import { PhotoHero } from '@/ui/media/PhotoHero';
import type { PhotoSlide } from '@/ui/media/PhotoSlide';
import { RowPanel } from '@/ui/rows/RowPanel';
import { useLargeText } from '@/ui/rows/useLargeText';

import type { OpenPhotos } from './usePhotoViewer';

export interface LineHeaderProps {
  title: string;
  photos: readonly PhotoSlide[];
  /** Stands in for the photos while there are none. */
  icon: MaterialIconName;
  /**
   * The viewer belongs to the caller, and this header keeps no state about which photo is open.
   */
  onOpenPhotos: OpenPhotos;
  /** The lines under the title. */
  children: ReactNode;
}

/** The first rows of a hotel's or a vehicle's section: its photos and its name. */
export function LineHeader({ title, photos, icon, onOpenPhotos, children }: LineHeaderProps) {
  const { onPrimaryContainer } = useTheme();
  // Large text drops the icon tile, so that the title gets the full width.
  const isLarge = useLargeText();
  return (
    <>
      {photos.length > 0 && (
        <PhotoHero photos={photos} name={title} onOpen={(start) => onOpenPhotos({ photos, start, title })} />
      )}
      <RowPanel className="flex-row items-start gap-4">
        {photos.length === 0 && !isLarge && (
          <View className="size-14 items-center justify-center rounded-2xl bg-primary-container">
            <MaterialIcon name={icon} size={28} color={onPrimaryContainer} />
          </View>
        )}
        <View className="flex-1 gap-1">
          <Text role="heading" className="type-title-lg text-on-surface">
            {title}
          </Text>
          {children}
        </View>
      </RowPanel>
    </>
  );
}

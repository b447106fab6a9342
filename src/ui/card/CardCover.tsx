import { View } from 'react-native';

import { plural } from '@/core/text/plural';
import { Badge, type BadgeProps } from '@/ui/badges/Badge';
import type { IconName } from '@/ui/icons/Icon';
import { Photo } from '@/ui/media/Photo';
import { PhotoMark } from '@/ui/media/PhotoMark';

export interface CardCoverProps {
  uri: string | undefined;
  /** Stands in for the photo. */
  icon: IconName;
  /** The record is not on offer. */
  dimmed: boolean;
  /** Its class or type, in the left corner. */
  kind?: string;
  states: readonly Pick<BadgeProps, 'label' | 'tone'>[];
  photoCount: number;
}

/** The photo across the top of a card. */
export const CardCover = ({
  uri,
  icon,
  dimmed,
  kind,
  states,
  photoCount,
  height,
}: CardCoverProps & { height: number }) => (
  <View pointerEvents="none">
    <Photo uri={uri} icon={icon} className={dimmed ? 'opacity-60' : ''} style={{ height }} />
    <View className="absolute inset-x-3 top-3 flex-row gap-2">
      {!!kind && <Badge label={kind} onPhoto />}
      <View className="flex-1 flex-row flex-wrap justify-end gap-1.5">
        {states.map(({ label, tone }) => (
          <Badge key={label} label={label} tone={tone} />
        ))}
      </View>
    </View>
    {photoCount > 1 && (
      <View className="absolute right-3 bottom-3">
        <PhotoMark icon="photo-library" text={plural(photoCount, 'photo')} />
      </View>
    )}
  </View>
);

/*
 * Gives each transport mode the icon for its row; the Record type makes a mode without an icon a
 * type error.
 */
import type { TransportModeKey } from '@/models/transport/transportVocabulary';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

export const MODE_GLYPH: Readonly<Record<TransportModeKey, MaterialIconName>> = {
  cab: 'directions-car',
  speedboat: 'directions-boat',
  ferry: 'directions-ferry',
  seaplane: 'flight',
  helicopter: 'flight',
  train: 'train',
  coach: 'directions-bus',
  cruise: 'sailing',
  bike: 'two-wheeler',
  other: 'swap-horiz',
};

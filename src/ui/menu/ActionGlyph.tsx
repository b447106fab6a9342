/*
 * Draws an action's icon in the font that its shape asks for: a plain string goes to Icon, an
 * object to MaterialIcon by its `material` name.
 */
import { Icon } from '@/ui/icons/Icon';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';

import type { ActionItem } from './ActionItem';

/** An icon of either font. */
export type Glyph = ActionItem['icon'];

export const ActionGlyph = ({ icon, color, size = 22 }: { icon: Glyph; color: string; size?: number }) =>
  typeof icon === 'string' ? (
    <Icon name={icon} size={size} color={color} />
  ) : (
    <MaterialIcon name={icon.material} size={size} color={color} />
  );

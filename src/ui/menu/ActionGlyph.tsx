import { Icon } from '@/ui/icons/Icon';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';

import type { ActionItem } from './ActionItem';

export const ActionGlyph = ({ icon, color }: { icon: ActionItem['icon']; color: string }) =>
  typeof icon === 'string' ? (
    <Icon name={icon} size={22} color={color} />
  ) : (
    <MaterialIcon name={icon.material} size={22} color={color} />
  );

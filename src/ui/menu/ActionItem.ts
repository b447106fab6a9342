import type { IconName } from '@/ui/icons/Icon';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

/** One entry of an action sheet or a menu. */
export interface ActionItem {
  icon: IconName | { material: MaterialIconName };
  /** Unique within a menu. */
  label: string;
  /** A second line. A menu shows it only where it says why the entry is disabled. */
  hint?: string;
  disabled?: boolean;
  danger?: boolean;
  /** Present on an entry that is one of several choices, true on the chosen one. */
  selected?: boolean;
  /** Draws a divider above the entry. */
  groupStart?: boolean;
  onPress: () => void;
}

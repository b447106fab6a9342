/*
 * Passes its `icon` to `QuietButton` as `material`; the type omits the button's own two icon
 * props, so they can't compete.
 */
import { QuietButton, type QuietButtonProps } from '@/ui/buttons/QuietButton';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

export interface TextActionProps extends Omit<QuietButtonProps, 'icon' | 'material'> {
  icon: MaterialIconName;
  onPress: () => void;
}

/** A quiet action under a field. */
export const TextAction = ({ icon, ...button }: TextActionProps) => <QuietButton material={icon} {...button} />;

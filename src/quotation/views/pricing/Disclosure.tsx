import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';

/** Shows that a row opens, and whether it is open. */
export function Disclosure({ open }: { open: boolean }) {
  const { onSurfaceVariant } = useTheme();
  return <MaterialIcon name={open ? 'expand-less' : 'expand-more'} size={20} color={onSurfaceVariant} />;
}

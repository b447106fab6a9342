import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import type { UnlockAction } from '@/quotation/data/editPolicy';
import type { EditLock } from '@/quotation/draft/EditSession';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { Icon } from '@/ui/icons/Icon';

import { LOCK_ACTION_LABELS } from '../session/locksOf';

export interface LockStripProps {
  lock: EditLock;
  onAction?: (action: UnlockAction) => void;
}

/** Why a tab can't change, and the way to where it can. */
export function LockStrip({ lock: { reason, action }, onAction }: LockStripProps) {
  const { onSurfaceVariant } = useTheme();
  return (
    <View accessibilityRole="summary" className="flex-row gap-3 rounded-2xl bg-surface-container-high px-4 py-3">
      <Icon name="lock-closed-outline" size={18} color={onSurfaceVariant} />
      <View className="flex-1 gap-1">
        <Text className="type-body-md text-on-surface">{reason}</Text>
        {action && onAction && <QuietButton label={LOCK_ACTION_LABELS[action]} onPress={() => onAction(action)} />}
      </View>
    </View>
  );
}

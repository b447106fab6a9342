import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';
import { CloseButton } from '@/ui/sheet/CloseButton';
import { SheetTitle } from '@/ui/sheet/SheetTitle';

export interface ComposeAppBarProps {
  title: string;
  subtitle?: string;
  /** Under the title, in the error colour. */
  problem?: string;
  /** Goes back. Whether typed work may be thrown away is asked by the screen's own guard. */
  onClose: () => void;
  closeLabel?: string;
  trailing?: ReactNode;
  /** False where the screen keeps the status bar clear by itself. */
  inset?: boolean;
}

/** The title bar of a screen that creates or edits a record. */
export function ComposeAppBar({
  title,
  subtitle,
  problem,
  onClose,
  closeLabel = 'Close',
  trailing,
  inset = true,
}: ComposeAppBarProps) {
  const { top } = useSafeAreaInsets();
  const { error } = useTheme();
  return (
    <View className="bg-surface" style={{ paddingTop: inset ? top : 0 }}>
      <View className="min-h-16 flex-row items-center gap-1 pr-3 pl-1">
        <CloseButton label={closeLabel} onPress={onClose} />
        <View className="min-w-0 flex-1">
          <SheetTitle size="lg" title={title} subtitle={subtitle} />
          {!!problem && (
            <View aria-live="polite" className="flex-row items-center gap-1">
              <Icon name="alert-circle" size={14} color={error} />
              <Text className="type-body-sm shrink text-error">{problem}</Text>
            </View>
          )}
        </View>
        {trailing}
      </View>
    </View>
  );
}

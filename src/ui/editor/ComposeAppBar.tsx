import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { CloseButton } from '@/ui/sheet/CloseButton';
import { SheetTitle } from '@/ui/sheet/SheetTitle';

export interface ComposeAppBarProps {
  title: string;
  /** Goes back. Whether typed work may be thrown away is asked by the screen's own guard. */
  onClose: () => void;
  closeLabel?: string;
  trailing?: ReactNode;
}

/** The title bar of a screen that creates or edits a record. */
export function ComposeAppBar({ title, onClose, closeLabel = 'Close', trailing }: ComposeAppBarProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View className="bg-surface" style={{ paddingTop: top }}>
      <View className="min-h-16 flex-row items-center gap-1 pr-3 pl-1">
        <CloseButton label={closeLabel} onPress={onClose} />
        <View className="min-w-0 flex-1">
          <SheetTitle size="lg" title={title} />
        </View>
        {trailing}
      </View>
    </View>
  );
}

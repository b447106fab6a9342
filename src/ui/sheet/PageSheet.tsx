import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { DialogLayer } from '@/ui/dialog/DialogLayer';
import { dismissDialog } from '@/ui/dialog/dialog';
import { ModalWindow } from '@/ui/overlay/ModalWindow';
import { useTextLines } from '@/ui/rows/useTextLines';

import { CloseButton } from './CloseButton';
import { SheetContent, type SheetContentProps } from './SheetContent';
import { SheetTitle } from './SheetTitle';

export interface PageSheetProps extends SheetContentProps {
  visible: boolean;
  title: string;
  subtitle?: string;
  onClose: () => void;
  closeLabel?: string;
  dialog?: boolean;
  header?: ReactNode;
}

/** A sheet that covers the whole window. */
export function PageSheet({
  visible,
  title,
  subtitle,
  onClose,
  closeLabel = 'Cancel',
  dialog = false,
  header,
  ...content
}: PageSheetProps) {
  const { top, bottom } = useSafeAreaInsets();
  const lines = useTextLines(1);
  return (
    <ModalWindow visible={visible} animation="slide" onRequestClose={() => dismissDialog() || onClose()}>
      <DialogLayer>
        <View className="flex-1 bg-background" style={{ paddingBottom: bottom }}>
          <View className={dialog ? 'bg-surface' : ''} style={{ paddingTop: top }}>
            {dialog ? (
              <View
                className={`min-h-16 flex-row items-center gap-1 px-1 ${header ? '' : 'border-outline-variant border-b'}`}
              >
                <CloseButton label={closeLabel} onPress={onClose} />
                <View className="min-w-0 flex-1">
                  <SheetTitle size="lg" title={title} subtitle={subtitle} />
                </View>
              </View>
            ) : (
              <View className="min-h-14 flex-row items-center gap-2 border-outline-variant border-b px-2">
                <Pressable
                  role="button"
                  hitSlop={8}
                  className="min-h-11 min-w-16 justify-center rounded-full px-2 active:bg-primary/10"
                  onPress={onClose}
                >
                  <Text className="type-label-lg font-semibold text-primary-strong">{closeLabel}</Text>
                </Pressable>
                <Text
                  role="heading"
                  numberOfLines={lines}
                  className="type-title-md min-w-0 flex-1 text-center font-semibold text-on-surface"
                >
                  {title}
                </Text>
                <View className="min-w-16" />
              </View>
            )}
          </View>
          {header}
          <SheetContent {...content} />
        </View>
      </DialogLayer>
    </ModalWindow>
  );
}

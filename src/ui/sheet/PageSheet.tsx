import { type ReactNode, useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { WindowSnackbar } from '@/core/snackbar/SnackbarHost';
import { typeset } from '@/core/text/typeset';
import { DialogLayer } from '@/ui/dialog/DialogLayer';
import { dismissDialog } from '@/ui/dialog/dialog';
import { ModalWindow } from '@/ui/overlay/ModalWindow';
import { BAR_TEXT_SCALE } from '@/ui/rows/barTextScale';
import { useTextLines } from '@/ui/rows/useTextLines';

import { CloseButton } from './CloseButton';
import { FootHeight } from './FootHeight';
import { RaiseKeyboard } from './RaiseKeyboard';
import { SheetContent, type SheetContentProps } from './SheetContent';
import { SheetTitle } from './SheetTitle';

type BarButtonProps = { label: string; accessibilityLabel?: string; onPress: () => void };

export interface PageSheetProps extends SheetContentProps {
  visible: boolean;
  title: string;
  subtitle?: string;
  onClose: () => void;
  closeLabel?: string;
  /** A later step of the sheet: closing it leads one step back, and an arrow says so. */
  isStep?: boolean;
  /** Refuses every way of closing, say while the sheet writes. */
  locked?: boolean;
  dialog?: boolean;
  header?: ReactNode;
  /** A text button across from the close button, where the sheet is no `dialog`. */
  done?: BarButtonProps;
}

/** A sheet that covers the whole window. */
export function PageSheet({
  visible,
  title,
  subtitle,
  onClose,
  closeLabel = 'Cancel',
  isStep,
  locked = false,
  dialog = false,
  header,
  done,
  ...content
}: PageSheetProps) {
  const { top, bottom } = useSafeAreaInsets();
  const lines = useTextLines(2);
  const [footHeight, setFootHeight] = useState(0);
  const close = () => {
    if (!locked) onClose();
  };
  return (
    <ModalWindow visible={visible} title={title} animation="slide" onRequestClose={() => dismissDialog() || close()}>
      <DialogLayer>
        <View className="flex-1 bg-background" style={{ paddingBottom: bottom }}>
          <View className={dialog ? 'bg-surface' : ''} style={{ paddingTop: top }}>
            {dialog ? (
              <View
                className={`min-h-16 flex-row items-center gap-1 px-1 ${header ? '' : 'border-outline-variant border-b'}`}
              >
                <CloseButton label={closeLabel} isBack={isStep} onPress={close} />
                <View className="min-w-0 flex-1 py-1 pr-3">
                  <SheetTitle size="lg" title={title} subtitle={subtitle} />
                </View>
              </View>
            ) : (
              <View className="min-h-14 flex-row items-center gap-2 border-outline-variant border-b px-2">
                <BarButton label={closeLabel} onPress={close} />
                <Text
                  maxFontSizeMultiplier={BAR_TEXT_SCALE}
                  role="heading"
                  numberOfLines={lines}
                  className="type-title-md min-w-0 flex-1 text-center font-semibold text-on-surface"
                >
                  {typeset(title)}
                </Text>
                {done ? <BarButton {...done} /> : <View className="min-w-16" />}
              </View>
            )}
          </View>
          {header}
          <FootHeight value={setFootHeight}>
            <SheetContent {...content} />
          </FootHeight>
        </View>
        <WindowSnackbar foot={bottom + footHeight} />
        <RaiseKeyboard />
      </DialogLayer>
    </ModalWindow>
  );
}

const BarButton = ({ label, accessibilityLabel, onPress }: BarButtonProps) => (
  <Pressable
    role="button"
    aria-label={accessibilityLabel}
    hitSlop={8}
    className="min-h-11 min-w-16 items-center justify-center rounded-full px-2 active:bg-primary/10"
    onPress={onPress}
  >
    <Text maxFontSizeMultiplier={BAR_TEXT_SCALE} className="type-label-lg font-semibold text-primary-strong">
      {label}
    </Text>
  </Pressable>
);

import type { ReactNode } from 'react';
import { Modal } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

import { ThemeScope } from '@/core/theme/ThemeScope';
import { useTheme } from '@/core/theme/useTheme';

import { TouchGuard } from './TouchGuard';
import { usePausesTouches } from './touchPause';
import { useAnnounce } from './useAnnounce';
import { OverlayLevel } from './useIsCovered';

export interface ModalWindowProps {
  visible: boolean;
  /** What a screen reader calls the window, and says when it opens. */
  title: string;
  animation: 'slide' | 'fade' | 'none';
  /** Lets the screen underneath shine through. */
  transparent?: boolean;
  /** The back button. */
  onRequestClose: () => void;
  children: ReactNode;
}

/** A window above the whole app, under the system bars too, with the theme and gestures that it doesn't inherit. */
export function ModalWindow({
  visible,
  title,
  animation,
  transparent = false,
  onRequestClose,
  children,
}: ModalWindowProps) {
  const { background } = useTheme();
  usePausesTouches(visible);
  useAnnounce(title, visible);
  return (
    <Modal
      visible={visible}
      aria-label={title}
      animationType={animation}
      transparent={transparent}
      backdropColor={transparent ? undefined : background}
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onRequestClose}
    >
      <GestureHandlerRootView className="flex-1">
        <ThemeScope>
          <OverlayLevel value={Number.POSITIVE_INFINITY}>{children}</OverlayLevel>
          <TouchGuard />
        </ThemeScope>
      </GestureHandlerRootView>
    </Modal>
  );
}

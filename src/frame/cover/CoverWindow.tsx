import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Icon, type IconName } from '@/ui/icons/Icon';
import { Wordmark } from '@/ui/icons/Wordmark';
import { ModalWindow } from '@/ui/overlay/ModalWindow';

interface CoverWindowProps {
  icon: IconName;
  title: string;
  text: string;
  showsWordmark?: boolean;
  /** The buttons at the foot. */
  children?: ReactNode;
}

/** Lies over the whole app and can't be left with the back button. */
export function CoverWindow({ icon, title, text, showsWordmark = false, children }: CoverWindowProps) {
  const insets = useSafeAreaInsets();
  return (
    <ModalWindow visible title={title} animation="fade" onRequestClose={() => {}}>
      <View
        className="flex-1 justify-between bg-canvas px-6"
        style={{ paddingTop: insets.top + 16, paddingBottom: insets.bottom + 16 }}
      >
        <View />
        <View className="items-center gap-3">
          {showsWordmark && <Wordmark width={160} />}
          <View className="mt-5 mb-1 size-16 items-center justify-center rounded-full bg-surface-container-high">
            <Icon name={icon} size={26} />
          </View>
          <Text role="heading" className="type-title-lg text-center font-semibold text-on-surface">
            {title}
          </Text>
          <Text className="type-body-md text-center text-caption">{text}</Text>
        </View>
        <View className="gap-2">{children}</View>
      </View>
    </ModalWindow>
  );
}

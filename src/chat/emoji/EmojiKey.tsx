/*
 * Draws one emoji as a square button with a spoken name, and hands presses and the hint on to
 * Pressable.
 */
import { Pressable, type PressableProps, Text } from 'react-native';

import { selectedState } from '@/ui/buttons/selectedState';
import { KEEP_FOCUS } from '@/ui/fields/keepFocus';

interface EmojiKeyProps extends Pick<PressableProps, 'onPress' | 'onLongPress' | 'accessibilityHint'> {
  emoji: string;
  name: string;
  /**
   * Both width and height. The emoji has a fixed size that ignores the phone's font setting, so
   * large fonts do not make it outgrow the key.
   */
  side: number;
  selected?: boolean;
}

export function EmojiKey({ emoji, name, side, selected, ...press }: EmojiKeyProps) {
  return (
    <Pressable
      role="button"
      aria-label={name}
      {...selectedState(selected)}
      delayLongPress={300}
      className={`items-center justify-center rounded-xl active:bg-on-surface/10 ${selected ? 'bg-primary-container' : ''}`}
      style={{ width: side, height: side }}
      {...KEEP_FOCUS}
      {...press}
    >
      {/* The phone dims an emoji whose text colour is not opaque. */}
      <Text allowFontScaling={false} className="text-[28px] text-on-surface leading-[34px]">
        {emoji}
      </Text>
    </Pressable>
  );
}

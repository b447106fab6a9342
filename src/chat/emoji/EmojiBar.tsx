/*
 * Draws the row below the emoji grid, with the group tabs and a delete key that repeats while
 * held. The chosen tab is not kept here: the parent passes it in and hears of taps through onJump.
 * The delete key keeps only whether it is held, and its timers follow from that.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';

import { groupOf } from './emojiGrid';

interface EmojiBarProps {
  groups: readonly string[];
  /**
   * Undefined lights up no tab, as during a search.
   */
  current: string | undefined;
  onJump: (group: string) => void;
  onBackspace: () => void;
}

/** A tab for each group, and the delete key. */
export function EmojiBar({ groups, current, onJump, onBackspace }: EmojiBarProps) {
  const { onPrimaryContainer, onSurfaceVariant } = useTheme();
  return (
    <View className="h-12 flex-row border-outline-variant border-t pl-1">
      <View role="tablist" className="flex-1 flex-row">
        {groups.map((group) => {
          const { icon, label } = groupOf(group);
          const isCurrent = group === current;
          return (
            <Pressable
              key={group}
              role="tab"
              aria-label={label}
              aria-selected={isCurrent}
              className="flex-1 justify-center"
              onPress={() => onJump(group)}
            >
              <View
                className={`h-8 items-center justify-center rounded-full ${isCurrent ? 'bg-primary-container' : ''}`}
              >
                <MaterialIcon name={icon} size={20} color={isCurrent ? onPrimaryContainer : onSurfaceVariant} />
              </View>
            </Pressable>
          );
        })}
      </View>
      <DeleteKey onBackspace={onBackspace} />
    </View>
  );
}

/**
 * In milliseconds, counted from the long press, which itself comes after 300. A held key thus
 * deletes at about 300, then at 470 (300 + 100 + 70), 540 and so on.
 */
const REPEAT_AFTER = 100;
const REPEAT_EVERY = 70;

function DeleteKey({ onBackspace }: { onBackspace: () => void }) {
  const { onSurfaceVariant } = useTheme();
  const [isHeld, setHeld] = useState(false);
  // Calls the onBackspace of the latest render, so that a new function from the parent does not
  // restart the timers.
  const repeat = useEffectEvent(onBackspace);

  useEffect(() => {
    if (!isHeld) return;
    let repeats: ReturnType<typeof setInterval> | undefined;
    const start = setTimeout(() => {
      repeats = setInterval(() => repeat(), REPEAT_EVERY);
    }, REPEAT_AFTER);
    // Runs on letting go and on unmounting, whichever timer is going; clearing an interval that
    // was not yet set does nothing.
    return () => {
      clearTimeout(start);
      clearInterval(repeats);
    };
  }, [isHeld]);

  return (
    <Pressable
      role="button"
      aria-label="Delete"
      delayLongPress={300}
      className="w-12 items-center justify-center rounded-full active:bg-on-surface/10"
      onPress={() => onBackspace()}
      onLongPress={() => {
        // No onPress follows a long press, so the first deletion of a hold is made here.
        onBackspace();
        setHeld(true);
      }}
      onPressOut={() => setHeld(false)}
    >
      <MaterialIcon name="backspace" size={20} color={onSurfaceVariant} />
    </Pressable>
  );
}

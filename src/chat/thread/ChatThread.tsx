/*
 * Shows a conversation as a list that opens at its newest line, and reports when that line is in
 * sight. Entries come newest first and buildThread turns them into rows, oldest first. Two refs
 * keep the distance from the end and the last count without causing a render. When entries change,
 * those refs decide between reporting, scrolling down and offering a button; if the reader was
 * away, the report waits until scrolling reaches the end.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, Pressable, Text, View } from 'react-native';
import Animated, { FadeIn, FadeOut, useReducedMotion } from 'react-native-reanimated';

import { userId } from '@/core/session/CurrentUser';
import { useAuth } from '@/core/session/useAuth';
import { useTheme } from '@/core/theme/useTheme';
import type { ConversationEntry } from '@/quotation/data/ConversationEntry';
import { Icon } from '@/ui/icons/Icon';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { LongList, type LongListRef } from '@/ui/list/LongList';

import { authorId, isChat, isInbound } from '../chatLines';
import { buildThread, type ThreadItem } from './buildThread';
import { Item, type ThreadActs } from './Item';

/** Within this distance of the newest line the reader has not scrolled back. */
const NEAR_END = 80;

export interface ChatThreadProps extends ThreadActs {
  /** The newest first. */
  entries: readonly ConversationEntry[];
  customerName: string;
  empty: { title: string; text: string };
  /** The newest entry is in sight: it may have come while the reader had scrolled back. */
  onNewestShown: () => void;
}

/** An entry filed out of order opens its day a second time, and the list would drop the repeated key. */
const keyOf = (row: ThreadItem) => (row.kind === 'day' ? `${row.key}@${row.at}` : row.key);

export function ChatThread({
  entries,
  customerName,
  empty,
  actionable,
  onLongPress,
  onOpenAttachment,
  onNewestShown,
}: ChatThreadProps) {
  const reduced = useReducedMotion();
  const me = useAuth(({ user }) => userId(user));
  const list = useRef<LongListRef>(null);
  // Height of the content still below the view. Zero fits a list that opens at its end, so the
  // first effect reports the newest line without waiting for a scroll event.
  const fromEnd = useRef(0);
  // Starts at the present length, so lines that were there at mount are not news.
  const counted = useRef(entries.length);
  const [hasNews, setHasNews] = useState(false);

  const jump = () => {
    // With reduced motion the list moves at once. The report is left to the scroll handler, when
    // the end comes near.
    void list.current?.scrollToEnd({ animated: !reduced });
    setHasNews(false);
  };

  const newest = entries[0];
  // Being outbound is not enough: a colleague's reply is outbound too, and should raise the button
  // instead of moving the reader.
  const isOwnReply = !!newest && isChat(newest) && !isInbound(newest) && authorId(newest) === me;
  // An effect event sees the latest props, so the effect can depend on the count and the newest id
  // alone and does not run again when a callback changes.
  const noteEntries = useEffectEvent(() => {
    // A new newest id at the same count is no growth: it is reported if the end is near, but
    // causes neither a jump nor a button.
    const hasGrown = entries.length > counted.current;
    counted.current = entries.length;
    if (fromEnd.current <= NEAR_END) onNewestShown();
    else if (hasGrown && isOwnReply) jump();
    else if (hasGrown) setHasNews(true);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each entry that arrives
  useEffect(() => noteEntries(), [entries.length, newest?._id]);

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentSize, layoutMeasurement, contentOffset } = nativeEvent;
    // Has to be read before the next line overwrites the distance, or the crossing could not be
    // noticed.
    const wasAway = fromEnd.current > NEAR_END;
    // Content of 2000 in a view of 600, scrolled to 1350, leaves 50, which counts as near the end.
    fromEnd.current = contentSize.height - layoutMeasurement.height - contentOffset.y;
    // Continues just on the way back from beyond the limit; otherwise scrolling about near the end
    // would report again with each event.
    if (!wasAway || fromEnd.current > NEAR_END) return;
    setHasNews(false);
    onNewestShown();
  };

  // Has to stay below the hooks, which must run in the same order whether or not there are
  // entries.
  if (entries.length === 0) return <NoMessages {...empty} />;
  const acts = { actionable, onLongPress, onOpenAttachment };
  return (
    <View className="flex-1">
      <LongList
        ref={list}
        role="list"
        data={buildThread(entries)}
        keyExtractor={keyOf}
        renderItem={({ item }) => (
          <View className="px-3 py-1.5">
            <Item row={item} customerName={customerName} acts={acts} />
          </View>
        )}
        estimatedItemSize={76}
        alignItemsAtEnd
        initialScrollAtEnd
        maintainScrollAtEnd
        maintainScrollAtEndThreshold={0.2}
        maintainVisibleContentPosition
        scrollEventThrottle={32}
        style={{ flex: 1 }}
        onScroll={follow}
      />
      {hasNews && <JumpButton onPress={jump} />}
    </View>
  );
}

function JumpButton({ onPress }: { onPress: () => void }) {
  const { onPrimary } = useTheme();
  return (
    <Animated.View
      entering={FadeIn.duration(150)}
      exiting={FadeOut.duration(100)}
      className="absolute bottom-3 self-center"
    >
      <Pressable
        role="button"
        aria-label="New message"
        className="min-h-11 flex-row items-center gap-1.5 rounded-full bg-primary px-4 shadow-lg active:opacity-80"
        onPress={onPress}
      >
        <Icon name="arrow-down" size={16} color={onPrimary} />
        <Text className="type-label-lg font-semibold text-on-primary">New message</Text>
      </Pressable>
    </Animated.View>
  );
}

function NoMessages({ title, text }: ChatThreadProps['empty']) {
  const { onPrimaryContainer } = useTheme();
  return (
    <View className="flex-1 items-center justify-center gap-2 overflow-hidden px-10">
      <View className="mb-2 size-16 items-center justify-center rounded-full bg-primary-container">
        <MaterialIcon name="forum" size={30} color={onPrimaryContainer} />
      </View>
      <Text className="type-title-md font-semibold text-on-surface">{title}</Text>
      <Text className="type-body-md text-center text-caption">{text}</Text>
    </View>
  );
}

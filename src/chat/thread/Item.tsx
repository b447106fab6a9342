/*
 * Draws one row of the thread according to its kind: a day, an event, a turn of chat bubbles or a
 * card for a recorded message. Turns and cards share a frame with name and time, plus an avatar on
 * the customer's side. The callbacks travel down in one object, and the long press made from them
 * is shared by an entry's text and its attachments, so both lead to the same entry. A deleted
 * entry shows a notice in place of its content.
 */
import type { PropsWithChildren } from 'react';
import { Pressable, Text, View } from 'react-native';

import { formatDate, formatTime } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import type { ConversationEntry } from '@/quotation/data/ConversationEntry';
import { Icon } from '@/ui/icons/Icon';
import { Avatar } from '@/ui/media/Avatar';

import { Attachments, type Hold, type OpenAttachment } from './Attachments';
import { authorOf, CHANNEL_LABEL, dayLabel, type ThreadItem } from './buildThread';

export interface ThreadActs {
  /**
   * Decides the accessibility hint alone. The long press is passed on for other entries too, so
   * its receiver has to tell them apart.
   */
  actionable: (entry: ConversationEntry) => boolean;
  onLongPress: (entry: ConversationEntry) => void;
  onOpenAttachment: OpenAttachment;
}

interface MessageProps {
  entry: ConversationEntry;
  /**
   * True for whatever is not inbound, so it means the team's side and not just the signed-in user.
   */
  mine: boolean;
  acts: ThreadActs;
}

const MESSAGE = 'font-regular text-[15px] leading-5';
const ROUND = 20;
/**
 * The smaller radius, for corners where two bubbles of one turn meet.
 */
const JOINED = 6;

const holding = (entry: ConversationEntry, { actionable, onLongPress }: ThreadActs): Hold => ({
  delayLongPress: 300,
  onLongPress: () => onLongPress(entry),
  accessibilityHint: actionable(entry) ? 'Long press for actions' : undefined,
});

interface ItemProps {
  row: ThreadItem;
  customerName: string;
  acts: ThreadActs;
}

/** One row of the thread. */
export function Item({ row, customerName, acts }: ItemProps) {
  if (row.kind === 'day') {
    return (
      <View className="mt-2 self-center rounded-full bg-surface-container px-3 py-1">
        <Text className="type-label-md text-on-surface-variant">{dayLabel(row.at, formatDate)}</Text>
      </View>
    );
  }
  // Days and events return early because they have no side; what remains is a turn or a recorded
  // message, and both have `mine`.
  if (row.kind === 'event') return <EventLine entry={row.entry} />;

  const { mine } = row;
  // The type of a turn guarantees at least one entry, so this is defined. Its time stands for the
  // whole turn: lines sent at 10:00, 10:03 and 10:06 appear under 10:00.
  const first = row.kind === 'turn' ? row.entries[0] : row.entry;
  // A recorded message may name the person who was spoken to; without one, and for chat turns, the
  // customer's name is used.
  const theirs = (row.kind === 'recorded' && first.contactPerson) || customerName;
  return (
    <Turn mine={mine} name={mine ? authorOf(first) || 'Your team' : theirs} at={first.communicationDate}>
      {row.kind === 'recorded' ? (
        <RecordedCard entry={first} mine={mine} acts={acts} />
      ) : (
        row.entries.map((entry, i, lines) => (
          <Bubble key={entry._id} entry={entry} mine={mine} acts={acts} first={i === 0} last={i === lines.length - 1} />
        ))
      )}
    </Turn>
  );
}

function EventLine({ entry }: { entry: ConversationEntry }) {
  const { caption } = useTheme();
  return (
    <View className="flex-row items-center justify-center gap-1.5 px-6">
      <Icon name={entry.type === 'call' ? 'call-outline' : 'time-outline'} size={14} color={caption} />
      <Text numberOfLines={2} className="type-body-sm shrink text-center text-caption">
        {joined([entry.subject, authorOf(entry), formatTime(entry.communicationDate)], ' · ')}
      </Text>
    </View>
  );
}

/**
 * The padding lies on the side away from the speaker, so the two sides stay apart even with long
 * lines. The fallback name is for the avatar alone; the line above the message shows the name as
 * it came.
 */
function Turn({ mine, name, at, children }: PropsWithChildren<{ mine: boolean; name: string; at: string }>) {
  return (
    <View className={`flex-row items-end gap-2 ${mine ? 'pl-10' : 'pr-10'}`}>
      {!mine && <Avatar name={name || 'Customer'} size={28} />}
      <View className={`min-w-0 flex-1 gap-0.5 ${mine ? 'items-end' : 'items-start'}`}>
        <Text className="type-body-sm px-2 pb-0.5 text-caption">
          <Text className="font-semibold">{name}</Text> · {formatTime(at)}
        </Text>
        {children}
      </View>
    </View>
  );
}

function Bubble({ entry, mine, first, last, acts }: MessageProps & { first: boolean; last: boolean }) {
  // Only the edge along which bubbles line up changes, the right for the team and the left for the
  // customer. In a customer's turn of three, the first has 20 at the top left and 6 at the bottom
  // left, the middle one 6 at both, the last 6 and then 20. Their right corners stay at 20.
  const top = first ? ROUND : JOINED;
  const bottom = last ? ROUND : JOINED;
  const corners = {
    borderTopLeftRadius: mine ? ROUND : top,
    borderBottomLeftRadius: mine ? ROUND : bottom,
    borderTopRightRadius: mine ? top : ROUND,
    borderBottomRightRadius: mine ? bottom : ROUND,
  };
  // Returns before the long press is made, so a deleted line offers no actions and its attachments
  // are not drawn.
  if (entry.deleted) {
    return (
      <View className="border border-outline-variant px-3.5 py-2" style={corners}>
        <Deleted />
      </View>
    );
  }
  // An entry may have files and no text. Then no text bubble is drawn, and the attachments are the
  // only place to hold.
  const hold = holding(entry, acts);
  return (
    <View className={`gap-1 self-stretch ${mine ? 'items-end' : 'items-start'}`}>
      {!!entry.description && (
        <Pressable
          className={`max-w-[86%] px-3.5 py-2.5 active:opacity-80 ${mine ? 'bg-primary' : 'bg-surface-container-high'}`}
          style={corners}
          {...hold}
        >
          <Text className={`${MESSAGE} ${mine ? 'text-on-primary' : 'text-on-surface'}`}>
            {entry.description}
            {entry.edited && (
              <Text className={`text-[11px] ${mine ? 'text-on-primary/80' : 'text-caption/80'}`}>{'  edited'}</Text>
            )}
          </Text>
        </Pressable>
      )}
      <Attachments files={entry.attachments} atRight={mine} onOpen={acts.onOpenAttachment} hold={hold} />
    </View>
  );
}

/**
 * The whole card answers to the long press, even when the message is deleted, unlike a bubble.
 * Attachments inside get the same props, as they would otherwise swallow the press.
 */
function RecordedCard({ entry, mine, acts }: MessageProps) {
  const { caption } = useTheme();
  // The subject is left out where the description already begins with it, so that the same words
  // do not stand twice.
  const { subject, description, edited, deleted } = entry;
  // Named in the card just for the customer's messages, as in "Email · recorded by …". On the
  // team's side the frame already shows this name above the card.
  const author = authorOf(entry);
  // A missing type and one without a label both end up as "Message".
  const channel = CHANNEL_LABEL[entry.type ?? ''] ?? 'Message';
  const hold = holding(entry, acts);
  const hasFiles = !!entry.attachments?.length;
  return (
    <Pressable
      accessibilityRole="text"
      className={`gap-1 rounded-2xl border border-outline-variant bg-surface px-3 py-2.5 active:opacity-80 ${hasFiles ? 'max-w-full' : 'max-w-[86%]'}`}
      {...hold}
    >
      <View className="flex-row items-center gap-1">
        <Icon name="create-outline" size={12} color={caption} />
        <Text className="type-body-sm shrink text-caption">
          {channel + (!mine && author ? ` · recorded by ${author}` : ' · recorded')}
        </Text>
      </View>
      {deleted ? (
        <Deleted />
      ) : (
        <>
          {!!subject && !description?.startsWith(subject) && (
            <Text className="type-title-sm font-semibold text-on-surface">{subject}</Text>
          )}
          {!!description && (
            <Text className={`${MESSAGE} text-on-surface`}>
              {description}
              {edited && <Text className="text-[11px] text-caption"> · edited</Text>}
            </Text>
          )}
          {hasFiles && (
            // Two photos stand side by side on the narrowest phone, too.
            <View className="-mx-2">
              <Attachments files={entry.attachments} onOpen={acts.onOpenAttachment} hold={hold} />
            </View>
          )}
        </>
      )}
    </Pressable>
  );
}

function Deleted() {
  const { caption } = useTheme();
  return (
    <View className="flex-row items-center gap-1.5">
      <Icon name="ban-outline" size={14} color={caption} />
      <Text className="type-body-sm text-caption font-italic">Message deleted</Text>
    </View>
  );
}

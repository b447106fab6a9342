/*
 * Shows the recorded exchanges with an enquirer as a conversation, oldest first. Loading, failure
 * and an empty list each replace the whole page, in that order. Otherwise the entries are sorted
 * by their moment and split by kind: messages become bubbles on our side or theirs, all else
 * becomes a centred contact note. Both kinds take their moment, channel and filer from the same
 * small helpers, so the two agree on how gaps are filled.
 */
import { Text, View } from 'react-native';

import { sortTime } from '@/core/dates/dayKey';
import { formatDateTime } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { personName } from '@/core/text/personName';
import { useTheme } from '@/core/theme/useTheme';
import { COMMUNICATION_ICON } from '@/records/leads/contactLog';
import type { LeadActivityEntry } from '@/records/leads/Lead';
import { Callout } from '@/ui/act/Callout';
import { Button } from '@/ui/buttons/Button';
import { EmptyTab } from '@/ui/detail/EmptyTab';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { Icon } from '@/ui/icons/Icon';

import { DOT } from '../leadLines';
import { CHANNEL_LABELS, CONTACT_OUTCOME_LABELS } from '../message/messageChannels';

export interface ConversationTabProps {
  entries: readonly LeadActivityEntry[];
  loading: boolean;
  failed: boolean;
  /**
   * Decides whether the button that calls onRecord is shown, both in the empty state and under the
   * list. Reading needs no such right here.
   */
  canWrite: boolean;
  onRecord: () => void;
}

/**
 * The moment of the exchange wins over the moment of filing. With || an empty string falls through
 * to createdAt too. Sorting and captions both use this, so the order matches the times shown.
 */
const momentOf = (entry: LeadActivityEntry) => entry.communicationDate || entry.createdAt;
const timeOf = (entry: LeadActivityEntry) => sortTime(momentOf(entry));
/**
 * The names stored on the entry come first; the loggedBy value is turned into a name only when
 * both are missing or empty.
 */
const filerOf = (entry: LeadActivityEntry) => entry.loggedByName || entry.createdByName || personName(entry.loggedBy);
/**
 * A missing type is looked up as 'other', while a type the table does not know reads 'Message'.
 */
const channelOf = (entry: LeadActivityEntry) => CHANNEL_LABELS[entry.type || 'other'] ?? 'Message';

/** What was exchanged with the enquirer, oldest first. */
export function ConversationTab({ entries, loading, failed, canWrite, onRecord }: ConversationTabProps) {
  // Loading and failure must be tested before the empty list: the caller passes an empty list when
  // it has no data, and that would otherwise read as nothing recorded.
  if (loading)
    return <Text className="type-body-md px-8 py-12 text-center text-caption">Loading the conversation…</Text>;
  if (failed) {
    return (
      <Text role="alert" className="type-body-md px-8 py-12 text-center text-error">
        The conversation could not be loaded. Pull to try again.
      </Text>
    );
  }
  if (entries.length === 0) {
    return (
      <EmptyTab
        icon={{ ion: 'chatbubbles-outline' }}
        title="Nothing recorded yet"
        hint="Anything already exchanged with this enquiry is worth recording — it is what the next person to work it will have to go on."
      >
        {canWrite && <Button label="Message customer" onPress={onRecord} />}
      </EmptyTab>
    );
  }
  // The entries are copied before sorting, because sort works in place and the array belongs to
  // the caller. An entry without an id takes its place in the sorted list as its key.
  return (
    <DetailPage>
      <Callout tone="info">
        Recorded by hand — nothing here is sent or received by the CRM. Whoever picks this enquiry up next reads it
        here.
      </Callout>
      <View className="gap-4 py-1">
        {[...entries]
          .sort((a, b) => timeOf(a) - timeOf(b))
          .map((entry, place) =>
            entry.entryKind === 'message' ? (
              <Message key={entry._id ?? place} entry={entry} />
            ) : (
              <Contact key={entry._id ?? place} entry={entry} />
            ),
          )}
      </View>
      {canWrite && <Button variant="outlined" label="Message customer" onPress={onRecord} />}
    </DetailPage>
  );
}

/**
 * Only a direction of exactly 'outbound' puts the bubble on our side; a missing or other direction
 * is drawn as theirs, with 'they sent' in the caption.
 */
function Message({ entry }: { entry: LeadActivityEntry }) {
  const isOurs = entry.direction === 'outbound';
  const ink = isOurs ? 'text-on-primary-container' : 'text-on-surface';
  const filer = filerOf(entry);
  const caption = [
    channelOf(entry),
    isOurs ? 'we sent' : 'they sent',
    formatDateTime(momentOf(entry)),
    filer && `filed by ${filer}`,
  ];
  return (
    <View className={`gap-1 ${isOurs ? 'items-end' : 'items-start'}`}>
      <View
        className={`max-w-[86%] gap-1 rounded-2xl px-3.5 py-2.5 ${isOurs ? 'rounded-br-sm bg-primary-container' : 'rounded-bl-sm border border-outline-variant bg-surface'}`}
      >
        {!!entry.subject && <Text className={`type-title-sm ${ink}`}>{entry.subject}</Text>}
        {!!entry.description && (
          <Text selectable className={`type-body-md ${ink}`}>
            {entry.description}
          </Text>
        )}
      </View>
      <Text className={`type-body-sm px-1 text-caption ${isOurs ? 'text-right' : ''}`}>{joined(caption, DOT)}</Text>
    </View>
  );
}

/**
 * Takes each entry whose kind is not 'message', also one with no kind at all. A description that
 * merely repeats the subject is left out.
 */
function Contact({ entry }: { entry: LeadActivityEntry }) {
  const { onSurfaceVariant } = useTheme();
  const { type, outcome, subject, description } = entry;
  return (
    <View accessible className="items-center gap-1">
      <View className="flex-row items-center gap-1.5 rounded-full bg-surface-container-high px-3 py-1.5">
        <Icon name={COMMUNICATION_ICON[type || 'other'] ?? 'call-outline'} size={14} color={onSurfaceVariant} />
        <Text className="type-label-md shrink text-on-surface-variant">
          {joined([channelOf(entry), CONTACT_OUTCOME_LABELS[outcome ?? '']], DOT)}
        </Text>
      </View>
      {!!description && description !== subject && (
        <Text className="type-body-md max-w-[85%] text-center text-on-surface-variant">{description}</Text>
      )}
      <Text className="type-body-sm text-center text-caption">
        {joined([formatDateTime(momentOf(entry)), filerOf(entry)], DOT)}
      </Text>
    </View>
  );
}

/*
 * Draws a lead's timeline as one card of connected entries, newest at the top. The order, the
 * titles and the notes are settled by buildLeadTimeline; the code here only picks the empty state
 * or the list, and styles each entry by its place in it. Nothing is kept between renders.
 */
import { Text, View } from 'react-native';

import { formatDateTime, formatDay } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import type { Lead, LeadActivityEntry } from '@/records/leads/Lead';
import { ionFor } from '@/records/leads/options/ionFor';
import { EmptyTab } from '@/ui/detail/EmptyTab';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { Icon } from '@/ui/icons/Icon';

import { DOT } from '../leadLines';
import { buildLeadTimeline, type LeadTimelineEntry } from './buildLeadTimeline';

export function ActivityTab({ lead, communications }: { lead: Lead; communications: readonly LeadActivityEntry[] }) {
  // The list arrives sorted newest first, so place 0 is the newest entry and the last place the
  // oldest. Sorting it differently would move the highlight and the end of the line to the wrong
  // entries.
  const entries = buildLeadTimeline(lead, communications);
  if (entries.length === 0) {
    return (
      <EmptyTab
        icon={{ ion: 'time-outline' }}
        title="Nothing recorded yet"
        hint="Nothing has been recorded against this enquiry yet."
      />
    );
  }
  return (
    <DetailPage>
      <View className="rounded-[20px] bg-surface p-4">
        {entries.map((entry, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: entries have no id, and keep no state.
          <Happening key={place} entry={entry} isNewest={place === 0} isOldest={place === entries.length - 1} />
        ))}
      </View>
    </DetailPage>
  );
}

/**
 * The newest entry gets the highlighted icon; the oldest drops the connecting line and the bottom
 * padding, so the line ends at its icon. A single entry is both: highlighted, with no line.
 */
function Happening({ entry, isNewest, isOldest }: { entry: LeadTimelineEntry; isNewest: boolean; isOldest: boolean }) {
  const { onPrimaryContainer, onSurfaceVariant } = useTheme();
  // Where day is set it is shown in place of at, because such an entry has no time of day to tell.
  const { at, day, icon, title, who, note } = entry;
  return (
    <View accessible className="flex-row gap-3">
      <View className="items-center">
        <View
          className={`size-8 items-center justify-center rounded-full ${isNewest ? 'bg-primary-container' : 'bg-surface-container-high'}`}
        >
          <Icon name={ionFor(icon)} size={16} color={isNewest ? onPrimaryContainer : onSurfaceVariant} />
        </View>
        {!isOldest && <View className="w-px flex-1 bg-outline-variant" />}
      </View>
      <View className={`flex-1 gap-0.5 pt-1 ${isOldest ? '' : 'pb-5'}`}>
        <Text className="type-title-sm text-on-surface">{title}</Text>
        <Text className="type-body-sm text-caption">
          {joined([day ? formatDay(day) : formatDateTime(at), who], DOT)}
        </Text>
        {!!note && <Text className="type-body-md text-on-surface-variant">{note}</Text>}
      </View>
    </View>
  );
}

/*
 * Builds the block above an enquiry's tabs: who it is, the stage and other badges, the trip
 * figures, a signal and the place and budget. The wording and the figures come from helpers that
 * read the lead; the code here decides which parts appear. The lead's stage matters most, since a
 * closed lead loses its priority and qualified badges.
 */
import { Text, View } from 'react-native';

import { timeAgoInSentence } from '@/core/dates/timeAgo';
import { joined } from '@/core/text/joined';
import type { Lead } from '@/records/leads/Lead';
import { leadSignal } from '@/records/leads/leadAdvice';
import { budgetLine } from '@/records/leads/leadTexts';
import { leadStatusMeta, PRIORITY } from '@/records/leads/options/leadStatusMeta';
import { CardFacts, CardSignal } from '@/ui/card/CardFacts';
import { HeroBadge } from '@/ui/detail/screen/HeroBadge';
import { stripHasFacts, TripStrip } from '@/ui/list/TripStrip';
import { Avatar } from '@/ui/media/Avatar';
import { useTextLines } from '@/ui/rows/useTextLines';

import { DOT, tripFacts, whereLine } from '../leadLines';

/** Who enquired and for what: the block that scrolls away above the tabs. */
export function LeadHeading({ lead, name }: { lead: Lead; name: string }) {
  // The line limit comes from the hook instead of being fixed; the name is allowed twice as many
  // lines as the caption beneath it.
  const lines = useTextLines(1);
  const status = leadStatusMeta(lead.status);
  // Priority is told only while the lead is open. A missing or unknown priority finds no entry and
  // shows no badge.
  const priority = status.open ? PRIORITY[lead.priority ?? ''] : undefined;
  const ago = timeAgoInSentence(lead.createdAt);
  const facts = tripFacts(lead);
  const signal = leadSignal(lead);

  // The qualified badge needs the flag and an open stage, and is left out when the stage itself is
  // 'qualified', as the stage badge already says so.
  return (
    <View className="gap-3 px-4 pb-4">
      <View className="flex-row items-center gap-4">
        <Avatar name={name} seed={lead._id ?? name} size={64} />
        <View className="flex-1 gap-0.5">
          <Text role="heading" numberOfLines={2 * lines} className="type-title-lg font-semibold text-on-surface">
            {name}
          </Text>
          <Text numberOfLines={lines} className="type-body-sm text-caption">
            {joined([lead.leadId, ago && `received ${ago}`, lead.source], DOT)}
          </Text>
        </View>
      </View>
      <View className="flex-row flex-wrap gap-2">
        <HeroBadge of="Stage" label={status.label} tone={status.tone} icon={status.icon} />
        {priority && <HeroBadge label={priority.label} tone={priority.tone} icon={priority.icon} />}
        {!!lead.isQualified && status.open && lead.status !== 'qualified' && (
          <HeroBadge label="Qualified" tone="success" icon="shield-checkmark-outline" />
        )}
      </View>
      {stripHasFacts(facts) && <TripStrip stats={facts} />}
      {signal && <CardSignal wraps {...signal} />}
      <CardFacts
        facts={[
          { icon: 'location-outline', text: whereLine(lead) },
          { icon: 'wallet-outline', text: budgetLine(lead) },
        ]}
      />
    </View>
  );
}

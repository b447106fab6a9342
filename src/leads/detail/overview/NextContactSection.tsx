/*
 * Tells when a lead is next due for contact and how much contact there has been. An open follow-up
 * is drawn by Due, which also judges whether it is late, while effort turns the counts into three
 * figures for the strip. Labels and tags close the card when there are some. Scheduling is left to
 * the parent through onSchedule.
 */
import { ScrollView, Text, View } from 'react-native';

import { daysFrom } from '@/core/dates/dayKey';
import { formatDate, formatDay } from '@/core/dates/formatDate';
import { formatMinutes } from '@/core/dates/formatMinutes';
import { joined } from '@/core/text/joined';
import { entriesOf } from '@/models/line/entriesOf';
import type { Lead } from '@/records/leads/Lead';
import { followUpDay } from '@/records/leads/leadAdvice';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { AssistChip } from '@/ui/chips/AssistChip';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { type Stat, StatStrip } from '@/ui/detail/StatStrip';

import { hasOpenFollowUp, quotationCount } from '../../leadLines';
import { FactAction } from './FactAction';

/**
 * Zero counts are muted but still shown, and the singular is used for exactly 1: a count of 1
 * reads "contact logged", while 0 and 2 read "contacts logged". A missing communicationCount
 * counts as 0.
 */
function effort(lead: Lead): Stat[] {
  const contacts = lead.communicationCount ?? 0;
  const quotations = quotationCount(lead);
  // An empty result becomes a muted dash, so the strip keeps its three figures.
  const response = formatMinutes(lead.firstResponseMinutes);
  return [
    { value: String(contacts), label: contacts === 1 ? 'contact logged' : 'contacts logged', muted: contacts === 0 },
    {
      value: String(quotations),
      label: quotations === 1 ? 'quotation sent' : 'quotations sent',
      muted: quotations === 0,
    },
    { value: response || '—', label: 'first response', muted: !response },
  ];
}

/**
 * Leaving out onSchedule removes the calendar button; the facts stay readable.
 */
export function NextContactSection({ lead, onSchedule }: { lead: Lead; onSchedule?: () => void }) {
  const isScheduled = hasOpenFollowUp(lead);
  // The hint appears from the second attempt on: 1 shows nothing, 3 shows "3 attempts".
  const attempts = lead.contactAttempts ?? 0;
  // Duplicates are dropped because the text itself is the React key below. Labels and tags are
  // mapped as separate lists, so the same word may stand in both.
  const labels = [...new Set(entriesOf(lead.labels))];
  const tags = [...new Set(entriesOf(lead.tags))];
  return (
    <OverviewCard title="Next contact" subtitle="What is scheduled, and what has been logged">
      <FactRow
        icon="alarm-outline"
        label="Follow-up"
        value={isScheduled ? <Due lead={lead} /> : null}
        placeholder="None scheduled"
        hint={isScheduled && lead.followUpReason}
        trailing={
          onSchedule && (
            <FactAction
              icon="calendar-outline"
              label={isScheduled ? 'Reschedule follow-up' : 'Schedule follow-up'}
              onPress={onSchedule}
            />
          )
        }
      />
      <FactRow
        icon="checkmark-done-outline"
        label="Last contact"
        value={formatDate(lead.lastContactedAt)}
        placeholder="No contact recorded"
        hint={attempts > 1 && `${attempts} attempts`}
      />
      <StatStrip stats={effort(lead)} />
      {labels.length + tags.length > 0 && (
        <ScrollView
          horizontal
          tabIndex={0}
          showsHorizontalScrollIndicator={false}
          className="-mx-4"
          contentContainerClassName="gap-2 px-4"
        >
          {labels.map((label) => (
            <AssistChip key={label} icon="bookmark-outline" label={label} />
          ))}
          {tags.map((tag) => (
            <AssistChip key={tag} icon="pricetag-outline" label={tag} />
          ))}
        </ScrollView>
      )}
    </OverviewCard>
  );
}

function Due({ lead }: { lead: Lead }) {
  const day = followUpDay(lead);
  // Either sign is enough: the flag on the lead or a day before today. A day that daysFrom can't
  // place counts as 0, so it isn't late by date; neither is a follow-up due today, while -1 is.
  const isOverdue = Boolean(lead._followUpOverdue) || (daysFrom(day) ?? 0) < 0;
  return (
    <View className="flex-row flex-wrap items-center gap-x-2">
      <Text className={`type-body-lg ${isOverdue ? 'text-error' : 'text-on-surface'}`}>
        {joined([formatDay(day), lead.followUpTime], ' at ')}
      </Text>
      {isOverdue && <ToneBadge size="sm" tone="danger" label="Overdue" />}
    </View>
  );
}

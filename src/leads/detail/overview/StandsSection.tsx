/*
 * Shows how far a lead has come. Its place in PIPELINE_STAGES picks the main part: Stage draws a
 * progress bar for a lead in the pipeline, Outcome a coloured callout for one outside it. Below
 * that, standing supplies three figures whatever the status. The parts share the status details
 * that StandsSection looks up once.
 */
import { Text, View } from 'react-native';

import { formatDate } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import type { Lead } from '@/records/leads/Lead';
import { QUALITY_BY_VALUE } from '@/records/leads/options/leadPriorities';
import { PIPELINE_STAGES } from '@/records/leads/options/leadStatuses';
import { type LeadStatusMeta, leadStatusMeta, PRIORITY } from '@/records/leads/options/leadStatusMeta';
import { CALLOUT_TONES, Callout } from '@/ui/act/Callout';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { type Stat, StatStrip } from '@/ui/detail/StatStrip';
import { Icon } from '@/ui/icons/Icon';
import { SegmentedBar } from '@/ui/meter/SegmentedBar';

import { DOT } from '../../leadLines';

/**
 * Returns three figures in a fixed order; a missing one becomes a muted dash instead of being
 * dropped.
 */
function standing({ currentStatusSince, leadScore, leadQuality }: Lead): Stat[] {
  const since = formatDate(currentStatusSince);
  // Tests the type, not truthiness, so a score of 0 is shown as 0/100 and not as a dash.
  const isScored = typeof leadScore === 'number';
  const grade = QUALITY_BY_VALUE.get(leadQuality ?? '');
  return [
    { value: since || '—', label: 'in stage since', muted: !since },
    { value: isScored ? `${leadScore}/100` : '—', label: 'lead score', muted: !isScored },
    { value: grade?.short ?? '—', label: grade?.label.split('— ')[1]?.toLowerCase() ?? 'grade', muted: !grade },
  ];
}

export function StandsSection({ lead }: { lead: Lead }) {
  const status = leadStatusMeta(lead.status);
  // Counts from 0; -1 means the status isn't a pipeline stage and selects Outcome.
  const place = PIPELINE_STAGES.indexOf(lead.status ?? '');
  // Undefined for a missing or unknown priority, which leaves the badge out.
  const priority = PRIORITY[lead.priority ?? ''];
  return (
    <OverviewCard
      title="Where this stands"
      subtitle={status.hint}
      trailing={priority && <ToneBadge size="sm" label={priority.label} tone={priority.tone} icon={priority.icon} />}
    >
      {place >= 0 ? <Stage status={status} place={place} /> : <Outcome lead={lead} status={status} />}
      <StatStrip stats={standing(lead)} />
      <Text className="type-body-sm text-caption">
        The score is computed from budget, travel dates, stage, priority, logged contacts and quotations sent.
      </Text>
    </OverviewCard>
  );
}

/**
 * Needs a place of 0 or more, which the caller has checked.
 */
function Stage({ status: { label, icon }, place }: { status: LeadStatusMeta; place: number }) {
  const { primaryStrong } = useTheme();
  // Adds 1 because place counts from 0: place 2 in a pipeline of 6 reads "3 of 6". The same text
  // serves the spoken label and the visible step.
  const position = `${place + 1} of ${PIPELINE_STAGES.length}`;
  // Segments are equal in size and differ by colour. With place 2, the first two are passed, the
  // third is the current one and the rest are faint.
  const segments = PIPELINE_STAGES.map((key, i) => ({
    key,
    n: 1,
    className: i < place ? 'bg-primary' : i === place ? 'bg-primary-strong' : 'bg-on-surface/10',
  }));
  // accessible makes the block one stop for a screen reader, which speaks this label instead of
  // the bar, icon and texts one by one.
  return (
    <View accessible aria-label={`${label}, stage ${position}`} className="gap-2">
      <SegmentedBar apart size="md" segments={segments} />
      <View className="flex-row items-center gap-1.5">
        <Icon name={icon} size={16} color={primaryStrong} />
        <Text className="type-label-lg flex-1 text-primary-strong">{label}</Text>
        <Text className="type-body-sm text-caption">{`Step ${position}`}</Text>
      </View>
    </View>
  );
}

/** How a lead outside the pipeline ended. */
function Outcome({ lead, status }: { lead: Lead; status: LeadStatusMeta }) {
  const { lostReason, reengageAt, convertedToBookingRef: booking } = lead;
  // Maps the status tone to a callout tone: danger becomes error, success stays, and the others
  // become info. The text colour is taken from the same entry so that the two match.
  const tone = status.tone === 'success' ? 'success' : status.tone === 'danger' ? 'error' : 'info';
  const ink = CALLOUT_TONES[tone].text;
  // The optional parts are tested before their phrases are built, so a lead without a date or
  // booking adds no bare "Coming back" or "Booking".
  const line = joined(
    [status.hint, lostReason, reengageAt && `Coming back ${formatDate(reengageAt)}`, booking && `Booking ${booking}`],
    DOT,
  );
  return (
    <Callout tone={tone} icon={status.icon}>
      <Text className={`type-title-sm ${ink}`}>{status.label}</Text>
      {!!line && <Text className={`type-body-md ${ink}`}>{line}</Text>}
    </Callout>
  );
}

/*
 * Gathers the signs of the customer's side of a quotation into one card: link views, sendings,
 * follow-ups and replies, acceptance and change requests. The quotation supplies the link, the
 * evidence and the requests, while the counts and dates of sending and replying come from
 * `caps.engagement`. The section first decides whether there is anything to tell, then each part
 * leaves out its own empty rows.
 */
import { Text, View } from 'react-native';

import { formatDate, formatDateTime } from '@/core/dates/formatDate';
import { formatDayOrDate } from '@/core/dates/formatDayOrDate';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { StatStrip } from '@/ui/detail/StatStrip';
import type { QuotationRecord, ShareLink } from '../data/QuotationRecord';
import type { Engagement, QuotationCapabilities } from '../data/quotationCapabilities';
import { openRequests } from '../data/quotationStage';
import { DELIVERY_CHANNEL_LABEL } from '../data/quotationVocabulary';
import { AcceptancePanel } from './AcceptancePanel';
import { ChangeRequests } from './ChangeRequests';

export interface CustomerActivitySectionProps {
  quotation: QuotationRecord;
  /**
   * Must be worked out from the same quotation, since the card mixes figures from both.
   */
  caps: Pick<QuotationCapabilities, 'engagement'>;
  /** The user may mark change requests as handled. */
  canResolve: boolean;
}

/** What the customer has received, read, asked for and agreed to. */
export function CustomerActivitySection({ quotation, caps, canResolve }: CustomerActivitySectionProps) {
  const { shareLink, changeRequests, workflow } = quotation;
  const { engagement } = caps;
  // The method is the mark of an acceptance: evidence without one does not bring up the panel.
  const isAccepted = !!workflow?.acceptanceEvidence?.method;
  // Handled requests count as well, so they stay readable after the last one is settled; the badge
  // in the card's head counts only what `openRequests` returns.
  const hasRequests = !!changeRequests && changeRequests.length > 0;
  // One sign is enough for the card: a link token, an acceptance, a change request or a single
  // sending. A follow-up date alone does not bring it up.
  if (!shareLink?.token && !isAccepted && !hasRequests && engagement.sendCount === 0) return null;

  const open = openRequests(quotation).length;
  return (
    <OverviewCard
      title="Customer activity"
      trailing={open > 0 && <ToneBadge label={plural(open, 'open request')} tone="warning" size="sm" />}
    >
      {!!shareLink?.token && <LinkStats link={shareLink} />}
      <Sendings engagement={engagement} />
      <Replies engagement={engagement} />
      {isAccepted && <AcceptancePanel quotation={quotation} />}
      {hasRequests && <ChangeRequests quotation={quotation} canResolve={canResolve} />}
    </OverviewCard>
  );
}

/**
 * Rendered only with a token. A revoked link keeps its figures and is marked as revoked, so
 * earlier views remain visible.
 */
function LinkStats({ link }: { link: ShareLink }) {
  // Empty when there is no date to format, which then reads "Never" and is muted.
  const opened = formatDate(link.lastViewedAt);
  return (
    <StatStrip
      stats={[
        { value: String(link.viewCount ?? 0), label: 'link views' },
        { value: opened || 'Never', label: 'last opened', muted: !opened },
        { value: link.revoked ? 'Revoked' : 'Active', label: 'customer link', muted: !!link.revoked },
      ]}
    />
  );
}

/**
 * A null instant is passed on as null, so the row gets no hint instead of a bare "Last".
 */
const last = (instant: string | null) => instant && `Last ${formatDateTime(instant)}`;

/**
 * Each row has its own condition. A failed delivery is reported whatever the send count, while
 * "Email opened" needs both a sending and a channel where opening can be tracked; there a count of
 * 0 reads "Not yet".
 */
function Sendings({ engagement }: { engagement: Engagement }) {
  const { sendCount, channel, lastSentAt, openCount, lastOpenedAt } = engagement;
  // `whatsapp` gives "by WhatsApp"; a code without a label, say `sms`, gives "by sms". Without a
  // channel only the count is told.
  const way = channel && (DELIVERY_CHANNEL_LABEL[channel] ?? `by ${channel}`);
  return (
    <>
      {sendCount > 0 && (
        <FactRow
          icon="paper-plane-outline"
          label="Sent"
          value={joined([plural(sendCount, 'time'), way], ' · ')}
          hint={last(lastSentAt)}
        />
      )}
      {engagement.deliveryFailed && (
        <FactRow
          icon="alert-circle-outline"
          label="Delivery"
          value={
            <Text className="type-body-lg text-error">
              {engagement.deliveryError || 'The last email could not be delivered.'}
            </Text>
          }
        />
      )}
      {engagement.openTrackable && sendCount > 0 && (
        <FactRow
          icon="mail-open-outline"
          label="Email opened"
          value={openCount === 0 ? 'Not yet' : plural(openCount, 'time')}
          hint={last(lastOpenedAt)}
        />
      )}
    </>
  );
}

/**
 * The follow-up row depends on a next date, not on the count: with a date and 2 follow-ups made,
 * its label is "Next follow-up · 2 so far", and without a date the 2 are not shown. The replies
 * row appears from the first negotiation round on.
 */
function Replies({ engagement }: { engagement: Engagement }) {
  const { nextFollowUpAt, followUpCount, followUpDue, negotiationRounds, lastCustomerReplyAt } = engagement;
  // Formatted once for both forms of the row: plain, or in the error colour with a "Due" badge
  // when `followUpDue` is set.
  const day = formatDayOrDate(nextFollowUpAt);
  return (
    <>
      {!!nextFollowUpAt && (
        <FactRow
          icon="alarm-outline"
          label={followUpCount > 0 ? `Next follow-up · ${followUpCount} so far` : 'Next follow-up'}
          value={
            followUpDue ? (
              <View className="flex-row items-center gap-2">
                <Text className="type-body-lg text-error">{day}</Text>
                <ToneBadge label="Due" tone="danger" size="sm" />
              </View>
            ) : (
              day
            )
          }
        />
      )}
      {negotiationRounds > 0 && (
        <FactRow
          icon="chatbubble-ellipses-outline"
          label="Their replies"
          value={negotiationRounds}
          hint={last(lastCustomerReplyAt)}
        />
      )}
    </>
  );
}

import { View } from 'react-native';

import { formatDateTime, formatDay } from '@/core/dates/formatDate';
import { useTheme } from '@/core/theme/useTheme';
import { Callout } from '@/ui/act/Callout';
import { Icon } from '@/ui/icons/Icon';
import { LinkBlock, LinkViewsRow, RevokeLinkRow } from '@/ui/share/LinkBlock';
import { EmptyState } from '@/ui/sheet/share/EmptyState';
import { LinearProgress } from '@/ui/sheet/share/LinearProgress';
import { ListRow } from '@/ui/sheet/share/ListRow';
import { Section } from '@/ui/sheet/share/Section';

import type { ConfirmationRecord, TripPageLink } from './data/ConfirmationRecord';
import { REVOKE_WARNING, type TripLinkState } from './useTripLink';

export interface TripLinkTabProps {
  trip: TripLinkState;
  record: ConfirmationRecord;
  /** The sheet's running action. */
  running: string | null;
  /** May change the page and revoke its link. */
  canEdit: boolean;
  onCustomise: () => void;
}

function openings({ firstViewedAt: first, lastViewedAt: last }: TripPageLink): string | null {
  if (!first) return null;
  return `First opened ${formatDateTime(first)}${last && last !== first ? ` · last opened ${formatDateTime(last)}` : ''}.`;
}

/** The traveller's own page of the booking. */
export function TripLinkTab({
  trip: { link, loading, revoke },
  record,
  running,
  canEdit,
  onCustomise,
}: TripLinkTabProps) {
  const { onSurfaceVariant } = useTheme();
  return (
    <>
      <Section
        title="Trip page"
        subtitle={`A live, read-only page where ${record.customer?.name || 'the traveller'} follows the trip: each service and whether it is confirmed, flight PNRs, driver contacts and the payment schedule. Costs, margins and supplier details never appear.`}
      >
        {record.bookingStatus === 'draft' && (
          <Callout tone="warning" icon="lock-closed-outline">
            The trip page becomes available once the booking is out of draft.
          </Callout>
        )}
        {link?.url ? (
          <LinkBlock
            url={link.url}
            previewUrl={link.previewUrl}
            copiedText="Trip page link copied"
            caption="Copying or sharing the link is not a send — send the confirmation by WhatsApp or email so the booking records it."
          />
        ) : loading ? (
          <LinearProgress label="Loading the trip page link…" />
        ) : (
          <EmptyState
            icon="globe-outline"
            title="No trip page link yet"
            detail="Create one here, or send the confirmation — the email creates one for itself."
          />
        )}
      </Section>
      {!!link?.url && (
        <>
          <Section title="Activity">
            <LinkViewsRow count={link.viewCount} detail={openings(link)} />
            {!!link.archivesAt && (
              <ListRow
                icon="calendar-outline"
                title={`Archives on ${formatDay(link.archivesAt)}`}
                detail={`Available through the trip and ${link.archiveGraceDays ?? 90} days after it ends.`}
              />
            )}
          </Section>
          {canEdit && (
            <Section title="The page">
              <ListRow
                icon="color-palette-outline"
                title="Customise the page"
                detail="Welcome message, sections, colours and header photo — this booking’s Web Settings."
                trailing={<Icon name="chevron-forward" size={20} color={onSurfaceVariant} />}
                disabled={running !== null}
                onPress={onCustomise}
              />
              <View className="h-px bg-outline-variant" />
              <RevokeLinkRow
                detail={REVOKE_WARNING}
                busy={running === 'revoke'}
                disabled={running !== null}
                onPress={revoke}
              />
            </Section>
          )}
        </>
      )}
    </>
  );
}

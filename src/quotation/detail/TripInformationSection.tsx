import { formatDay } from '@/core/dates/formatDate';
import { plural } from '@/core/text/plural';
import { toNum } from '@/models/line/toNum';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';
import type { QuotationRecord } from '../data/QuotationRecord';
import { describeParty } from '../data/quotationTexts';

/** Where the trip goes, when, and for how many. */
export function TripInformationSection({ quotation }: { quotation: QuotationRecord }) {
  const { metadata, tripDetails } = quotation;
  const destinations = (tripDetails?.destinations ?? []).filter(Boolean);
  const nights = toNum(tripDetails?.numberOfNights);
  const party = describeParty(tripDetails?.travellerCount);
  return (
    <RowGroup title="Trip">
      {!!metadata?.subject && <ValueRow icon="title" label="Trip title" value={metadata.subject} valueLines={2} />}
      <ValueRow
        icon="place"
        label={destinations.length === 1 ? 'Destination' : 'Destinations'}
        value={destinations.join(', ')}
        valueLines={2}
        placeholder="None yet"
      />
      <ValueRow
        icon="flight-takeoff"
        label="Departure"
        value={formatDay(tripDetails?.startDate)}
        placeholder="No date yet"
      />
      <ValueRow icon="flight-land" label="Return" value={formatDay(tripDetails?.endDate)} placeholder="No date yet" />
      <ValueRow
        icon="nights-stay"
        label="Duration"
        value={nights > 0 ? `${plural(nights, 'night')} · ${nights + 1} days` : ''}
      />
      <ValueRow
        icon="people-outline"
        label="Travelling party"
        value={party.parts.join(', ')}
        supporting={party.parts.length > 1 ? `${party.total} travellers in total` : undefined}
      />
    </RowGroup>
  );
}

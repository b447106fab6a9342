import { addDaysKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { plural } from '@/core/text/plural';
import { useQuotedDestinations } from '@/quotation/data/builder/agencyQueries';
import type { AgencyContext } from '@/quotation/draft/AgencyContext';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { DestinationsRow } from '@/quotation/editors/trip/DestinationsRow';
import { CountRow } from '@/ui/rows/CountRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';
import { changeTripDates, MOST_NIGHTS } from './changeTripDates';
import type { GroupProps } from './OverviewSheet';
import { fieldIssue, groupIssues } from './overviewIssues';
import { supplyCountries, supplyNote } from './supplyCountries';

type Fields = Pick<QuotationDraft, 'destinations' | 'supplyCountry' | 'startDate' | 'nights'>;

export function TripGroup(props: GroupProps & Fields & { agency: AgencyContext }) {
  const { destinations, supplyCountry, startDate, nights, agency, writer, errors, warnings, open } = props;
  const { data: quoted } = useQuotedDestinations();
  const { jurisdiction } = agency;
  const countries = supplyCountries(jurisdiction);
  const country = supplyCountry || jurisdiction?.countryCode;

  return (
    <RowGroup
      title="Trip"
      section="trip"
      onSectionLayout={props.onSectionLayout}
      {...groupIssues('trip', errors, warnings)}
    >
      <DestinationsRow
        ignoreCase
        caption="Destinations, in the order the trip visits them"
        destinations={destinations}
        known={quoted}
        onChange={(list) => writer.patch({ destinations: list })}
      />
      {jurisdiction && countries.length > 0 && (
        <ValueRow
          icon="public"
          label="Trip takes place in"
          value={countries.find(({ value }) => value === country)?.label ?? country}
          supporting={supplyNote(jurisdiction, supplyCountry)}
          onPress={() => open({ kind: 'country' })}
        />
      )}
      <ValueRow
        icon="flight-takeoff"
        label="Departure"
        value={formatDay(startDate)}
        placeholder="Choose the day"
        supporting="Hotel nights and payment dates count from it."
        error={fieldIssue(errors, 'departure')}
        onPress={() => open({ kind: 'day', field: 'departure' })}
      />
      <ValueRow
        icon="flight-land"
        label="Return"
        value={startDate && formatDay(addDaysKey(startDate, nights))}
        placeholder="Set the departure first"
        onPress={startDate ? () => open({ kind: 'day', field: 'return' }) : undefined}
      />
      <CountRow
        icon="nights-stay"
        label="Nights"
        max={MOST_NIGHTS}
        value={nights}
        supporting={nights > 0 ? `${plural(nights, 'night')}, ${plural(nights + 1, 'day')}` : 'A day trip'}
        onChange={(count) => changeTripDates(writer, agency, { nights: count })}
      />
    </RowGroup>
  );
}

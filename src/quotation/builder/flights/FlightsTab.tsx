import { useState } from 'react';
import { Text, View } from 'react-native';
import { snackbar } from '@/core/snackbar/snackbar';
import { plural } from '@/core/text/plural';
import { duplicateFlight, type FlightLine, newFlight } from '@/models/flights/FlightLine';
import { summariseFlights } from '@/models/flights/flightMoney';
import { describeParty } from '@/models/line/describeParty';
import { withLine, withoutLine } from '@/models/line/keyedLines';
import { withLines } from '@/quotation/draft/componentMarkup';
import { type OpenFlight, placeInList, withFlightAfter, withFlightMoved } from '@/quotation/editors/flights/flightList';
import { TotalsCard } from '@/quotation/editors/price/TotalsCard';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { PAGE_GAP } from '@/ui/composer/EditorScreen';
import { dialog } from '@/ui/dialog/dialog';
import { NoLines } from '@/ui/editor/NoLines';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import { FormSection } from '@/ui/fields/FormSection';
import { RowIconButton } from '@/ui/rows/RowIconButton';
import type { BuilderTabProps } from '../frame/BuilderTabProps';
import { FlightRow } from './FlightRow';
import { FlightSheet } from './FlightSheet';
import { marginOrLoss } from './flightFare';

/** The fares that the open package includes. */
export function FlightsTab(props: BuilderTabProps) {
  const { draft, writer, currency, defaultMarkup, errors, warnings, onSectionLayout } = props;
  const [open, setOpen] = useState<OpenFlight<FlightLine> | null>(null);
  const { flights, pax } = draft;
  const { flights: count, sectors, tickets, sell, cost } = summariseFlights(flights);
  const party = describeParty(pax);
  const openAt = flights.findIndex(({ key }) => key === open?.flight.key);

  const change = (step: (flights: FlightLine[]) => FlightLine[]) =>
    writer.patch((now) => withLines(now, 'flights', step(now.flights)));
  const askToClear = () =>
    dialog.alert(
      count === 1 ? 'Clear the flight?' : 'Clear all flights?',
      count === 1
        ? '1 flight, with its sectors and fare, will be removed from this quotation.'
        : `${count} flights, with their sectors and fares, will be removed from this quotation.`,
      [
        { text: 'Keep them', style: 'cancel' },
        { text: 'Clear', style: 'destructive', onPress: () => change(() => []) },
      ],
    );

  return (
    <View className={PAGE_GAP} onLayout={({ nativeEvent }) => onSectionLayout('flights', nativeEvent.layout.y)}>
      {count > 0 && (
        <TotalsCard
          {...{ sell, cost, currency }}
          title="Flight totals"
          counts={`${plural(count, 'flight')} · ${plural(sectors, 'sector')} · ${plural(tickets, 'ticket')}`}
          margin={marginOrLoss(sell, cost, currency)}
        />
      )}
      <FormSection
        {...{ errors, warnings }}
        icon="airplane-outline"
        title="Flights"
        subtitle="Fares the package includes — the airline, each sector, and what the tickets cost"
        trailing={
          count > 0 && <RowIconButton icon={{ ion: DELETE_ICON }} label="Clear all flights" onPress={askToClear} />
        }
      >
        {count === 0 && (
          <NoLines
            title="No flights in this package"
            text="Add flights only when the fare is included in the package price."
          />
        )}
        {count > 0 && !!party && (
          <Text className="type-body-md text-on-surface-variant">{`Ticketing for ${party}`}</Text>
        )}
        {flights.map((flight, index) => (
          <FlightRow
            key={flight.key}
            {...{ flight, index, currency }}
            flagged={errors.some(({ line }) => line === index) ? 'error' : warnings.some(({ line }) => line === index)}
            onOpen={setOpen}
          />
        ))}
        <QuietButton
          material="add"
          label={count > 0 ? 'Add another flight' : 'Add flight'}
          onPress={() => setOpen({ flight: newFlight(pax), isNew: true })}
        />
      </FormSection>
      {open && (
        <FlightSheet
          {...{ draft, currency, defaultMarkup }}
          {...open}
          {...placeInList(flights, open)}
          issues={[...errors, ...warnings].filter(({ line }) => line === openAt).map(({ message }) => message)}
          onSave={(flight) => change((now) => withLine(now, flight))}
          onMove={(key, step) => change((now) => withFlightMoved(now, key, step))}
          onDuplicate={(flight) => {
            change((now) => withFlightAfter(now, flight.key, duplicateFlight(flight)));
            snackbar('Flight duplicated');
          }}
          onRemove={(key) => {
            change((now) => withoutLine(now, key));
            snackbar('Flight deleted');
          }}
          onClose={() => setOpen(null)}
        />
      )}
    </View>
  );
}

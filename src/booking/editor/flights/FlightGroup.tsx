import { useState } from 'react';
import { View } from 'react-native';
import type { FlightLine } from '@/models/flights/FlightLine';
import { CABIN_OPTIONS, TRIP_TYPE_OPTIONS } from '@/models/flights/flightOptions';
import { AirlineLookup } from '@/quotation/editors/flights/AirlineLookup';
import { itineraryDay, typedAirlineCode } from '@/quotation/editors/flights/flightEdits';
import { ChipRow } from '@/ui/chips/ChipRow';
import { CountRow } from '@/ui/rows/CountRow';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

export interface FlightGroupProps {
  flight: FlightLine;
  nights: number;
  onChange: (fields: Partial<FlightLine>) => void;
}

const CODE = { autoCapitalize: 'characters', autoCorrect: false } as const;

/** The airline, and what holds for the whole flight. */
export function FlightGroup({ flight, nights, onChange }: FlightGroupProps) {
  const [isLookingUp, setIsLookingUp] = useState(false);
  const { baggage } = flight;
  const day = itineraryDay(flight, nights);

  return (
    <View>
      <RowGroup title="Flight">
        <ValueRow
          icon="flight"
          label="Airline"
          value={flight.airlineName}
          placeholder="e.g. IndiGo"
          supporting={flight.airlineName ? null : 'Printed on the voucher and the customer’s trip page.'}
          onPress={() => setIsLookingUp(true)}
        />
        <InputRow
          {...CODE}
          icon="tag"
          label="Airline code"
          placeholder="e.g. 6E"
          value={flight.airlineCode}
          onChangeText={(text) => onChange(typedAirlineCode(flight, text))}
        />
        <InputRow
          {...CODE}
          icon="confirmation-number"
          label="PNR"
          placeholder="The airline’s booking reference"
          value={flight.pnr}
          onChangeText={(text) => onChange({ pnr: text.toUpperCase().replace(/\s/g, '') })}
        />
        <ChipRow
          icon="sync-alt"
          label="Trip type"
          options={TRIP_TYPE_OPTIONS}
          value={flight.tripType}
          onChange={(tripType) => onChange({ tripType })}
        />
        <ChipRow
          icon="airline-seat-recline-normal"
          label="Cabin"
          options={CABIN_OPTIONS}
          value={flight.cabinClass}
          onChange={(cabinClass) => onChange({ cabinClass })}
        />
        <InputRow
          icon="work-outline"
          label="Cabin bag"
          placeholder="e.g. 7kg"
          value={baggage.cabin}
          onChangeText={(cabin) => onChange({ baggage: { ...baggage, cabin } })}
        />
        <InputRow
          icon="luggage"
          label="Check-in bag"
          placeholder="e.g. 15kg"
          value={baggage.checkIn}
          onChangeText={(checkIn) => onChange({ baggage: { ...baggage, checkIn } })}
        />
        <CountRow
          {...day.stepper}
          icon="event"
          supporting={day.hint}
          onChange={(number) => onChange({ dayNumber: number || '' })}
        />
      </RowGroup>
      {isLookingUp && <AirlineLookup {...{ flight, onChange }} onClose={() => setIsLookingUp(false)} />}
    </View>
  );
}

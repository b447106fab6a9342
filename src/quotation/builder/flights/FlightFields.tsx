import { useState } from 'react';
import { View } from 'react-native';
import type { FlightLine } from '@/models/flights/FlightLine';
import { CABIN_OPTIONS, TRIP_TYPE_OPTIONS } from '@/models/flights/flightOptions';
import { AirlineLookup } from '@/quotation/editors/flights/AirlineLookup';
import { itineraryDay, typedAirlineCode } from '@/quotation/editors/flights/flightEdits';
import { FieldPair } from '@/quotation/editors/lines/FieldPair';
import { Stepper } from '@/ui/editor/Stepper';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { ChoiceField } from '@/ui/fields/ChoiceField';
import { FieldButton } from '@/ui/fields/FieldButton';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';

export interface FlightFieldsProps {
  flight: FlightLine;
  nights: number;
  onChange: (fields: Partial<FlightLine>) => void;
}

const CODE = { autoCapitalize: 'characters', autoCorrect: false } as const;

/** The airline, and what holds for the whole flight. */
export function FlightFields({ flight, nights, onChange }: FlightFieldsProps) {
  const [isLookingUp, setIsLookingUp] = useState(false);
  const { baggage } = flight;
  const day = itineraryDay(flight, nights);

  return (
    <SheetField label="Flight">
      <View className="gap-4">
        <FieldButton
          icon="airplane-outline"
          label="Airline"
          value={flight.airlineName}
          placeholder="e.g. IndiGo"
          helper={flight.airlineName ? null : 'Printed on the customer PDF and the voucher.'}
          onPress={() => setIsLookingUp(true)}
        />
        <FieldPair>
          <TextField
            {...CODE}
            label="Airline code"
            helper="e.g. 6E"
            value={flight.airlineCode}
            onChangeText={(text) => onChange(typedAirlineCode(flight, text))}
          />
          <TextField
            {...CODE}
            label="PNR"
            helper="Once booked"
            value={flight.pnr}
            onChangeText={(text) => onChange({ pnr: text.toUpperCase() })}
          />
        </FieldPair>
        <ChoiceField label="Trip type">
          <ChoiceChips
            options={TRIP_TYPE_OPTIONS}
            value={flight.tripType}
            onChange={(tripType) => onChange({ tripType })}
          />
        </ChoiceField>
        <ChoiceField label="Cabin">
          <ChoiceChips
            options={CABIN_OPTIONS}
            value={flight.cabinClass}
            onChange={(cabinClass) => onChange({ cabinClass })}
          />
        </ChoiceField>
        <FieldPair>
          <TextField
            label="Cabin bag"
            helper="e.g. 7kg"
            value={baggage.cabin}
            onChangeText={(cabin) => onChange({ baggage: { ...baggage, cabin } })}
          />
          <TextField
            label="Check-in bag"
            helper="e.g. 15kg"
            value={baggage.checkIn}
            onChangeText={(checkIn) => onChange({ baggage: { ...baggage, checkIn } })}
          />
        </FieldPair>
        <Stepper {...day.stepper} hint={day.hint} onChange={(number) => onChange({ dayNumber: number || '' })} />
        {isLookingUp && <AirlineLookup {...{ flight, onChange }} onClose={() => setIsLookingUp(false)} />}
      </View>
    </SheetField>
  );
}

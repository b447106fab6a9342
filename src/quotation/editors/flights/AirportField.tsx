/*
 * Shows one end of a sector as a button that opens the lookup sheet, and turns whatever comes back
 * into a whole place for onChange. The parent holds the place; only the open state lives here. A
 * code that findAirport does not know brings up a field for the city.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { findAirport, searchAirports } from '@/core/airports/airports';
import { joined } from '@/core/text/joined';
import type { FlightPlace } from '@/models/flights/FlightSector';
import { FieldButton } from '@/ui/fields/FieldButton';
import { TextField } from '@/ui/fields/TextField';
import { LookupSheet } from './LookupSheet';

/**
 * The keys are also visible text: they label the button and, with "city" after them, the typed
 * field.
 */
const SIDES = {
  From: { icon: 'airplane-outline', title: 'Flying from', placeholder: 'Airport or city, e.g. DEL or Delhi' },
  To: { icon: 'location-outline', title: 'Flying to', placeholder: 'Airport or city, e.g. GOI or Goa' },
} as const;

const airportOptions = (text: string) =>
  searchAirports(text, 12).map(({ code, city, name, country }) => ({
    key: code,
    code,
    title: `${city} — ${name}`,
    detail: country,
  }));

export interface AirportFieldProps {
  side: keyof typeof SIDES;
  place: FlightPlace;
  onChange: (place: FlightPlace) => void;
}

/** One end of a sector. The city of an airport that the table lacks is typed. */
export function AirportField({ side, place, onChange }: AirportFieldProps) {
  const [isOpen, setIsOpen] = useState(false);
  const { icon, title, placeholder } = SIDES[side];
  // Trimmed, so a code of nothing but spaces counts as none and does not bring up the city field.
  const code = place.code.trim();

  // A pick replaces code and city; the option's title joins city and name, so the city is looked
  // up again by code. Typed text of exactly three letters is taken as a code and the city is kept,
  // so `xqz` sets XQZ, while `Manali` sets the city and keeps the code.
  return (
    <View className="gap-4">
      <FieldButton
        {...{ icon, placeholder }}
        label={side}
        value={joined([code, place.city.trim()], ' · ')}
        onPress={() => setIsOpen(true)}
      />
      {!!code && !findAirport(code) && (
        <TextField
          label={`${side} city`}
          value={place.city}
          autoCapitalize="words"
          onChangeText={(city) => onChange({ ...place, city })}
        />
      )}
      {isOpen && (
        <LookupSheet
          title={title}
          placeholder="Code, city or airport"
          initialQuery={place.code}
          currentCode={place.code}
          search={airportOptions}
          typedLabel={(text) => `Use “${text.toUpperCase()}” as typed`}
          emptyHint="Type a code like DEL, or a city like Dubai."
          onPick={(option) => onChange({ code: option.code, city: findAirport(option.code)?.city ?? '' })}
          onTyped={(text) =>
            onChange(/^[a-z]{3}$/i.test(text) ? { ...place, code: text.toUpperCase() } : { ...place, city: text })
          }
          onClose={() => setIsOpen(false)}
        />
      )}
    </View>
  );
}

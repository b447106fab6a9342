import { View } from 'react-native';
import { TRAVEL_TYPES } from '@/records/leads/options/leadTripOptions';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { FieldGroup } from '@/ui/fields/FieldGroup';
import { FormSection } from '@/ui/fields/FormSection';
import { OptionField } from '@/ui/fields/option/OptionField';
import { TextField } from '@/ui/fields/TextField';
import { RowIconButton } from '@/ui/rows/RowIconButton';
import { useLargeText } from '@/ui/rows/useLargeText';

import { asOptions } from '../leadLines';
import type { Stop } from './form/LeadForm';
import { typedNumber } from './form/tripChanges';
import { issuesOf, type LeadTabProps } from './LeadTabProps';

const TRIP_TYPES = asOptions(TRAVEL_TYPES.map(({ value }) => value));

export const WhereSection = ({ form, change, warnings }: LeadTabProps) => (
  <FormSection
    icon="location-outline"
    title="Where"
    subtitle="One destination, or the stops of a multi-city trip"
    warnings={issuesOf(warnings, 'destination', 'travelType', 'destinations', 'departureCity')}
  >
    <TextField
      label="Destination"
      autoCapitalize="words"
      helper="e.g. Kerala, Bali, Switzerland"
      value={form.destination}
      onChangeText={(destination) => change({ destination })}
    />
    <Stops stops={form.destinations} onChange={(destinations) => change({ destinations })} />
    <TextField
      label="Flying from"
      autoCapitalize="words"
      value={form.departureCity}
      onChangeText={(departureCity) => change({ departureCity })}
    />
    <OptionField
      icon="compass-outline"
      label="Trip type"
      placeholder="Choose the kind of trip"
      options={TRIP_TYPES}
      value={form.travelType}
      onChange={(travelType) => change({ travelType })}
    />
  </FormSection>
);

function Stops({ stops, onChange }: { stops: readonly Stop[]; onChange: (stops: Stop[]) => void }) {
  const isLarge = useLargeText();
  const edit = (place: number, fields: Partial<Stop>) =>
    onChange(stops.map((stop, i) => (i === place ? { ...stop, ...fields } : stop)));
  return (
    <View className="gap-2">
      {stops.length > 0 && (
        <FieldGroup icon="git-commit-outline" label="Stops">
          {stops.map(({ city, nights }, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a stop is known by its place, and its fields keep no text.
            <View key={place} className="flex-row flex-wrap items-center gap-2">
              <View className={isLarge ? 'w-full' : 'flex-1'}>
                <TextField
                  label={`Stop ${place + 1}`}
                  autoCapitalize="words"
                  value={city}
                  onChangeText={(text) => edit(place, { city: text })}
                />
              </View>
              <View className={isLarge ? 'flex-1' : 'w-24'}>
                <TextField
                  label="Nights"
                  keyboardType="number-pad"
                  value={String(nights ?? '')}
                  onChangeText={(text) => edit(place, { nights: typedNumber(text) })}
                />
              </View>
              <RowIconButton
                icon="close"
                label={`Remove stop ${place + 1}`}
                onPress={() => onChange(stops.filter((_, i) => i !== place))}
              />
            </View>
          ))}
        </FieldGroup>
      )}
      <QuietButton
        icon="add"
        label={stops.length > 0 ? 'Add another stop' : 'Add stops for a multi-city trip'}
        onPress={() => onChange([...stops, { city: '', country: '', nights: null }])}
      />
    </View>
  );
}

/*
 * Draws the three field groups of the traveller form: identity, travel document and care. They
 * hold no copy of the traveller: values come from `traveller`, and an edit goes out through
 * `change` as one field with its new value. Whoever supplies `change` works out what follows, so a
 * birth date entered here can come back as a new age and type. The only state kept here is whether
 * the visa status picker is open. Dates are converted both ways: `dayKey` for the picker,
 * `dayKeyToIso` for the record.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { dayKey, dayKeyToIso } from '@/core/dates/dayKey';
import type { FormPassenger } from '@/records/bookings/form/BookingForm';
import { Chip } from '@/ui/chips/Chip';
import { DateField } from '@/ui/date/DateField';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { FieldButton } from '@/ui/fields/FieldButton';
import { FieldGroup } from '@/ui/fields/FieldGroup';
import { Helper } from '@/ui/fields/Helper';
import { NoteField } from '@/ui/fields/NoteField';
import { OptionSheet } from '@/ui/fields/option/OptionSheet';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';

import { passportExpiryWarning, toggleDietary } from './bookingTravellers';
import {
  AGE_CATEGORY_OPTIONS,
  DIETARY_OPTIONS,
  GENDER_OPTIONS,
  TITLE_OPTIONS,
  VISA_STATUSES,
  visaStatusLabel,
} from './travellerOptions';

/**
 * The type parameter ties the value to the field, so a value of the wrong type for that field does
 * not compile.
 */
export type ChangeField = <Field extends keyof FormPassenger>(field: Field, value: FormPassenger[Field]) => void;

type FieldsProps = { traveller: FormPassenger; change: ChangeField };

/**
 * Keeps the digits alone: `7 yrs` gives 7 and `-3` gives 3. Empty text must give undefined, since
 * `Number('')` is 0 and would make the traveller an infant.
 */
function ageIn(typed: string): number | undefined {
  const digits = typed.replace(/\D/g, '');
  return digits ? Number(digits) : undefined;
}

export function IdentityFields({ traveller, change }: FieldsProps) {
  // A tap on the chosen chip takes the choice back.
  const optional = (field: 'title' | 'gender') => ({
    value: traveller[field],
    // An empty string is how these two fields say that nothing is chosen.
    onChange: (value: string) => change(field, value === traveller[field] ? '' : value),
  });
  // Typing an age sets the traveller type with each keystroke: `1` gives infant, `12` adult.
  // Picking a type by hand changes just the type, and holds until an age or birth date sets it
  // anew. The type can't be taken back like title and gender, so its handler passes the choice
  // straight on; a blank one shows as adult, the way `describeParty` counts it.
  return (
    <FieldGroup icon="person-outline" label="Identity">
      <View className="gap-5">
        <SheetField label="Title">
          <ChoiceChips options={TITLE_OPTIONS} {...optional('title')} />
        </SheetField>
        <TextField
          label="Full name, as per passport"
          helper="Exactly as the passport spells it: hotels, airlines and ground handlers match on it."
          autoCapitalize="words"
          value={traveller.fullName}
          onChangeText={(text) => change('fullName', text)}
        />
        <SheetField label="Gender">
          <ChoiceChips options={GENDER_OPTIONS} {...optional('gender')} />
        </SheetField>
        <DateField
          label="Date of birth"
          helper="Sets the age and traveller type automatically."
          value={dayKey(traveller.dateOfBirth)}
          onChange={(day) => change('dateOfBirth', dayKeyToIso(day))}
        />
        <TextField
          label="Age on travel date"
          keyboardType="number-pad"
          maxLength={3}
          value={String(traveller.age ?? '')}
          onChangeText={(text) => change('age', ageIn(text))}
        />
        <SheetField label="Traveller type">
          <ChoiceChips
            options={AGE_CATEGORY_OPTIONS}
            value={traveller.ageCategory || 'adult'}
            onChange={(type) => change('ageCategory', type)}
          />
        </SheetField>
        <TextField
          label="Nationality"
          autoCapitalize="words"
          value={traveller.nationality}
          onChangeText={(text) => change('nationality', text)}
        />
      </View>
    </FieldGroup>
  );
}

/**
 * `tripEnd` serves twice: it decides the passport finding and the day on which the expiry picker
 * opens.
 */
export function DocumentFields({ traveller, change, tripEnd }: FieldsProps & { tripEnd: string | null }) {
  // Kept local, as an open picker is no part of the traveller and must not be saved with it.
  const [picking, setPicking] = useState(false);
  // Worked out anew on each render, so it follows the expiry date as soon as that changes.
  const finding = passportExpiryWarning(traveller.passportExpiry, tripEnd);
  // An error goes to the date field and a warning to the helper below it; a finding has one
  // severity, so the two never show together. The passport number is passed on in capitals,
  // whatever the keyboard sends. The status button exists only while a visa is required, and
  // `changePassenger` empties the status when that is switched off, so switching it on again
  // starts without one.
  return (
    <FieldGroup icon="card-outline" label="Travel document">
      <View className="gap-4 pt-1">
        <TextField
          label="Passport number"
          maxLength={20}
          autoCapitalize="characters"
          autoCorrect={false}
          autoComplete="off"
          spellCheck={false}
          value={traveller.passportNumber}
          onChangeText={(text) => change('passportNumber', text.toUpperCase())}
        />
        <View className="gap-1">
          <DateField
            label="Passport expiry"
            value={dayKey(traveller.passportExpiry)}
            opensOn={dayKey(tripEnd) || undefined}
            error={finding?.severity === 'error' ? finding.message : null}
            onChange={(day) => change('passportExpiry', dayKeyToIso(day))}
          />
          {finding?.severity === 'warning' && <Helper text={finding.message} tone="warning" />}
        </View>
        <SwitchRow
          label="A visa is required for this trip"
          hint="Clearing this also clears the status below, so a stale one cannot keep scoring in trip readiness."
          value={traveller.visaRequired}
          onChange={(required) => change('visaRequired', required)}
        />
        {traveller.visaRequired && (
          <FieldButton
            icon="document-text-outline"
            label="Visa status"
            placeholder="Select status"
            helper="Feeds the trip-readiness documents score."
            value={visaStatusLabel(traveller.visaStatus)}
            onPress={() => setPicking(true)}
          />
        )}
        {picking && (
          <OptionSheet
            title="Visa status"
            options={VISA_STATUSES}
            value={traveller.visaStatus}
            onPick={(status) => change('visaStatus', status)}
            onClose={() => setPicking(false)}
          />
        )}
      </View>
    </FieldGroup>
  );
}

export function CareFields({ traveller, change }: FieldsProps) {
  // `toggleDietary` builds a new list from this one, so the whole list is replaced and `none` can
  // push the others out.
  const diet = traveller.dietaryRequirements;
  // The notes go out as typed, untrimmed, so a space at the end survives until the next word
  // follows.
  return (
    <FieldGroup icon="restaurant-outline" label="Preferences & care">
      <View className="gap-5">
        <SheetField label="Dietary requirements" hint="Passed to hotels and restaurants on the supplier voucher.">
          <View className="flex-row flex-wrap gap-2">
            {DIETARY_OPTIONS.map(({ value, label }) => (
              <Chip
                key={value}
                role="checkbox"
                size="md"
                label={label}
                selected={diet.includes(value)}
                onPress={() => change('dietaryRequirements', toggleDietary(diet, value))}
              />
            ))}
          </View>
        </SheetField>
        <SheetField label="Medical notes">
          <NoteField
            minHeight={72}
            placeholder="Allergies, conditions, medication the ground team should know about"
            value={traveller.medicalConditions}
            onChangeText={(text) => change('medicalConditions', text)}
          />
        </SheetField>
        <SheetField label="Special requests">
          <NoteField
            minHeight={72}
            placeholder="e.g. wheelchair assistance, adjoining room, birthday cake"
            value={traveller.specialRequests}
            onChangeText={(text) => change('specialRequests', text)}
          />
        </SheetField>
      </View>
    </FieldGroup>
  );
}

import { useState } from 'react';
import { View } from 'react-native';

import { DATE_FLEXIBILITY } from '@/records/leads/options/leadTripOptions';
import { DateField } from '@/ui/date/DateField';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { FormSection } from '@/ui/fields/FormSection';
import { TextField } from '@/ui/fields/TextField';
import { ChipRow } from '@/ui/list/ChipRow';

import { ChipField } from './ChipField';
import {
  asksFlexibility,
  dateChange,
  flexibilityChange,
  monthOptions,
  nightsOf,
  precisionChange,
} from './form/tripChanges';
import { errorOf, issuesOf, type LeadTabProps } from './LeadTabProps';

const PRECISIONS = [
  { value: 'unknown', label: 'Not decided' },
  { value: 'month', label: 'A month' },
  { value: 'exact', label: 'Exact dates' },
  { value: 'range', label: 'Possible range' },
  { value: 'flexible', label: 'Flexible' },
];

export function WhenSection({ form, change, issues }: LeadTabProps) {
  const [months] = useState(() => monthOptions());
  const { datePrecision, travelStartDate, travelEndDate, duration } = form;
  const dates = { travelStartDate, travelEndDate, duration };
  const nights = nightsOf(dates);
  const asksDates = datePrecision === 'exact' || datePrecision === 'range';

  return (
    <FormSection
      icon="calendar-outline"
      title="When"
      subtitle="Record only what is settled — a month is enough to capture it"
      errors={issuesOf(issues, 'travelMonth')}
    >
      <ChoiceChips
        accessibilityLabel="How much of the timing is settled"
        options={PRECISIONS}
        value={datePrecision}
        // A second tap must not clear the dates.
        onChange={(precision) => precision !== datePrecision && change(precisionChange(precision))}
      />
      {datePrecision === 'month' && (
        <View className="-mx-4">
          <ChipRow options={months} value={form.travelMonth} onChange={(travelMonth) => change({ travelMonth })} />
        </View>
      )}
      {asksDates && (
        <>
          <DateField
            label="Departure"
            max={travelEndDate || undefined}
            error={errorOf(issues, 'travelStartDate')}
            value={travelStartDate}
            onChange={(day) => change(dateChange(dates, 'travelStartDate', day))}
          />
          <DateField
            label="Return"
            min={travelStartDate || undefined}
            opensOn={travelStartDate || undefined}
            helper={nights !== null && nights >= 0 ? `${nights} nights / ${nights + 1} days` : null}
            error={errorOf(issues, 'travelEndDate')}
            value={travelEndDate}
            onChange={(day) => change(dateChange(dates, 'travelEndDate', day))}
          />
        </>
      )}
      {datePrecision !== 'unknown' && (
        <TextField
          label="Duration"
          autoCapitalize="characters"
          helper="e.g. 5N/6D. Left blank, it is worked out from the dates."
          value={duration}
          onChangeText={(text) => change({ duration: text })}
        />
      )}
      {asksFlexibility(datePrecision) && (
        <ChipField
          clears
          label="How flexible"
          options={DATE_FLEXIBILITY}
          value={form.dateFlexibility}
          onChange={(flexibility) => change(flexibilityChange(flexibility))}
        />
      )}
    </FormSection>
  );
}

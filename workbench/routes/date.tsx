/*
 * Shows four date fields over day keys, which are strings such as 2026-03-15: one bounded on both
 * sides, one free, one with an upper bound, and one with an error.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';

import { addDaysKey, todayKey } from '@/core/dates/dayKey';
import { DateField } from '@/ui/date/DateField';

export default function Dates() {
  // Read on each render, so the bounds below move along when the day changes between renders.
  const today = todayKey();
  const [departure, setDeparture] = useState('');
  // The Due and Paid fields both write here, so a day chosen in Paid appears in Due.
  const [due, setDue] = useState('2026-03-15');
  const [birth, setBirth] = useState('1958-09-30');
  return (
    <ScrollView contentContainerClassName="gap-4 bg-background p-4 pt-8">
      <DateField
        label="Departure"
        value={departure}
        onChange={setDeparture}
        min={addDaysKey(today, 3)}
        max={addDaysKey(today, 400)}
        helper="At least three days from now"
      />
      <DateField label="Due" value={due} onChange={setDue} />
      <DateField label="Born" value={birth} onChange={setBirth} max={today} />
      <DateField label="Paid" onChange={setDue} error="Choose the day of the payment" />
    </ScrollView>
  );
}

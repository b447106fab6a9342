import { View } from 'react-native';
import { plural } from '@/core/text/plural';
import { childAgesFor } from '@/models/line/PartyCounts';
import { Stepper } from '@/ui/editor/Stepper';
import { FieldGroup } from '@/ui/fields/FieldGroup';
import { FormSection } from '@/ui/fields/FormSection';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { TextField } from '@/ui/fields/TextField';
import { useLargeText } from '@/ui/rows/useLargeText';

import { countChange, countsOf, headCount, partyKnownChange, typedAge } from './form/tripChanges';
import { issuesOf, type LeadTabProps } from './LeadTabProps';

const AGE_GROUPS = [
  { who: 'adults', label: 'Adults', hint: '12 years and over' },
  { who: 'children', label: 'Children', hint: '2 to 12 years' },
  { who: 'infants', label: 'Infants', hint: 'Under 2 years' },
] as const;

const MOST = 99;

export function PartySection({ form, change, warnings }: LeadTabProps) {
  const { partyKnown, paxCount, adults, children, infants, childAges } = form;
  const party = { paxCount, adults, children, infants, childAges };
  const counts = countsOf(party);

  return (
    <FormSection
      icon="people-outline"
      title="Who is travelling"
      subtitle="Leave it off until they confirm who is going"
      warnings={issuesOf(warnings, 'paxCount', 'adults', 'childAges')}
    >
      <View>
        <SwitchRow
          label="The party size is known"
          hint={partyKnown ? plural(headCount(counts), 'traveller') : 'Counts are not sent until this is on'}
          value={partyKnown}
          onChange={(isKnown) => change(partyKnownChange(isKnown))}
        />
        {partyKnown &&
          AGE_GROUPS.map(({ who, label, hint }) => (
            <Stepper
              key={who}
              label={label}
              hint={hint}
              // A larger party, stored elsewhere, steps down by one.
              max={Math.max(MOST, counts[who])}
              value={counts[who]}
              onChange={(count) => change(countChange(party, who, count))}
            />
          ))}
      </View>
      {partyKnown && children > 0 && (
        <ChildAges ages={childAgesFor(counts, childAges)} onChange={(ages) => change({ childAges: ages })} />
      )}
    </FormSection>
  );
}

type Ages = (number | null)[];

function ChildAges({ ages, onChange }: { ages: Ages; onChange: (ages: Ages) => void }) {
  const width = useLargeText() ? 'w-[47%]' : 'w-24';
  return (
    <FieldGroup icon="happy-outline" label="Ages of the children, at travel">
      <View className="flex-row flex-wrap gap-3">
        {ages.map((age, child) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a child is known by its place alone.
          <View key={child} className={width}>
            <TextField
              label={`Child ${child + 1}`}
              keyboardType="number-pad"
              value={String(age ?? '')}
              onChangeText={(text) => onChange(ages.map((other, i) => (i === child ? typedAge(text) : other)))}
            />
          </View>
        ))}
      </View>
    </FieldGroup>
  );
}

import { Text, TextInput, View } from 'react-native';
import { joined } from '@/core/text/joined';
import { withLineAt } from '@/models/line/keyedLines';
import { money } from '@/models/line/money';
import { childAgesFor, type PartyCounts } from '@/models/line/PartyCounts';
import type { HotelStay } from '@/models/stays/HotelStay';
import { withPartyAge } from '@/models/stays/rooming/withChildAge';
import { TRAVELLER_TYPES } from '@/quotation/draft/optionTables';
import type { DraftTraveller, QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';
import { useInputColours } from '@/ui/fields/useInputColours';
import { ActionRow } from '@/ui/rows/ActionRow';
import { CountRow } from '@/ui/rows/CountRow';
import { FieldRow } from '@/ui/rows/FieldRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';
import { isChildAge } from '../checks/checkHotel';
import { childBehindAge } from '../session/beginEdit';
import type { GroupProps } from './OverviewSheet';
import { groupIssues } from './overviewIssues';

type Fields = Pick<QuotationDraft, 'pax' | 'childAges' | 'travellers'>;

function travellerFacts({ ageCategory, age }: DraftTraveller): string {
  const type = TRAVELLER_TYPES.find(({ value }) => value === ageCategory)?.label ?? ageCategory;
  return joined([type, age !== null && `${age} years`], ' · ');
}

export function TravellersGroup(props: GroupProps & Fields) {
  const { pax, childAges, travellers, writer, errors, warnings, open, onSectionLayout } = props;
  const isAgeMissing = errors.some(({ code }) => code === 'CHILD_AGE_MISSING');
  const counter = (kind: keyof PartyCounts) => ({
    value: pax[kind],
    onChange: (count: number) =>
      writer.patch((draft) => {
        const party = { ...draft.pax, [kind]: count };
        return { pax: party, childAges: childAgesFor(party, draft.childAges) };
      }),
  });
  const setAge = (child: number, age: number | null) =>
    writer.patch((draft) => {
      const ages = childAgesFor(draft.pax, draft.childAges);
      const childAges = withLineAt(ages, child, age);
      if (age === null) return { childAges };
      const { editing } = useBuilder.getState();
      const named = editing && childBehindAge(editing, child);
      const seated = (hotels: HotelStay[]) => hotels.map((stay) => withPartyAge(stay, child, age, ages));
      return {
        childAges,
        // The age was theirs, and would win over this one when the quotation is opened again.
        travellers: draft.travellers.map((one) => (one.key === named ? { ...one, age } : one)),
        hotels: seated(draft.hotels),
        packages: draft.packages.map((one) => ({ ...one, hotels: seated(one.hotels) })),
      };
    });

  return (
    <RowGroup
      title="Travellers"
      section="party"
      onSectionLayout={onSectionLayout}
      {...groupIssues('party', errors, warnings)}
    >
      <CountRow icon="person" label="Adults" supporting="12 years and over" min={1} max={60} {...counter('adults')} />
      <CountRow icon="child-care" label="Children" supporting="2 to 17 years" max={30} {...counter('children')} />
      {pax.children > 0 && (
        <FieldRow>
          <View className="gap-2 pl-10">
            <Text className="type-body-sm text-on-surface-variant">
              Each child’s age — hotels price children by age
            </Text>
            <View className="flex-row flex-wrap gap-2">
              {childAgesFor(pax, childAges).map((age, child) => (
                <ChildAge
                  // biome-ignore lint/suspicious/noArrayIndexKey: a child is known by its place.
                  key={child}
                  position={child + 1}
                  age={age}
                  isWrong={age === null ? isAgeMissing : !isChildAge(age)}
                  onChange={(typed) => setAge(child, typed)}
                />
              ))}
            </View>
          </View>
        </FieldRow>
      )}
      <CountRow
        icon="child-friendly"
        label="Infants"
        supporting="Under 2, no bed or seat"
        max={10}
        {...counter('infants')}
      />
      {travellers.map((traveller, index) => (
        <ValueRow
          key={traveller.key}
          icon="badge"
          label={`Traveller ${index + 1}`}
          value={traveller.name}
          placeholder="No name yet"
          supporting={travellerFacts(traveller)}
          onPress={() => open({ kind: 'traveller', key: traveller.key })}
        />
      ))}
      <ActionRow icon="person-add-alt" label="Add a traveller by name" onPress={() => open({ kind: 'traveller' })} />
    </RowGroup>
  );
}

interface ChildAgeProps {
  position: number;
  age: number | null;
  isWrong: boolean;
  onChange: (age: number | null) => void;
}

function ChildAge({ position, age, isWrong, onChange }: ChildAgeProps) {
  return (
    <View className={`rounded-xl pt-2 ${isWrong ? 'bg-error-container' : 'bg-surface-container-high'}`}>
      <Text
        className={`type-body-sm pointer-events-none px-3 ${isWrong ? 'text-on-error-container' : 'text-on-surface-variant'}`}
      >
        {`Child ${position}`}
      </Text>
      <TextInput
        {...useInputColours()}
        accessibilityLabel={`Child ${position} age`}
        accessibilityHint={isWrong ? '0 to 17' : undefined}
        placeholder="Age"
        keyboardType="number-pad"
        maxLength={2}
        className={`type-body-lg -mt-6 w-20 px-3 pt-6 pb-2 web:outline-none ${isWrong ? 'text-on-error-container' : 'text-on-surface'}`}
        value={String(age ?? '')}
        onChangeText={(text) => onChange(money(text.replace(/\D/g, '')))}
      />
    </View>
  );
}

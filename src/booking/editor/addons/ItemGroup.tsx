import { type AddOnCategory, takesDay, takesName, typeFieldOf } from '@/models/extras/addOnCategories';
import { DURATION_EXAMPLE, dayCounter, NAME_EXAMPLES, titleField } from '@/quotation/editors/addons/itemForm';
import { problemLines } from '@/quotation/editors/addons/problemLines';
import { ChipRow } from '@/ui/chips/ChipRow';
import { CountRow } from '@/ui/rows/CountRow';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';

import type { BookingAddOnValues } from './bookingItemBuilder';

export interface ItemGroupProps {
  category: AddOnCategory;
  values: BookingAddOnValues;
  lastDay: number;
  problems: { name?: string; type?: string };
  onChange: (fields: Partial<BookingAddOnValues>) => void;
}

/** What the add-on is, and when. */
export function ItemGroup({ category, values, lastDay, problems, onChange }: ItemGroupProps) {
  const isNamed = takesName(category);
  const title = isNamed ? 'name' : 'description';
  const type = typeFieldOf(category);
  return (
    <RowGroup title="Item" errors={problemLines(problems.type)}>
      <InputRow
        {...titleField(category)}
        icon={isNamed ? 'title' : 'notes'}
        placeholder={NAME_EXAMPLES[category]}
        value={values[title]}
        error={problems.name}
        onChangeText={(text) => onChange({ [title]: text })}
      />
      {category === 'services' && (
        <InputRow
          icon="schedule"
          label="Duration (optional)"
          placeholder={DURATION_EXAMPLE}
          value={values.duration}
          onChangeText={(duration) => onChange({ duration })}
        />
      )}
      {type && (
        <ChipRow
          icon="category"
          label={type.label}
          options={type.options}
          value={values[type.field]}
          onChange={(value) => onChange({ [type.field]: value })}
        />
      )}
      {takesDay(category) && (
        <CountRow
          {...dayCounter(values.dayNumber, lastDay, (dayNumber) => onChange({ dayNumber }))}
          icon="event"
          supporting={
            lastDay > 0 ? `The trip has ${lastDay} days.` : 'Set the dates on Overview to bound this to the trip.'
          }
        />
      )}
      {isNamed && (
        <InputRow
          icon="chat-bubble-outline"
          label="Note for the customer"
          placeholder="Optional — shown with this line on the booking"
          maxLength={500}
          minInputHeight={48}
          value={values.description}
          onChangeText={(description) => onChange({ description })}
        />
      )}
    </RowGroup>
  );
}

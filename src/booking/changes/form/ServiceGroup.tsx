import { ChipRow } from '@/ui/chips/ChipRow';
import { InputRow } from '@/ui/rows/InputRow';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RadioRow } from '@/ui/rows/RadioRow';
import { RowGroup } from '@/ui/rows/RowGroup';

import { ITEM_TYPES, itemTypeOf } from './AmendmentForm';
import { type ChangeFields, groupErrors } from './ChangeFields';

const GRADES = [
  { value: 'service_upgrade', label: 'Upgrade' },
  { value: 'service_downgrade', label: 'Downgrade' },
] as const;

const ACTIONS = [
  { value: 'add', label: 'Add the new line' },
  { value: 'remove', label: 'Take a line off' },
] as const;

export function ServiceGroup(fields: ChangeFields) {
  const { form, errors, edit } = fields;
  return (
    <RowGroup title="The service" errors={groupErrors(errors.service)}>
      {form.intent === 'grade' && (
        <>
          <ChipRow
            icon="swap-vert"
            label="Which way"
            options={GRADES}
            value={form.grade}
            onChange={(grade) =>
              grade !== form.grade && edit({ grade, direction: grade === 'service_downgrade' ? 'credit' : 'charge' })
            }
          />
          <ChipRow
            icon="tune"
            label="On the trip"
            options={ACTIONS}
            value={form.serviceAction}
            onChange={(serviceAction) =>
              serviceAction !== form.serviceAction && edit({ serviceAction, removeItemId: '' })
            }
          />
        </>
      )}
      <ChipRow
        icon="category"
        label="Kind of service"
        options={ITEM_TYPES}
        value={form.itemType}
        onChange={(itemType) => itemType !== form.itemType && edit({ itemType, removeItemId: '' })}
      />
      {form.serviceAction === 'add' ? <NewLine {...fields} /> : <BookedLines {...fields} />}
    </RowGroup>
  );
}

const NewLine = ({ form, edit }: ChangeFields) => (
  <>
    <InputRow
      icon="label-outline"
      label="Name"
      placeholder="e.g. Kathakali show, Fort Kochi"
      value={form.serviceName}
      onChangeText={(serviceName) => edit({ serviceName })}
    />
    <InputRow
      icon="storefront"
      label="Supplier (optional)"
      placeholder="Who is operating it"
      value={form.provider}
      onChangeText={(provider) => edit({ provider })}
    />
    <InputRow
      icon="today"
      label="Day of the trip (optional)"
      placeholder="e.g. 3"
      keyboardType="number-pad"
      value={form.dayNumber}
      onChangeText={(text) => edit({ dayNumber: text.replace(/\D/g, '') })}
    />
    <InputRow
      icon="notes"
      label="Details (optional)"
      placeholder="Timings, pickup point — what the voucher should carry"
      minInputHeight={48}
      value={form.serviceDetails}
      onChangeText={(serviceDetails) => edit({ serviceDetails })}
    />
  </>
);

function BookedLines({ form, edit, trip }: ChangeFields) {
  const kind = itemTypeOf(form).label;
  const lines = trip.lines.filter(({ itemType }) => itemType === form.itemType);
  if (lines.length === 0) {
    return (
      <NoticeRow
        icon="search-off"
        text={`No ${kind.toLowerCase()} lines on this trip`}
        supporting="Choose another kind above."
      />
    );
  }
  return lines.map(({ id, name, meta }) => (
    <RadioRow
      key={id}
      label={meta || kind}
      value={name}
      chosen={id === form.removeItemId}
      onPress={() => edit({ removeItemId: id })}
    />
  ));
}

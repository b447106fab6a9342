import { useState } from 'react';
import { Text } from 'react-native';

import { joined } from '@/core/text/joined';
import { takesName } from '@/models/extras/addOnCategories';
import { CategoryGroup } from '@/quotation/editors/addons/CategoryGroup';
import { useItemProblem } from '@/quotation/editors/addons/useItemProblem';
import { dialog } from '@/ui/dialog/dialog';
import { RemoveLine } from '@/ui/editor/RemoveLine';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { TONE_TEXT } from '@/ui/rows/rowTone';
import { ValueRow } from '@/ui/rows/ValueRow';
import { Sheet } from '@/ui/sheet/Sheet';

import { BilledByChange, isBilledByChange, STAYS_BILLED } from '../frame/BilledByChange';
import { badgeTone, isSupplierEngaged, supplierBadge } from '../frame/supplierBadge';
import { type BookingAddOnRow, extraProblem, withCategory } from './bookingExtraRows';
import type { BookingAddOnItem, BookingAddOnValues } from './bookingItemBuilder';
import { ItemGroup } from './ItemGroup';
import { ItemPriceGroup } from './ItemPriceGroup';

export interface BookingExtraSheetProps {
  /** Null for a new line. */
  row: BookingAddOnRow | null;
  initial: BookingAddOnValues;
  rows: readonly BookingAddOnRow[];
  currency: string;
  party: number;
  /** 0 for a trip without nights. */
  lastDay: number;
  defaultMarkup: number | null;
  onSave: (values: BookingAddOnValues) => void;
  onRemove: () => void;
  onClose: () => void;
}

export function BookingExtraSheet(props: BookingExtraSheetProps) {
  const { row, rows, currency, party, lastDay, defaultMarkup, onClose } = props;
  const [values, setValues] = useState(props.initial);
  const problem = extraProblem(values, rows, row?.key ?? null);
  const { shown, sheet, refuse } = useItemProblem(problem);
  const set = (fields: Partial<BookingAddOnValues>) => setValues((now) => ({ ...now, ...fields }));
  const { category, name, description, duration, provider } = values;
  const title = (takesName(category) ? name : description).trim();
  const engaged = row && isSupplierEngaged(row.item) ? row.item : null;
  const isBilled = isBilledByChange(row?.item);

  const save = () => {
    if (problem) return refuse();
    props.onSave({
      ...values,
      name: name.trim(),
      description: description.trim(),
      duration: duration.trim(),
      provider: provider.trim(),
    });
    onClose();
  };

  const remove = () => {
    props.onRemove();
    onClose();
  };
  const askToRemove = () =>
    dialog.alert(
      title ? `Remove “${title}”?` : 'Remove this item?',
      joined(
        [
          engaged && `This line is ${engaged.supplierStatus} with ${engaged.provider || 'its supplier'}.`,
          engaged &&
            !isBilled &&
            'Removing it takes its cost and its selling price out of the booking; the supplier still needs telling.',
          engaged && isBilled && 'The supplier still needs telling.',
          isBilled && STAYS_BILLED,
        ],
        ' ',
      ),
      [
        { text: 'Keep it', style: 'cancel' },
        { text: 'Remove', style: 'destructive', onPress: remove },
      ],
    );

  return (
    <Sheet
      {...sheet}
      visible
      dialog
      title={row ? title || 'Item' : 'Add an item'}
      primary={{ label: row ? 'Save item' : 'Add item', onPress: save }}
      onClose={onClose}
    >
      {isBilled && <BilledByChange />}
      <CategoryGroup
        category={category || undefined}
        lockedHint={row ? 'To move it to another category, remove it and add it again.' : undefined}
        problem={shown.category}
        onChange={(next) => setValues((now) => withCategory(now, next, party))}
      />
      {!!category && (
        <>
          <ItemGroup {...{ category, values, lastDay }} problems={shown} onChange={set} />
          <RowGroup title="Supplier">
            {engaged ? (
              <EngagedSupplier item={engaged} />
            ) : (
              <InputRow
                icon="business"
                label="Supplier / provider (optional)"
                placeholder="Who you buy it from"
                supporting="Raises a supplier work order for this line. Leave blank for anything you handle in-house."
                autoCapitalize="words"
                value={provider}
                onChangeText={(text) => set({ provider: text })}
              />
            )}
          </RowGroup>
          <ItemPriceGroup
            {...{ values, party, currency, defaultMarkup }}
            problem={shown.price ?? shown.quantity}
            onChange={set}
          />
        </>
      )}
      {row && <RemoveLine label="Remove item" onPress={engaged || isBilled ? askToRemove : remove} />}
    </Sheet>
  );
}

function EngagedSupplier({ item }: { item: BookingAddOnItem }) {
  const badge = supplierBadge(item);
  return (
    <ValueRow
      icon="business"
      label="Supplier"
      value={item.provider || '—'}
      supporting="This line is already with its supplier. Remove it and add it again to buy it from somebody else."
      trailing={badge && <Text className={`type-label-lg ${TONE_TEXT[badgeTone(badge)]}`}>{badge.label}</Text>}
    />
  );
}

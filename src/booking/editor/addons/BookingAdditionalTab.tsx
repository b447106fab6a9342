import { useState } from 'react';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { type AddOnCategory, CATEGORIES, CATEGORY_ORDER } from '@/models/extras/addOnCategories';
import { withoutLine } from '@/models/line/keyedLines';
import { tripDayCount } from '@/models/line/tripDays';
import { undoneLines } from '@/models/line/undoneLines';
import { partyOf } from '@/models/transport/chargeable';
import { useQuotationRules } from '@/quotation/data/builder/agencyQueries';
import { IntroRow } from '@/quotation/editors/lines/IntroRow';
import { ActionRow } from '@/ui/rows/ActionRow';
import { RowGroup } from '@/ui/rows/RowGroup';

import { warningOfBilled } from '../frame/BilledByChange';
import type { BookingTabProps } from '../frame/BookingTabProps';
import { formList } from '../frame/FormList';
import { RemovedByAmendment } from '../frame/RemovedByAmendment';
import { isSupplierEngaged, stillToTell } from '../frame/supplierBadge';
import { tripFacts } from '../frame/tripFacts';
import { type Clearing, useFormList } from '../frame/useFormList';
import { AddOnsCard } from './AddOnsCard';
import { BookingExtraSheet } from './BookingExtraSheet';
import {
  addExtra,
  type BookingAddOnRow,
  blankValues,
  editExtra,
  extraTitle,
  itemsOf,
  rowsFromForm,
} from './bookingExtraRows';
import { type BookingAddOnValues, valuesOf } from './bookingItemBuilder';
import { ItemRow } from './ItemRow';

type OpenSheet = { row: BookingAddOnRow | null; initial: BookingAddOnValues };

const ADD_ONS = formList('selectedPackage.additionalItems', rowsFromForm, itemsOf, undoneLines);

function clearingOf(rows: readonly BookingAddOnRow[]): Clearing {
  const engaged = itemsOf(rows).filter(isSupplierEngaged).length;
  const sentences = [
    `${plural(rows.length, 'item')} and ${rows.length === 1 ? 'its' : 'their'} cost and selling price come out of this booking.`,
    stillToTell(engaged, 'item'),
    'You can undo it straight afterwards.',
  ];
  return {
    title: 'Remove every additional item?',
    message: joined(sentences, ' '),
    keep: 'Keep them',
    clear: 'Remove all',
    done: 'Additional items removed',
  };
}

export function AdditionalTab({ form, set, latest, booking, currency }: BookingTabProps) {
  const [rows, list] = useFormList(ADD_ONS, { form, set, latest });
  const [sheet, setSheet] = useState<OpenSheet | null>(null);
  const defaultMarkup = useQuotationRules().data?.defaultMarkupPercent ?? null;
  const { pax, nights } = tripFacts(form, booking);
  const party = partyOf(pax);
  const hasLines = rows.length > 0;
  const rowsIn = (category: AddOnCategory) => rows.filter(({ item }) => item.category === category);
  const categories = CATEGORY_ORDER.filter((category) => rowsIn(category).length > 0);

  const add = (category?: AddOnCategory) => setSheet({ row: null, initial: blankValues(category, party) });
  const save = (row: BookingAddOnRow | null, values: BookingAddOnValues) => {
    list.change((now) => (row ? editExtra(now, row.key, values) : addExtra(now, values)));
    snackbar(row ? 'Item updated' : 'Item added');
  };
  const remove = (row: BookingAddOnRow | null) => {
    if (row) list.undoable('Item removed', (now) => withoutLine(now, row.key));
  };
  const clearAll = {
    label: 'Clear all',
    hint: 'Removes every additional item on this booking',
    onPress: () => list.clear(warningOfBilled(clearingOf(rows), itemsOf(rows), 'item'), () => []),
  };

  return (
    <>
      {hasLines ? (
        <RowGroup
          title={`Add-ons · ${plural(rows.length, 'item')}`}
          action={clearAll}
          footer="Margins are a share of the selling price, as on Pricing."
        >
          <AddOnsCard {...{ rows, categories, currency }} />
          <ActionRow icon="add" label="Add an item" onPress={() => add()} />
        </RowGroup>
      ) : (
        <RowGroup
          title="Add-ons"
          footer="Permits, meals, guides, insurance. A line with a supplier raises a work order."
        >
          <IntroRow icon="playlist-add" text="Add extra services, tickets, meals or any add-ons for this trip." />
          <ActionRow icon="add" label="Add the first item" onPress={() => add()} />
        </RowGroup>
      )}
      {categories.map((category) => (
        <RowGroup key={category} title={`${CATEGORIES[category].label} · ${plural(rowsIn(category).length, 'item')}`}>
          {rowsIn(category).map((row) => (
            <ItemRow
              key={row.key}
              item={row.item}
              currency={currency}
              onPress={() => setSheet({ row, initial: valuesOf(row.item) })}
            />
          ))}
          <ActionRow
            icon="add"
            label={`Add ${CATEGORIES[category].label.toLowerCase()}`}
            onPress={() => add(category)}
          />
        </RowGroup>
      ))}
      <RemovedByAmendment
        lines={form.selectedPackage.additionalItems}
        describe={(item) => ({ name: extraTitle(item), meta: CATEGORIES[item.category].label })}
      />

      {sheet && (
        <BookingExtraSheet
          {...sheet}
          {...{ rows, currency, party, defaultMarkup }}
          lastDay={tripDayCount(nights)}
          onSave={(values) => save(sheet.row, values)}
          onRemove={() => remove(sheet.row)}
          onClose={() => setSheet(null)}
        />
      )}
    </>
  );
}

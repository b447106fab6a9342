import { useState } from 'react';

import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { useTheme } from '@/core/theme/useTheme';
import { isGiven } from '@/core/values/isGiven';
import { humanise, identifierOf } from '@/models/extras/AdditionalItem';
import { addOnName } from '@/models/extras/AddOnLibraryItem';
import { CATEGORIES, CATEGORY_ORDER } from '@/models/extras/addOnCategories';
import { toNum } from '@/models/line/toNum';
import { type ListedAddOn, recordAddOnUsage, useAddOnLibrary } from '@/quotation/data/addons/addOnLibrary';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { Icon } from '@/ui/icons/Icon';
import { PickerList } from '@/ui/picker/PickerList';
import { PickerRow } from '@/ui/picker/PickerRow';
import { PickerSkeleton } from '@/ui/picker/PickerSkeleton';
import { Sheet } from '@/ui/sheet/Sheet';

import { categoryLook } from './extraTexts';

export interface AddOnLibrarySheetProps {
  currency: string;
  /** The identifiers of the lines that the package has. */
  existing: ReadonlySet<string>;
  /** In the order of the library. */
  onAdd: (items: ListedAddOn[]) => void;
  onClose: () => void;
}

const EMPTY_LIBRARY = {
  icon: 'library-outline',
  title: 'Your library is empty',
  text: 'Save an item from a package to reuse it here. The library is also kept from Quotations → Master data on the web.',
} as const;

const wordsOf = (item: ListedAddOn) => [addOnName(item), item.description ?? '', ...(item.tags ?? [])].join(' ');

export function AddOnLibrarySheet({ currency, existing, onAdd, onClose }: AddOnLibrarySheetProps) {
  const read = useAddOnLibrary(true);
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState('all');
  const [pickedIds, setPickedIds] = useState<readonly string[]>([]);
  const items = read.data ?? [];
  const term = search.trim();
  const categories = CATEGORY_ORDER.filter((key) => items.some(({ category }) => category === key));
  const listed = items.filter(
    (item) =>
      (filter === 'all' || item.category === filter) && wordsOf(item).toLowerCase().includes(term.toLowerCase()),
  );
  const picked = items.filter(({ id }) => pickedIds.includes(id));
  const noMatch = term ? `Nothing matches “${term}”.` : 'Nothing in this category.';

  const toggle = (id: string) =>
    setPickedIds((ids) => (ids.includes(id) ? ids.filter((one) => one !== id) : [...ids, id]));
  const add = () => {
    onAdd(picked);
    recordAddOnUsage(picked.map(({ id }) => id));
    onClose();
  };
  const label = picked.length > 0 ? `Add ${plural(picked.length, 'item')}` : 'Add items';

  return (
    <Sheet
      visible
      dialog
      bare
      title="Add from library"
      primary={{ label, disabled: picked.length === 0, onPress: add }}
      onClose={onClose}
    >
      <PickerList
        search={{ value: search, onChangeText: setSearch, placeholder: 'Search names, notes and tags' }}
        above={
          categories.length > 1 && (
            <ChoiceChips
              accessibilityLabel="Category"
              options={[
                { value: 'all', label: 'All' },
                ...categories.map((value) => ({ value, label: CATEGORIES[value].label })),
              ]}
              value={filter}
              onChange={setFilter}
            />
          )
        }
        read={read}
        loading={<PickerSkeleton rows={4} label="Loading your library" />}
        failure={{ fallback: 'Could not load the add-on library.', retry: 'button' }}
        empty={listed.length === 0 && (items.length === 0 ? EMPTY_LIBRARY : noMatch)}
        data={listed}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <LibraryRow
            item={item}
            currency={currency}
            isPicked={pickedIds.includes(item.id)}
            isInPackage={existing.has(identifierOf(addOnName(item)))}
            onToggle={toggle}
          />
        )}
      />
    </Sheet>
  );
}

interface LibraryRowProps {
  item: ListedAddOn;
  currency: string;
  isPicked: boolean;
  isInPackage: boolean;
  onToggle: (id: string) => void;
}

function LibraryRow({ item, currency, isPicked, isInPackage, onToggle }: LibraryRowProps) {
  const { primaryStrong, onSurfaceVariant } = useTheme();
  const { label, icon } = categoryLook(item.category);
  const title = addOnName(item) || 'Unnamed item';
  const price = isGiven(item.sellingPrice)
    ? `${toNum(item.defaultQuantity) || 1} × ${formatMoney(toNum(item.sellingPrice), currency)}`
    : 'No selling price saved';
  const facts = joined([label, humanise(item.mealType || item.serviceType || item.permitType), price], ' · ');
  const box = isPicked ? 'checkbox' : 'square-outline';
  return (
    <PickerRow
      role="checkbox"
      icon={icon}
      title={title}
      titleLines={2}
      detail={isInPackage ? 'Already in this package' : facts}
      detailLines={2}
      a11yLabel={joined([title, facts, isInPackage && 'already in this package'])}
      selected={isPicked}
      disabled={isInPackage}
      trailing={
        <Icon
          name={isInPackage ? 'checkmark-done' : box}
          size={24}
          color={isPicked ? primaryStrong : onSurfaceVariant}
        />
      }
      onPress={() => onToggle(item.id)}
    />
  );
}

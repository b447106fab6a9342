/*
 * Shows the choice of an add-on's category in one of two forms, a single summary row or a radio
 * list. The caller owns the chosen category; the only state here is whether the list has been
 * opened again. A press on a `CategoryRow` goes through `pick`, which folds the list and reports a
 * real change, and the new `category` prop then fills the summary row.
 */
import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import {
  type AddOnCategory,
  CATEGORIES,
  CATEGORY_GLYPH,
  CATEGORY_MENU_LABEL,
  CATEGORY_ORDER,
} from '@/models/extras/addOnCategories';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowLeadingIcon } from '@/ui/rows/RowLeadingIcon';
import { ROW_FRAME } from '@/ui/rows/rowFrame';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { ValueRow } from '@/ui/rows/ValueRow';

import { problemLines } from './problemLines';

export interface CategoryGroupProps {
  /**
   * Undefined until one is chosen, and as long as it is, the list stays open.
   */
  category: AddOnCategory | undefined;
  /** Given, the category can't be changed, and this says what to do instead. */
  lockedHint?: string;
  /**
   * Listed as an error of the group in both forms, so folding the list doesn't hide it.
   */
  problem: string | undefined;
  /** Not called for the category that is chosen already. */
  onChange: (category: AddOnCategory) => void;
}

/** The five categories to choose from, folded into one row once one is chosen. */
export function CategoryGroup({ category, lockedHint, problem, onChange }: CategoryGroupProps) {
  // Matters only once a category is set, since without one the list is shown whatever this holds.
  const [isOpen, setOpen] = useState(false);
  const isFolded = category !== undefined && !isOpen;
  const pick = (picked: AddOnCategory) => {
    setOpen(false);
    // Picking the chosen category again only folds the list. A caller that answers with
    // `categoryChange` would otherwise blank the item's meal, service or permit type for nothing.
    if (picked !== category) onChange(picked);
  };
  return (
    <RowGroup title={isFolded ? undefined : 'Category'} errors={problemLines(problem)} footer={lockedHint}>
      {isFolded ? (
        <ValueRow
          icon={CATEGORY_GLYPH[category]}
          label="Category"
          value={CATEGORY_MENU_LABEL[category]}
          valueLines={2}
          supporting={CATEGORIES[category].description}
          {...(lockedHint
            ? { trailing: <RowLeadingIcon icon="lock-outline" /> }
            : {
                trailing: <Text className="type-label-lg text-primary-strong">Change</Text>,
                accessibilityLabel: `Category, ${CATEGORY_MENU_LABEL[category]}. Change`,
                // Opening changes nothing for the caller: the present category stays checked until
                // another is picked.
                onPress: () => setOpen(true),
              })}
        />
      ) : (
        <View role="radiogroup" aria-label="Category" className="gap-0.5">
          {CATEGORY_ORDER.map((key) => (
            <CategoryRow key={key} category={key} chosen={key === category} onPress={() => pick(key)} />
          ))}
        </View>
      )}
    </RowGroup>
  );
}

/**
 * Name and description are joined into one spoken label, so a screen reader gets both with the
 * radio's state. The chosen row has its own colours and a check mark, and no pressed colour.
 */
function CategoryRow({ category, chosen, onPress }: { category: AddOnCategory; chosen: boolean; onPress: () => void }) {
  const { onPrimaryContainer, onSurfaceVariant } = useTheme();
  // Called for the chosen row too, though its class leaves the value out, because hooks must run
  // in the same order on every render.
  const surface = useRowSurface();
  const label = CATEGORY_MENU_LABEL[category];
  const { description } = CATEGORIES[category];
  return (
    <Pressable
      role="radio"
      aria-label={`${label}. ${description}`}
      aria-checked={chosen}
      className={`${ROW_FRAME} min-h-16 py-3 ${chosen ? 'bg-primary-container' : `${surface} active:bg-surface-container-high`}`}
      onPress={onPress}
    >
      <MaterialIcon name={CATEGORY_GLYPH[category]} color={chosen ? onPrimaryContainer : onSurfaceVariant} />
      <View className="flex-1">
        <Text className={`type-body-lg ${chosen ? 'text-on-primary-container' : 'text-on-surface'}`}>{label}</Text>
        <Text className={`type-body-sm ${chosen ? 'text-on-primary-container' : 'text-on-surface-variant'}`}>
          {description}
        </Text>
      </View>
      {chosen && <MaterialIcon name="check" color={onPrimaryContainer} />}
    </Pressable>
  );
}

/*
 * Answers questions about edited lines by turning them into flat items with `toWebItem` and
 * applying the rules for items. Lines and items are therefore priced, checked and counted alike,
 * and a changed item rule takes effect here too.
 */
import { type CategoryCounts, countByCategory, getItemIdentifier, itemTypeLabel } from './AdditionalItem';
import { itemToValues } from './AdditionalItemValues';
import { type AddOnPayload, itemToAddOnPayload } from './AddOnLibraryItem';
import { CATEGORY_ORDER } from './addOnCategories';
import { type ExtraLine, toWebItem } from './ExtraLine';
import { type ItemMoney, type ItemTotals, itemMoney, itemTotals } from './itemMoney';
import { itemProblem } from './itemProblem';

/** What to mend first in the line, or null. `lines` are all of the package, this one among them. */
export function extraProblem(line: ExtraLine, lines: readonly ExtraLine[]): string | null {
  // This has to come before the conversion, which would work out a category from the other fields
  // and hide that none was chosen.
  if (!line.category) return 'Choose a category first';
  // `toWebItem` uses the key as `itemId`, so passing it keeps the line from clashing with its own
  // name.
  return itemProblem(itemToValues(toWebItem(line)), lines.map(toWebItem), line.key);
}

export function extraMoney(line: ExtraLine): ItemMoney {
  // An empty selling price counts as the cost here, though `extraProblem` still asks for one.
  return itemMoney(toWebItem(line));
}

export function extrasTotals(lines: readonly ExtraLine[]): ItemTotals {
  return itemTotals(lines.map(toWebItem));
}

export function extrasCounts(lines: readonly ExtraLine[]): CategoryCounts<(typeof CATEGORY_ORDER)[number]> {
  return countByCategory(lines.map(toWebItem), CATEGORY_ORDER);
}

export function extraTypeLabel(line: ExtraLine): string {
  return itemTypeLabel(toWebItem(line));
}

export function extraTitle(line: ExtraLine): string {
  return line.name.trim();
}

/** Tells which add-ons of the library are in the package already. */
export function extraIdentifiers(lines: readonly ExtraLine[]): Set<string> {
  return new Set(lines.map((line) => getItemIdentifier(toWebItem(line))));
}

export function extraToAddOnPayload(line: ExtraLine): AddOnPayload {
  return itemToAddOnPayload(toWebItem(line));
}

/*
 * Writes the add-on lines of a package into one list per category. Ids are settled for all lines
 * together, then each line is converted in turn, so the order within a list is that of the lines.
 * What a stored add-on holds beyond the line's own fields is carried along.
 */
import { roundTo } from '@/core/money/moneyRounding';
import type { AdditionalItem } from '@/models/extras/AdditionalItem';
import type { AddOnCategory } from '@/models/extras/addOnCategories';
import type { ExtraLine } from '@/models/extras/ExtraLine';
import { distinctIds } from '@/models/line/distinctIds';
import { money } from '@/models/line/money';
import type { PackageOption } from '../document/PackageOption';
import { ownMarkup } from '../pricing/addOnPrices';

type AddOns = PackageOption['additionalItems'];

/** What an add-on is charged by when it isn't charged by the person. */
const GROUP_UNIT: Partial<Record<string, string>> = {
  sightseeing: 'per_booking',
  meals: 'per_group',
  services: 'per_booking',
  permits: 'per_booking',
  miscellaneous: 'per_booking',
} satisfies Record<AddOnCategory, string>;

const idOf = ({ stored }: ExtraLine) => stored?.itemId as AdditionalItem['itemId'];

function addOnOf(line: ExtraLine, itemId: AdditionalItem['itemId']): AddOns[AddOnCategory][number] {
  // A cost that can't be read counts as 0. With a cost of 120.5 and no selling price both are
  // written as 120.5, but a selling price of 0 is kept, since `??` passes over null and undefined
  // only.
  const cost = money(line.cost) ?? 0;
  const text = (price: number) => String(roundTo(price, 2));
  return {
    ...line.stored,
    itemId,
    addOnId: line.addOnId || undefined,
    unitType: line.perPerson ? 'per_person' : GROUP_UNIT[line.category],
    quantity: Math.max(1, line.quantity),
    costPrice: text(cost),
    // Without a selling price an add-on sells at cost.
    sellingPrice: text(money(line.sell) ?? cost),
  };
}

/** What the web has put on the add-on; the phone only keeps it. */
export const markupOfExtra = ({ stored }: ExtraLine): number => ownMarkup({ ...stored });

/** The add-ons of a package in the lists that an option stores. */
export function extrasDocument(extras: readonly ExtraLine[]): AddOns {
  const lists: AddOns = { sightseeing: [], meals: [], services: [], permits: [], miscellaneous: [] };
  // Ids are matched back by position, so this list must stay parallel to `extras`. It is made
  // before the split, which lets it cover the categories together.
  const ids = distinctIds(extras.map(idOf));
  for (const [index, line] of extras.entries()) {
    const item = addOnOf(line, ids[index]);
    // An emptied note becomes undefined and so overrides the stored description, which would
    // otherwise come back through the spread.
    const named = { ...item, name: line.name.trim(), description: line.note.trim() || undefined };
    // Day 0 is written as no day. Permits and miscellaneous items don't take this value and keep
    // what their stored copy has.
    const dayNumber = line.dayNumber || undefined;
    switch (line.category) {
      case 'sightseeing':
        lists.sightseeing.push({ ...named, category: line.sightseeingType || 'other', dayNumber });
        break;
      case 'meals':
        lists.meals.push({ ...named, mealType: line.mealType || 'dinner', dayNumber });
        break;
      case 'services':
        lists.services.push({
          ...named,
          serviceType: line.serviceType || 'other',
          duration: line.duration.trim() || undefined,
          dayNumber,
        });
        break;
      case 'permits':
        lists.permits.push({ ...named, permitType: line.permitType || 'other' });
        break;
      default:
        // Here the line's name is the `description`, so this starts from `item` and not from
        // `named`.
        lists.miscellaneous.push({ ...item, description: line.name.trim() });
    }
  }
  return lists;
}

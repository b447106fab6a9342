import { Text } from 'react-native';

import { splitLines } from '@/records/bookings/lineStateChips';
import { ValueRow } from '@/ui/rows/ValueRow';

import { dotted } from '../lines/dotted';
import { JumpRow } from '../lines/JumpRow';
import { type EmptyTexts, type Jump, LineSections } from '../lines/LineSections';
import { type MoneyText, moneyIn } from '../lines/lineMoney';
import { SellingRow } from '../lines/SellingRow';
import type { ViewedAddOns } from '../lines/ViewedPackage';
import {
  type AdditionalItemGroup,
  addOnEarnings,
  describeAddOns,
  describeCategory,
  groupItems,
  itemDay,
  itemName,
} from './additionalTexts';
import { CategoryGroup } from './CategoryGroup';

export interface AdditionalViewProps {
  items: ViewedAddOns;
  currency: string;
  /** The package's name, where there are others to tell it from. */
  includedIn?: string | null;
  empty: EmptyTexts;
  onJump: Jump;
}

export function AdditionalView({ items, currency, includedIn, empty, onJump }: AdditionalViewProps) {
  const money = moneyIn(currency);
  const groups = groupItems(items).map((group) => ({ ...group, ...splitLines(group.items) }));
  const live = groups.flatMap((group) => (group.active.length > 0 ? [{ ...group, items: group.active }] : []));
  return (
    <LineSections
      title="Additional items"
      empty={{ icon: 'travel-explore', label: 'Sightseeing, meals, services and permits', ...empty }}
      summary={
        <>
          <ValueRow
            icon="category"
            label={includedIn ? `Included in ${includedIn}` : 'Included'}
            value={describeAddOns(live)}
          />
          <SellingRow earnings={addOnEarnings(live.flatMap((group) => group.items))} money={money} />
        </>
      }
      footer="Internal — selling, cost and profit exclude taxes, and the customer sees only the selling price."
      lines={live}
      idOf={({ key }) => key}
      planTitle="What is included"
      planRow={(group, _, jump) => <CategoryPlanRow group={group} money={money} onPress={jump} />}
      section={(group) => <CategoryGroup group={group} money={money} />}
      retired={{
        lines: groups.flatMap(({ key, title, retired }) =>
          retired.map((item) => ({
            name: itemName(item, key),
            meta: dotted(title, itemDay(item)),
            cancelledAt: item.cancelledAt,
          })),
        ),
        footer: 'Kept for the record. Not counted in the totals.',
        nothingLeft: {
          icon: 'category',
          label: 'Included',
          placeholder: 'No live items on this booking',
          supporting: 'Every item on it was removed by an amendment.',
        },
      }}
      onJump={onJump}
    />
  );
}

type CategoryPlanRowProps = { group: AdditionalItemGroup; money: MoneyText; onPress: () => void };

function CategoryPlanRow({ group: { icon, title, items }, money, onPress }: CategoryPlanRowProps) {
  const overline = describeCategory(items);
  const amount = money(addOnEarnings(items).selling);
  return (
    <JumpRow
      mark={icon}
      overline={overline}
      title={title}
      trailing={<Text className="type-title-sm text-on-surface tabular-nums">{amount}</Text>}
      spoken={`Go to ${title}`}
      hint={`${overline}, ${amount}`}
      onPress={onPress}
    />
  );
}

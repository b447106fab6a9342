/*
 * Draws the price part of a card: up to three package lines, a count of the rest and the
 * customer's price. PackageLines cuts the list and hands each package to PackageLine, which picks
 * the icon, the total and the profit signal from the package's fields. Nothing is calculated from
 * prices here, so the texts must arrive formatted.
 */
import { Text, View } from 'react-native';

import { plural } from '@/core/text/plural';
import { useTheme } from '@/core/theme/useTheme';
import { CardFact, CardSignal } from '@/ui/card/CardFacts';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { useTextLines } from '@/ui/rows/useTextLines';

import type { CardPackage } from './quotationCardTexts';

/**
 * With five packages the card draws three and counts two more; with three or fewer the count is
 * left out.
 */
const SHOWN = 3;

/**
 * Looked up by profit.kind and spread into CardSignal, so a new kind needs an entry here as well.
 */
const PROFIT_LOOKS = {
  profit: { tone: 'success', icon: { material: 'trending-up' } },
  loss: { tone: 'danger', icon: { material: 'trending-down' } },
  no_cost: { tone: 'neutral', icon: { material: 'info-outline' } },
} as const;

/** The first packages of a card, each with what it sells for and what it earns. */
export function PackageLines({ packages, customerPrice }: { packages: readonly CardPackage[]; customerPrice: string }) {
  return (
    <View className="gap-2">
      {packages.length === 0 && <NotPriced />}
      {packages.slice(0, SHOWN).map((pkg) => (
        <PackageLine key={pkg.key} pkg={pkg} />
      ))}
      {packages.length > SHOWN && (
        <Text className="type-body-sm text-caption">+ {plural(packages.length - SHOWN, 'more package')}</Text>
      )}
      <CardFact icon={{ material: 'currency-exchange' }} text={customerPrice} />
    </View>
  );
}

/**
 * Stands in for an empty list and also for a single package whose total is empty.
 */
const NotPriced = () => <Text className="type-body-md text-caption">Not priced yet</Text>;

/**
 * Chosen wins over recommended: a package that is both gets the "verified" icon, not the star.
 */
function PackageLine({ pkg: { name, total, profit, chosen, recommended } }: { pkg: CardPackage }) {
  const { success, primaryStrong } = useTheme();
  const line = useTextLines(1);
  return (
    <View className="gap-0.5">
      <View className="flex-row items-center gap-3">
        <View className="flex-1 flex-row items-center gap-1.5">
          {(chosen || recommended) && (
            <MaterialIcon name={chosen ? 'verified' : 'star'} size={16} color={chosen ? success : primaryStrong} />
          )}
          <Text numberOfLines={line} className="type-body-md shrink text-on-surface">
            {name}
          </Text>
          {chosen && <Text className="type-label-md text-success">Chosen</Text>}
        </View>
        {total ? (
          <Text className="type-title-sm font-semibold text-on-surface tabular-nums">{total}</Text>
        ) : (
          <NotPriced />
        )}
      </View>
      {profit && (
        <View className="items-end">
          <CardSignal small text={profit.text} {...PROFIT_LOOKS[profit.kind]} />
        </View>
      )}
    </View>
  );
}

/*
 * Shows the total large, with a line on taxes and the price per adult below it and a badge for any
 * discount. The whole panel is one element for a screen reader, so the same texts are built first
 * and then used twice, on screen and in the spoken label.
 */
import { Text, View } from 'react-native';

import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { RowPanel } from '@/ui/rows/RowPanel';

import { dotted } from '../lines/dotted';
import type { MoneyText } from '../lines/lineMoney';
import type { PricingFigures } from './PricingFigures';

interface PriceHeroProps {
  label: string;
  figures: PricingFigures;
  money: MoneyText;
  /** The total as the customer was told it, where that is in another currency. */
  customerPrice?: string;
}

/** What the customer pays. */
export function PriceHero({ label, figures, money, customerPrice }: PriceHeroProps) {
  const { onSuccessContainer } = useTheme();
  const { isPriced, totalAmount, tax, perPerson, discount } = figures;
  // A dash stands for a missing price, since a formatted zero would read as free of charge.
  const total = isPriced ? money(totalAmount) : '—';
  // Taxes are named only if they are both shown and above zero.
  const taxes = tax.shown && tax.total > 0 ? `Includes ${money(tax.total)} taxes` : 'No taxes added';
  // `perPerson` is null for a package without prices per person, and the part per adult then drops
  // out.
  const supporting = isPriced ? dotted(taxes, perPerson && `${money(perPerson.adult)} per adult`) : 'Not priced yet';
  // Stays empty without a discount, so the spoken label can join it unconditionally; the badge
  // itself is tested on `discount`.
  const offer = discount ? [`${money(discount.amount)} off`, discount.reason] : [];
  return (
    <RowPanel
      accessible
      aria-label={joined([`${label}, ${total}`, customerPrice, supporting, joined(offer)], '. ')}
      className="gap-1"
    >
      <Text className="type-body-md text-on-surface-variant">{label}</Text>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        className="type-headline-md font-semibold text-on-surface tabular-nums"
      >
        {total}
      </Text>
      {!!customerPrice && <Text className="type-body-md text-on-surface tabular-nums">{customerPrice}</Text>}
      <Text className="type-body-md text-on-surface-variant">{supporting}</Text>
      {discount && (
        <View className="mt-1 max-w-full flex-row items-center gap-1.5 self-start rounded-full bg-success-container px-3 py-1">
          <MaterialIcon name="sell" size={14} color={onSuccessContainer} />
          <Text className="type-label-md shrink text-on-success-container">{dotted(...offer)}</Text>
        </View>
      )}
    </RowPanel>
  );
}

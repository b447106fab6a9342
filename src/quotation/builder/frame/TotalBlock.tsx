import { Pressable, Text } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';

export interface TotalBlockProps {
  /** Null while the package has no lines. */
  total: number | null;
  currency: string;
  /** Only where there are several packages. */
  packageName?: string;
  onPress: () => void;
}

/** The price of the package that is open, and the way to how it is made up. */
export function TotalBlock({ total, currency, packageName, onPress }: TotalBlockProps) {
  const amount = total === null ? null : formatMoney(total, currency);
  const caption = packageName
    ? `${packageName} · ${amount ? 'total' : 'no price yet'}`
    : amount
      ? 'Total'
      : 'No price yet';
  return (
    <Pressable
      role="button"
      aria-label={
        amount ? `${packageName ? `${packageName} total` : 'Total'} ${amount}. Open Pricing.` : 'No price yet'
      }
      disabled={!amount}
      className="-ml-2 min-h-12 justify-center rounded-xl px-2 active:bg-on-surface/10"
      onPress={onPress}
    >
      <Text numberOfLines={1} ellipsizeMode="middle" className="type-body-sm text-caption">
        {caption}
      </Text>
      <Text numberOfLines={1} adjustsFontSizeToFit className="type-title-lg font-bold text-on-surface">
        {amount ?? '—'}
      </Text>
    </Pressable>
  );
}

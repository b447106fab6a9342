import { Pressable, Text } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { BAR_TEXT_SCALE } from '@/ui/rows/barTextScale';
import { useLargeText } from '@/ui/rows/useLargeText';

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
  // In large letters the block has the foot's whole width, and one line keeps the foot low.
  const layout = useLargeText() ? 'flex-row items-center justify-between gap-3' : 'justify-center';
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
      className={`-mx-2 min-h-12 rounded-xl px-2 active:bg-on-surface/10 ${layout}`}
      onPress={onPress}
    >
      <Text
        numberOfLines={1}
        ellipsizeMode="middle"
        maxFontSizeMultiplier={BAR_TEXT_SCALE}
        className="type-body-sm shrink text-caption"
      >
        {caption}
      </Text>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        maxFontSizeMultiplier={BAR_TEXT_SCALE}
        className="type-title-lg max-w-full shrink-0 font-bold text-on-surface"
      >
        {amount ?? '—'}
      </Text>
    </Pressable>
  );
}

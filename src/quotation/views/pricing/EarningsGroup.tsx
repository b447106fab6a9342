/*
 * Shows the team what a package earns: its price before tax, its cost, the deductions that apply
 * and the resulting profit or loss with a bar of shares. All amounts are read from `figures`, and
 * only the tax share of the bar is worked out here. The profit panel appears for a priced package
 * alone, and the bar within it needs a selling price above zero. A loss changes the wording, the
 * icon, the colours and the bar together, all driven by `isLoss`.
 */
import { Text, View } from 'react-native';

import { plural } from '@/core/text/plural';
import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { BarLegend } from '@/ui/meter/BarLegend';
import { SegmentedBar } from '@/ui/meter/SegmentedBar';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowPanel } from '@/ui/rows/RowPanel';
import { TONE_TEXT } from '@/ui/rows/rowTone';
import { ValueRow } from '@/ui/rows/ValueRow';

import { dotted } from '../lines/dotted';
import { type MoneyText, marginText } from '../lines/lineMoney';
import type { PricingFigures } from './PricingFigures';

type Props = { figures: PricingFigures; money: MoneyText };

/** `incomplete` is said in the title, so that nothing jumps when the amendments arrive. */
export function EarningsGroup({ figures, money, incomplete }: Props & { incomplete?: boolean }) {
  const { isPriced, netSelling, discount, totalCost, commission, taxInPrice, components, amendments } = figures;
  // The price shown is already net of the discount, so the note names the amount taken off. It is
  // used only when the package is priced.
  const basis = discount ? dotted(`Net of ${money(discount.amount)} discount`, 'before tax') : 'Before tax';
  return (
    <RowGroup
      title={incomplete ? 'Earnings · loading amendments…' : 'Earnings'}
      footer="Internal — only your team sees this. The customer is quoted the total above."
    >
      <ValueRow
        icon="sell"
        label="Sells for"
        value={isPriced ? money(netSelling) : '—'}
        supporting={isPriced ? basis : 'Not priced yet'}
      />
      <ValueRow
        icon="shopping-cart"
        label="Costs us"
        value={money(totalCost)}
        supporting={`${plural(components.length, 'component')}${amendments ? ', amendments included' : ''}`}
      />
      {commission > 0 && (
        <ValueRow
          icon="handshake"
          label="Partner commission"
          value={money(commission)}
          supporting="Kept by the trade partner"
        />
      )}
      {taxInPrice > 0 && (
        <ValueRow
          icon="account-balance"
          label="Tax on the margin"
          value={money(taxInPrice)}
          supporting="Inside the price, owed by us"
        />
      )}
      {isPriced && <ProfitRow figures={figures} money={money} />}
    </RowGroup>
  );
}

function ProfitRow({ figures, money }: Props) {
  const { error, success } = useTheme();
  // `isLoss` carries the sign in words, so the amount is printed as an absolute value: a
  // `netProfit` of -250 reads as a loss of 250. A margin of exactly 0 is neither green nor red but
  // muted.
  const { isLoss, netProfit, netMargin, netSelling, totalCost } = figures;
  // Worked out on each render but shown only for a loss. With a price of 1000, a cost of 1100
  // gives the first text and a cost of 950 the second.
  const lossText = totalCost > netSelling ? 'Cost exceeds the price' : 'The commission exceeds the margin';
  // The shares are per cent of `netSelling`, so the bar is left out when that is zero or less.
  return (
    <RowPanel className="flex-row gap-4">
      <View className="pt-4">
        <MaterialIcon name={isLoss ? 'trending-down' : 'trending-up'} color={isLoss ? error : success} />
      </View>
      <View className="flex-1 gap-3">
        <View accessible>
          <Text className="type-body-sm text-on-surface-variant">{isLoss ? 'Loss' : 'Gross profit'}</Text>
          <Text className={`type-title-lg tabular-nums ${isLoss ? 'text-error' : 'text-on-surface'}`}>
            {money(Math.abs(netProfit))}
          </Text>
          <Text className={`type-body-sm ${TONE_TEXT[isLoss ? 'error' : netMargin > 0 ? 'success' : 'muted']}`}>
            {isLoss ? lossText : marginText(netMargin)}
          </Text>
        </View>
        {netSelling > 0 && <Shares {...figures} lossText={lossText} />}
      </View>
    </RowPanel>
  );
}

/** How the selling price divides into cost and profit. */
function Shares({ isLoss, lossText, costShare, profitShare, taxInPrice }: PricingFigures & { lossText: string }) {
  // At a loss the cost share runs above 100 and can't be drawn as part of a whole, so one red
  // segment fills the bar and the reason is its spoken label.
  if (isLoss) {
    return (
      <View accessible role="img" aria-label={lossText}>
        <SegmentedBar size="md" segments={[{ key: 'loss', n: 1, className: 'bg-error' }]} />
      </View>
    );
  }
  // Tax takes what the other two leave: shares of 80 and 15 give it 5. The order here is the order
  // of both the bar and the legend, and `key` is also the legend's visible text, so renaming one
  // changes the screen.
  const shares = [
    { key: 'Cost of sale', n: costShare, className: 'bg-primary' },
    ...(taxInPrice > 0 ? [{ key: 'Tax', n: 100 - costShare - profitShare, className: 'bg-warning' }] : []),
    { key: 'Margin', n: profitShare, className: 'bg-success' },
  ];
  // Rounding is for the spoken and written percentages only; the bar is given the exact shares.
  const spoken = `Cost is ${Math.round(costShare)}% of the selling price; profit is ${Math.round(profitShare)}%`;
  return (
    <View accessible role="img" aria-label={spoken} className="gap-2">
      <SegmentedBar size="md" segments={shares} />
      <BarLegend
        items={shares.map((share) => ({
          ...share,
          label: (
            <Text>
              {share.key} <Text className="text-on-surface tabular-nums">{Math.round(share.n)}%</Text>
            </Text>
          ),
        }))}
      />
    </View>
  );
}

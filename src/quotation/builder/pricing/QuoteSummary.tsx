/*
 * Shows the outcome of the pricing: the receipt, the package total, the total in the customer's
 * currency, the travellers' lines and the agency's profit. The amounts are taken from the priced
 * result; the conversion into the customer's currency is the one sum done here. NothingToPrice
 * takes the summary's place while the package has no lines, and sends the user to tabs where some
 * can be added.
 */
import { Text, View } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { round2 } from '@/core/money/moneyRounding';
import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import { customerCurrencyOf } from '@/quotation/draft/draftTexts';
import { num } from '@/quotation/draft/num';
import type { PricedDraftPackage } from '@/quotation/draft/pricePackage';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { isLoss, type PriceTexts } from '@/quotation/editors/pricing/priceTexts';
import { Receipt } from '@/quotation/editors/pricing/Receipt';
import { BillLine } from '@/ui/bill/BillLine';
import { Button } from '@/ui/buttons/Button';
import { Icon } from '@/ui/icons/Icon';

import { quoteReceipt, travellerLines } from './quoteReceipt';

export interface QuoteSummaryProps extends Pick<QuotationDraft, 'pax' | 'currency'> {
  priced: PricedDraftPackage;
  partner: string;
  texts: PriceTexts;
}

/** How the package comes to its total, what each traveller pays of it, and what the agency keeps. */
export function QuoteSummary({ priced, pax, currency, partner, texts }: QuoteSummaryProps) {
  const { result } = priced;
  const base = texts.currency;
  // Formatted once for both the visible total and its spoken label, so the two cannot differ.
  const total = texts.money(result.totalAmount);
  // Compared below with the base currency in capitals, so that a difference in case alone does not
  // bring up a second total.
  const customerCurrency = customerCurrencyOf({ currency }, base);
  // Tells how much base currency one unit of the customer's currency is worth, so the total is
  // divided by it: at a rate of 80, a total of 1,00,000 becomes 1,250. The line is left out unless
  // the rate is above zero, which also rules out a division by zero.
  const rate = num(currency.rate);
  // May be empty, and then no second receipt is drawn.
  const travellers = travellerLines(result, pax, partner, texts);
  return (
    <>
      <Receipt withIcons lines={quoteReceipt(priced, texts)} />
      <View
        accessible
        aria-label={`Package total, ${total}`}
        className="flex-row flex-wrap items-center justify-between gap-x-3 rounded-xl bg-primary-container px-4 py-3"
      >
        <Text className="type-title-sm text-on-primary-container">{`Package total (${base})`}</Text>
        <Text className="type-headline-sm font-bold text-on-primary-container tabular-nums">{total}</Text>
      </View>
      {customerCurrency !== base.toUpperCase() && rate > 0 && (
        <BillLine
          kind="subtotal"
          label={`Customer total (${customerCurrency})`}
          note={`1 ${customerCurrency} = ${rate} ${base}`}
          amount={formatMoney(round2(result.totalAmount / rate), customerCurrency)}
        />
      )}
      {travellers.length > 0 && <Receipt lines={travellers} />}
      <ProfitBand profit={result.profit} share={`${result.profitMarginPct.toFixed(1)}%`} texts={texts} />
    </>
  );
}

/**
 * The profit keeps its sign on the way in, since the sign decides the title, icon and colours. The
 * share is text already fixed to one decimal.
 */
function ProfitBand({ profit, share, texts }: { profit: number; share: string; texts: PriceTexts }) {
  const { onErrorContainer, onSuccessContainer } = useTheme();
  const loses = isLoss(profit);
  const title = loses ? 'Estimated loss' : 'Estimated profit';
  const ink = loses ? 'text-on-error-container' : 'text-on-success-container';
  // Read out as a single phrase. The spoken amount has no minus, because the title already says
  // loss or profit; the visible amount carries its sign.
  return (
    <View
      accessible
      aria-label={`${title}, ${texts.money(Math.abs(profit))}, ${share}. Not shown to the customer.`}
      className={`flex-row flex-wrap items-center gap-x-2 rounded-xl p-3 ${loses ? 'bg-error-container' : 'bg-success-container'}`}
    >
      <Icon
        name={loses ? 'trending-down' : 'trending-up'}
        size={20}
        color={loses ? onErrorContainer : onSuccessContainer}
      />
      <View className="min-w-[40%] flex-1">
        <Text className={`type-title-sm ${ink}`}>{title}</Text>
        <Text className={`type-body-sm ${ink}`}>Only your team sees this</Text>
      </View>
      <Text className={`type-title-sm ml-auto font-semibold tabular-nums ${ink}`}>
        {typeset(`${texts.signed(profit)} (${share})`)}
      </Text>
    </View>
  );
}

/**
 * Each tab name serves as the button's label and as the argument of onOpenTab, so it has to match
 * the name the builder uses for that tab.
 */
export const NothingToPrice = ({ onOpenTab }: { onOpenTab: (tab: string) => void }) => (
  <View className="gap-4 py-2">
    <Text className="type-body-md text-center text-caption">
      Add a hotel, transport, a flight or an add-on and the price is worked out here, line by line.
    </Text>
    <View className="flex-row flex-wrap gap-2">
      {['Accommodations', 'Transportation'].map((tab) => (
        <Button key={tab} variant="outlined" className="grow" label={tab} onPress={() => onOpenTab(tab)} />
      ))}
    </View>
  </View>
);

/*
 * Explains what the currency of a rate card means for the quotation or booking. The conversion
 * status decides: nothing for the same currency, a line with the factor where it converts, and
 * otherwise an error notice. That notice ends in one of three ways: add the room by hand, change
 * the purchase currency elsewhere, or enter a purchase rate here.
 */
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import type { CostFx } from '@/models/stays/rates/resolveRateFx';
import type { CatalogueSelection } from '@/models/stays/rooms/catalogueSelection';
import { Notice } from '@/ui/editor/Notice';
import { buysInAnother, PurchaseRateField } from './PurchaseRateField';

export interface ContractCurrencyProps {
  selection: Pick<CatalogueSelection, 'rateFx' | 'rateCurrency'>;
  baseCurrency: string;
  costFx: CostFx;
  subject: 'quotation' | 'booking';
  /** The way to add a room by hand instead. */
  byHand: ReactNode;
  /** Left out where the record has no purchase currency. */
  onSetPurchaseRate?: (currency: string, rate: string) => void;
}

/** How a rate card in another currency is converted, or why it can't be. */
export function ContractCurrency(props: ContractCurrencyProps) {
  const { selection, baseCurrency, costFx, subject, byHand, onSetPurchaseRate } = props;
  const { errorContainer } = useTheme();
  const { status, factor } = selection.rateFx;
  const currency = selection.rateCurrency ?? '';
  // From here on the currencies differ, and past the next check no conversion is possible.
  if (status === 'same') return null;
  if (status === 'convertible')
    return (
      <Text className="type-body-md text-on-surface-variant">
        {`Contracted in ${currency}, converted at ${factor} ${baseCurrency}.`}
      </Text>
    );

  // Shared by the three notices below, which differ in their detail and in what they offer.
  const notice = {
    tone: 'error',
    icon: 'swap-horizontal',
    title: `This property contracts in ${currency}, which this ${subject} cannot convert`,
  } as const;
  const asStated = `The rates below are in ${currency}, as the contract states them.`;
  // Comes before the check on the purchase currency, since a record that can't take a rate has
  // only the way by hand.
  if (!onSetPurchaseRate)
    return (
      <Notice {...notice} detail={`${asStated} Add the room by hand at its ${baseCurrency} rate instead.`}>
        {byHand}
      </Notice>
    );
  // With base INR and purchases in USD, a EUR card stops here. A USD card goes on to the field
  // below, because its currency is the right one and only the rate may be lacking.
  if (buysInAnother(costFx.costCurrency, baseCurrency, currency))
    return (
      <Notice
        {...notice}
        detail={`This quotation already buys in ${costFx.costCurrency}. Change the purchase currency on the web to add this room.`}
      />
    );
  return (
    <Notice {...notice} detail={`${asStated} Give the rate you buy ${currency} at and this quotation buys in it.`}>
      <PurchaseRateField
        currency={currency}
        base={baseCurrency}
        action={`Buy in ${currency}`}
        notchColor={errorContainer}
        onBuy={(rate) => onSetPurchaseRate(currency, rate)}
      />
    </Notice>
  );
}

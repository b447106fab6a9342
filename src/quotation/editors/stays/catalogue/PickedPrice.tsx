/*
 * Shows what the picked room comes to for its rooms and nights, with the markup and its source.
 * The figures come ready from the selection; this code only chooses how to write them. While the
 * rate card can't be converted, amounts stay in the contract's currency and no cost is set beside
 * the price. The nightly rates follow when there is more than one.
 */
import { Text, View } from 'react-native';
import { formatMoney } from '@/core/money/formatMoney';
import { moneyLocale } from '@/core/money/moneyLocale';
import { plural } from '@/core/text/plural';
import { type CatalogueSelection, MARKUP_SOURCE_WORD } from '@/models/stays/rooms/catalogueSelection';
import { BillLine } from '@/ui/bill/BillLine';
import { MoneyRow } from '@/ui/editor/MoneyRow';
import { SheetField } from '@/ui/sheet/SheetField';
import { NightlyRates } from '../rooms/NightlyRates';

export interface PickedPriceProps {
  selection: CatalogueSelection;
  roomCount: number;
  nights: readonly number[];
  isPerPerson: boolean;
  baseCurrency: string;
}

/** An amount of the rate card: in the base currency, or as the contract states it while nothing converts it. */
export function rateText({ rateFx, rateCurrency }: CatalogueSelection, baseCurrency: string, amount: number): string {
  // A blocked amount gets its currency code and is rounded to whole units: 1234.6 in USD is
  // written as USD 1,235 where the locale groups by commas. In the other states the amount is
  // taken to be in the base currency.
  return rateFx.status === 'blocked'
    ? `${rateCurrency} ${Math.round(amount).toLocaleString(moneyLocale(rateCurrency))}`
    : formatMoney(amount, baseCurrency);
}

/** What the picked room comes to, and where its markup is from. */
export function PickedPrice({ selection, roomCount, nights, isPerPerson, baseCurrency }: PickedPriceProps) {
  const { calc, nightly, effectiveMarkup, rateCurrency, rateFx } = selection;
  const { flatPerNight, percentage, source } = effectiveMarkup;
  // Binds the selection and the base currency, so the average and the nightly rates below are
  // written alike.
  const write = (amount: number) => rateText(selection, baseCurrency, amount);
  // Spread into either form of the total, so label and note stay the same whether or not the
  // amount is converted.
  const total = {
    label: `${plural(roomCount, 'room')} × ${plural(nights.length, 'night')}`,
    note: `${write(nightly)} a night on average${calc.hasSeasonalPricing ? ', seasons applied' : ''}`,
  };
  // A flat amount above zero takes precedence over the percentage. It is written in the base
  // currency even when the card is in another, which is why the doubt below may be added.
  const markup =
    flatPerNight > 0 ? `+${formatMoney(flatPerNight, baseCurrency)} a room-night` : `${percentage}% markup`;

  // Nothing says whether the hotel's page meant its own currency or the quotation's.
  const doubt =
    flatPerNight > 0 && rateFx.status !== 'same' ? ` Check it: this hotel contracts in ${rateCurrency}.` : '';

  return (
    <SheetField
      label="Price"
      hint={isPerPerson ? 'For one person in each room. Once it is added, the price follows the party.' : undefined}
    >
      <View className="gap-3 rounded-2xl bg-surface-container p-4">
        {rateFx.status === 'blocked' ? (
          <BillLine {...total} kind="subtotal" amount={write(calc.totalSelling)} />
        ) : (
          <MoneyRow {...total} strong sell={calc.totalSelling} cost={calc.totalCost} currency={baseCurrency} />
        )}
        <Text className="type-body-sm text-on-surface-variant">
          {`Sold at ${markup} from ${MARKUP_SOURCE_WORD[source]}. You can change the price once it is added.${doubt}`}
        </Text>
        {calc.perNightBreakdown.length > 1 && (
          <NightlyRates rates={calc.perNightBreakdown} nights={nights} write={write} />
        )}
      </View>
    </SheetField>
  );
}

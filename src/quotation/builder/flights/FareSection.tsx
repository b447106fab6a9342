/*
 * Edits the fare of one flight: cost and price per ticket, the number of tickets and whether the
 * customer may opt out. Each control reports just the fields it changes, and the totals are worked
 * out again from the flight that comes back in. The typed cost is the one value kept here, because
 * the cost may be entered in another currency than the quotation's.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { formatMoney } from '@/core/money/formatMoney';
import { plural } from '@/core/text/plural';
import type { FlightLine } from '@/models/flights/FlightLine';
import { flightMoney } from '@/models/flights/flightMoney';
import { costFxOf } from '@/models/stays/rates/costFxOf';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { MOST_TICKETS, partyMatch, shownPrice } from '@/quotation/editors/flights/flightEdits';
import { PricePair } from '@/quotation/editors/price/PricePair';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { MoneyRow } from '@/ui/editor/MoneyRow';
import { Stepper } from '@/ui/editor/Stepper';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { TONE_TEXT } from '@/ui/rows/rowTone';
import { SheetField } from '@/ui/sheet/SheetField';
import { costText, marginOrLoss, storedCost } from './flightFare';

export interface FareSectionProps {
  flight: FlightLine;
  onChange: (fields: Partial<FlightLine>) => void;
  draft: Pick<QuotationDraft, 'pax' | 'currency'>;
  currency: string;
  /**
   * In percent or not, this is handed on to the price fields unchanged; null means there is no
   * default.
   */
  defaultMarkup: number | null;
}

/** One cost and one price for each ticket. */
export function FareSection({ flight, onChange, draft, currency, defaultMarkup }: FareSectionProps) {
  const fx = costFxOf(draft, currency);
  // Filled once, on mounting, so the field keeps the text as typed and is not rewritten from the
  // stored cost at each key. A cost changed from elsewhere doesn't appear in the field until the
  // section mounts again.
  const [typedCost, setTypedCost] = useState(() => costText(flight.costPrice, fx));
  const { tickets, unitCost, unitSell, cost, sell } = flightMoney(flight);
  const match = partyMatch(draft.pax, tickets);
  const margin = marginOrLoss(sell, cost, currency);

  // With 3 tickets the heading reads "Fare · 3 ×" and the price of one; at a price of zero it is
  // just "Fare". Clearing the price stores '0' and so leads there too. A converted cost of zero is
  // passed as null, and the total appears as soon as either cost or price is above zero.
  return (
    <SheetField label={unitSell > 0 ? `Fare · ${tickets} × ${formatMoney(unitSell, currency)} per ticket` : 'Fare'}>
      <View className="gap-3 pt-1">
        <PricePair
          {...{ currency, defaultMarkup }}
          {...(fx.active && { costCurrency: fx.costCurrency, costInBase: unitCost || null })}
          sellRequired
          unit="per ticket"
          cost={typedCost}
          sell={shownPrice(flight.sellingPrice)}
          costHelper={
            fx.active && unitCost > 0
              ? `${formatMoney(unitCost, currency)} in your currency, at ${fx.rate} ${currency} per ${fx.costCurrency}.`
              : 'From the airline or consolidator.'
          }
          onCost={(text) => {
            // The text goes to the field as typed, while the flight gets the value that storedCost
            // makes of it with the exchange details. Both are needed: without the first the field
            // would stand still, without the second the totals would.
            setTypedCost(text);
            onChange({ costPrice: storedCost(text, fx) });
          }}
          onSell={(text) => onChange({ sellingPrice: text || '0' })}
        />
        <View>
          <Stepper
            label="Tickets"
            hint="Passengers at this fare"
            value={tickets}
            min={1}
            max={MOST_TICKETS}
            onChange={(quantity) => onChange({ quantity })}
          />
          {match && (
            <QuietButton material="group" label={match.label} onPress={() => onChange({ quantity: match.quantity })} />
          )}
        </View>
        {(cost > 0 || sell > 0) && (
          <View className="gap-2 rounded-xl bg-surface-container p-4">
            <MoneyRow strong label="Flight total" note={plural(tickets, 'ticket')} {...{ sell, cost, currency }} />
            {margin && <Text className={`type-body-md ${TONE_TEXT[margin.tone]}`}>{margin.text}</Text>}
          </View>
        )}
        <SwitchRow
          label="Optional add-on"
          hint="The customer can opt out of this flight"
          value={flight.isOptional}
          onChange={(isOptional) => onChange({ isOptional })}
        />
      </View>
    </SheetField>
  );
}

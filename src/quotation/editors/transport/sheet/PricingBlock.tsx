/*
 * Edits how a line is priced: the strategy, what it is counted per, the quantity and the amounts.
 * The strategy decides which inputs appear, a service, a distance with rates per km, a rate per
 * day, or flat prices. All but the flat one end in DerivedPrices, which shows what the inputs come
 * to. Edits go to the shared editor as functions of its current line, and the changes made through
 * `price` are settled before they are stored, so dependent values follow the input.
 */
import { Text, View } from 'react-native';

import { getStrategy } from '@/models/transport/getMode';
import { settle } from '@/models/transport/settle';
import { isSic, strategyOptions, type TransportDetails } from '@/models/transport/TransportLine';
import { basisOf, pricingNote, unitLabel } from '@/models/transport/transportTexts';
import { BASIS_OPTIONS } from '@/models/transport/transportVocabulary';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { Notice } from '@/ui/editor/Notice';
import { Stepper } from '@/ui/editor/Stepper';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { ChoiceField } from '@/ui/fields/ChoiceField';
import { FieldButton } from '@/ui/fields/FieldButton';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';

import { PricePair, type PricePairProps } from '../../price/PricePair';
import { DerivedPrices } from './DerivedPrices';
import { withDayRate } from './lineEdits';
import { distanceHelp, seasonHelp } from './sheetTexts';
import type { LineEditor } from './useLineEditor';
import { useTypedAmount } from './useTypedAmount';

export interface PricingBlockProps {
  editor: LineEditor;
  currency: string;
  /**
   * Reaches the price pairs through the `money` spread and is not used by the derived prices.
   */
  defaultMarkup: number | null;
  onChooseService: () => void;
}

/**
 * `money` gathers the currency and the default markup, so the three LinePrices below get both from
 * one spread.
 */
export function PricingBlock({ editor, onChooseService, ...money }: PricingBlockProps) {
  const { line, change, card, party, interim, pickStrategy, pickBasis } = editor;
  const { strategyType, quantity } = line;
  // Merges the new fields first and settles afterwards, so settle works from the new input. Taking
  // `now` from the updater rather than `line` from this render keeps an earlier edit that has not
  // been rendered yet.
  const price = (fields: Partial<TransportDetails>) => change((now) => settle({ ...now, ...fields }));
  const basis = basisOf(line);
  // False while there is no card as well as for a card without services. The service field then
  // has no press handler, so onChooseService is not called without something to choose.
  const hasServices = !!card?.services.length;
  // Set when the card names a currency in which the vehicle is priced. It brings up the notice and
  // changes the placeholder of a service field that has no services to offer.
  const foreign = card?.pricedIn;
  const noServices = foreign ? `Its services are priced in ${foreign}` : 'This vehicle has no services';

  // The distance keeps its digits only, so "1,250" becomes "1250" and a typed decimal point is
  // lost. Day rates go through withDayRate instead of `price`, because that edit needs to know
  // which of the two rates was typed. A per_group basis swaps the stepper for a text, so the
  // quantity can't be raised there; otherwise it runs from 1 to 999. The party button appears for
  // a basis that tracks the party, and only while the two differ: a quantity of 3 for a party of 5
  // offers 5.
  return (
    <SheetField label={`Pricing · ${pricingNote(line)}`}>
      <View className="gap-5">
        {!!foreign && (
          <Notice
            tone="warning"
            icon="swap-horizontal"
            title={`This vehicle is priced in ${foreign}`}
            detail={`Enter its price in ${money.currency}.`}
          />
        )}
        <ChoiceField label="Priced by" hint={getStrategy(strategyType).hint}>
          <ChoiceChips options={strategyOptions(line)} value={strategyType} onChange={pickStrategy} />
        </ChoiceField>
        {strategyType === 'serviceType' && !!line.vehicleId && (
          <FieldButton
            label="Service"
            value={line.serviceName}
            placeholder={hasServices ? 'Choose a service' : noServices}
            helper={seasonHelp(card)}
            helperTone="warning"
            onPress={hasServices ? onChooseService : undefined}
          />
        )}
        {strategyType === 'customRates' && (
          <>
            <TextField
              label="Distance (km)"
              keyboardType="number-pad"
              value={line.estimatedKm}
              helper={distanceHelp(line)}
              onChangeText={(text) => price({ estimatedKm: text.replace(/\D/g, '') })}
            />
            <LinePrices
              {...money}
              unit="per km"
              cost={line.costPricePerKm}
              sell={line.sellingPricePerKm}
              onCost={(costPricePerKm) => price({ costPricePerKm })}
              onSell={(sellingPricePerKm) => price({ sellingPricePerKm })}
            />
          </>
        )}
        {strategyType === 'dayRate' && (
          <LinePrices
            {...money}
            unit={`per ${basis.unit} per day`}
            cost={line.costRatePerDay}
            sell={line.sellingRatePerDay}
            onCost={(rate) => change((now) => withDayRate(now, 'costRatePerDay', rate))}
            onSell={(rate) => change((now) => withDayRate(now, 'sellingRatePerDay', rate))}
          />
        )}

        <View>
          <ChoiceField
            label="Counted per"
            hint={isSic(line) ? 'Per person — a seat-in-coach is sold by the seat.' : basis.hint}
          >
            {!isSic(line) && <ChoiceChips options={BASIS_OPTIONS} value={basis.key} onChange={pickBasis} />}
          </ChoiceField>
          {basis.key === 'per_group' ? (
            <Text className="type-body-md pt-3 text-on-surface-variant">
              Quantity fixed at 1 — a flat price is not multiplied.
            </Text>
          ) : (
            <Stepper
              label={basis.qtyLabel}
              value={quantity}
              min={1}
              max={999}
              onChange={(count) => price({ quantity: count })}
            />
          )}
          {basis.tracksParty && quantity !== party && (
            <QuietButton
              material="group"
              label={`Match the party (${party})`}
              onPress={() => price({ quantity: party })}
            />
          )}
        </View>

        {strategyType === 'flat' ? (
          <LinePrices
            {...money}
            unit={`per ${unitLabel(line)}`}
            cost={line.costPrice}
            sell={line.sellingPrice}
            onCost={(costPrice) => price({ costPrice })}
            onSell={(sellingPrice) => price({ sellingPrice })}
          />
        ) : (
          <DerivedPrices
            {...{ line, interim }}
            currency={money.currency}
            onSell={(sellingPrice) => price({ sellingPrice })}
          />
        )}
      </View>
    </SheetField>
  );
}

/** Without a selling price a transfer is sold for nothing, not at cost. */
function LinePrices(pair: PricePairProps) {
  // Cost and sell each have their own typed state, so typing in one leaves the text of the other
  // alone.
  const cost = useTypedAmount(pair.cost, pair.onCost);
  const sell = useTypedAmount(pair.sell, pair.onSell);
  // The props after the spread replace the raw amounts and handlers in `pair`. With the spread
  // last, the fields would bypass the typed values.
  return (
    <PricePair
      {...pair}
      sellRequired
      cost={cost.value}
      sell={sell.value}
      onCost={cost.onChangeText}
      onSell={sell.onChangeText}
    />
  );
}

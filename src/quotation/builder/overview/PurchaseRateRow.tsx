import { useState } from 'react';

import { snackbar } from '@/core/snackbar/snackbar';
import { costFxOf } from '@/models/stays/rates/costFxOf';
import { staleRoomOf } from '@/models/stays/rooms/staleRates';
import { packagesOf } from '@/quotation/draft/draftPackages';
import { cleanMoney, num } from '@/quotation/draft/num';
import type { DraftCurrency, QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { InputRow } from '@/ui/rows/InputRow';

import type { DraftWriter } from '../frame/draftWriter';

/** What was converted before keeps its price, so the user has to hear which lines those are. */
function keptPrices(draft: QuotationDraft, base: string, code: string): string {
  const packages = packagesOf(draft);
  const stays = packages.flatMap(({ hotels }) => hotels);
  const hasRooms = stays.some((stay) => staleRoomOf(stay, draft.startDate, costFxOf(draft, base)) === 'rate');
  // A transfer does not say which currency its vehicle is priced in.
  const hasVehicles = packages.some(({ transport }) => transport.some(({ vehicleId }) => vehicleId));
  const hasFares = packages.some(({ flights }) => flights.some(({ costPrice }) => num(costPrice) > 0));
  const kept = [
    hasRooms && [`Rooms priced in ${code}`, 'you refresh them under Accommodations'],
    hasVehicles && [`Vehicles priced in ${code}`, 'you pick them again'],
    hasFares && ['Flight costs', 'you enter them again'],
  ].filter((lines) => lines !== false);
  return kept
    .map(([lines, change], place) => `${lines} keep ${place === 0 ? 'the old rate' : 'it'} until ${change}.`)
    .join(' ');
}

export interface PurchaseRateRowProps {
  currency: DraftCurrency;
  base: string;
  writer: DraftWriter;
  error: string | undefined;
}

/** The rate at which the quotation buys in another currency. The currency itself is changed on the web. */
export function PurchaseRateRow({ currency, base, writer, error }: PurchaseRateRowProps) {
  const { costRate } = currency;
  const code = currency.costCurrency.toUpperCase();
  const [before, setBefore] = useState(costRate);

  const tellWhatStays = () => {
    const draft = writer.current();
    if (!draft || num(before) <= 0 || num(costRate) <= 0 || num(before) === num(costRate)) return;
    const kept = keptPrices(draft, base, code);
    if (kept) snackbar(kept);
  };

  return (
    <InputRow
      icon="shopping-cart"
      label={`You buy at: 1 ${code} in ${base}`}
      placeholder="Purchase rate"
      keyboardType="decimal-pad"
      value={costRate}
      error={error}
      supporting={`Hotels and vehicles priced in ${code} are converted at it.`}
      onFocus={() => setBefore(costRate)}
      onBlur={tellWhatStays}
      onChangeText={(text) =>
        writer.patch((draft) => ({
          currency: { ...draft.currency, costRate: cleanMoney(text, Number.POSITIVE_INFINITY) },
        }))
      }
    />
  );
}

import { RateRows } from '@/quotation/editors/trip/RateRows';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import { isSameCurrency } from './currencyChange';

export interface CurrencyGroupProps {
  currency: BookingForm['currency'];
  onChange: (changes: Partial<BookingForm['currency']>) => void;
  onPick: () => void;
}

const RATE_FIELDS = { rate: 'exchangeRate', source: 'exchangeRateSource', note: 'exchangeRateNote' } as const;

export function CurrencyGroup({ currency, onChange, onPick }: CurrencyGroupProps) {
  const base = currency.baseCurrency;
  const billed = currency.customerCurrency || base;
  const isConverting = !!base && !isSameCurrency(billed, base);
  return (
    <RowGroup title="Currency">
      <ValueRow
        icon="account-balance"
        label="Base currency"
        value={base}
        placeholder="Not set"
        supporting="Your agency’s, frozen when the booking was created."
      />
      <ValueRow
        icon="currency-exchange"
        label="Customer is billed in"
        value={billed}
        placeholder={`Same as base (${base || '—'})`}
        supporting={isConverting ? `Prices are billed in ${billed}.` : 'Your own currency — no conversion needed.'}
        onPress={onPick}
      />
      {isConverting && (
        <RateRows
          record="booking"
          base={base}
          customer={billed}
          rate={String(currency.exchangeRate ?? '')}
          locked={currency.exchangeRateLocked}
          lockedAt={currency.exchangeRateLockedAt}
          source={currency.exchangeRateSource ?? ''}
          note={currency.exchangeRateNote}
          onText={(field, text) => onChange({ [RATE_FIELDS[field]]: text })}
          onLock={(lockedAt) => onChange({ exchangeRateLocked: lockedAt !== null, exchangeRateLockedAt: lockedAt })}
        />
      )}
    </RowGroup>
  );
}

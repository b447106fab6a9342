import { dayKey, dayKeyToIso } from '@/core/dates/dayKey';
import { snackbar } from '@/core/snackbar/snackbar';
import { undoneLines } from '@/models/line/undoneLines';
import type { DraftCustomer } from '@/quotation/draft/QuotationDraft';
import { CustomerSheet } from '@/quotation/editors/customer/CustomerSheet';
import { CurrencySheet } from '@/quotation/editors/trip/CurrencySheet';
import { DatePicker } from '@/ui/date/DatePicker';

import type { BookingTabProps } from '../frame/BookingTabProps';
import { travellerName } from '../travellers/bookingTravellers';
import { TravellerSheet } from '../travellers/TravellerSheet';
import { CURRENCY_OPTIONS, currencyChange } from './currencyChange';

export type OverviewSheet =
  { kind: 'startDate' | 'endDate' | 'customer' | 'currency' } | { kind: 'traveller'; index: number | null };

interface OverviewSheetsProps extends Pick<BookingTabProps, 'form' | 'set' | 'latest' | 'onCustomerName'> {
  sheet: OverviewSheet;
  onClose: () => void;
}

/** Whichever sheet is open over the overview, and what it writes. */
export function OverviewSheets({ sheet, form, set, latest, onCustomerName, onClose }: OverviewSheetsProps) {
  const { tripDetails: trip, currency } = form;
  const start = dayKey(trip.startDate) || undefined;
  const end = dayKey(trip.endDate) || undefined;

  const setDay = (field: 'startDate' | 'endDate') => (day: string) => {
    // The same day again stays as it was stored, whatever the phone's zone.
    if (day !== dayKey(trip[field])) set(`tripDetails.${field}`, dayKeyToIso(day));
  };

  const setCustomer = ({ id, type, name, email = '', mobile = '' }: DraftCustomer) => {
    const { customerId, leadTraveller } = latest().metadata;
    // Documents go to the WhatsApp number first, and nobody sees it here: it must not stay the former customer's.
    const whatsapp = id === customerId ? leadTraveller.whatsapp : '';
    const contact = { ...leadTraveller, name, email, phone: mobile, whatsapp };
    set('metadata', { ...latest().metadata, customerId: id, customerType: type, leadTraveller: contact });
    onCustomerName(name);
  };

  const removeTraveller = (index: number) => {
    const before = latest().tripDetails.passengers;
    const removed = before[index];
    if (!removed) return;
    const after = before.filter((other) => other !== removed);
    set('tripDetails.passengers', after);
    snackbar(`${travellerName(removed, index)} removed`, {
      label: 'Undo',
      onPress: () => set('tripDetails.passengers', undoneLines(latest().tripDetails.passengers, before, after)),
    });
  };

  switch (sheet.kind) {
    case 'startDate':
      return (
        <DatePicker
          visible
          title="Start date"
          value={start}
          max={end}
          onConfirm={setDay('startDate')}
          onClose={onClose}
        />
      );
    case 'endDate':
      return (
        <DatePicker
          visible
          title="End date"
          value={end}
          min={start}
          opensOn={start}
          onConfirm={setDay('endDate')}
          onClose={onClose}
        />
      );
    case 'customer':
      return <CustomerSheet onPick={setCustomer} onClose={onClose} />;
    case 'currency':
      return (
        <CurrencySheet
          base={currency.baseCurrency}
          codes={CURRENCY_OPTIONS}
          value={currency.customerCurrency || currency.baseCurrency}
          onPick={(customerCurrency) => set('currency', currencyChange(latest().currency, { customerCurrency }))}
          onClose={onClose}
        />
      );
    case 'traveller':
      return (
        <TravellerSheet
          index={sheet.index}
          passengers={trip.passengers}
          tripStart={trip.startDate}
          tripEnd={trip.endDate}
          onSave={(passengers) => set('tripDetails.passengers', passengers)}
          onRemove={removeTraveller}
          onClose={onClose}
        />
      );
  }
}

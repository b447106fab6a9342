import { addDaysKey, dayKey, dayKeyToIso, daysBetweenKeys } from '@/core/dates/dayKey';
import { snackbar } from '@/core/snackbar/snackbar';
import { undoneLines } from '@/models/line/undoneLines';
import type { DraftCustomer } from '@/quotation/draft/QuotationDraft';
import { CustomerSheet } from '@/quotation/editors/customer/CustomerSheet';
import { CurrencySheet } from '@/quotation/editors/trip/CurrencySheet';
import type { FormPassenger } from '@/records/bookings/form/BookingForm';
import { DatePicker } from '@/ui/date/DatePicker';

import type { BookingTabProps } from '../frame/BookingTabProps';
import { travellerName } from '../travellers/bookingTravellers';
import { withRoomName, withRoomNamesBack } from '../travellers/roomNames';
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

  /** A trip that is postponed beyond its end keeps its length. */
  const setStart = (day: string) => {
    setDay('startDate')(day);
    if (start && end && day > end) setDay('endDate')(addDaysKey(end, daysBetweenKeys(start, day)));
  };

  const setCustomer = ({ id, type, name, email = '', mobile = '' }: DraftCustomer) => {
    const { customerId, leadTraveller } = latest().metadata;
    // Documents go to the WhatsApp number first, and nobody sees it here: it must not stay the former customer's.
    const whatsapp = id === customerId ? leadTraveller.whatsapp : '';
    const contact = { ...leadTraveller, name, email, phone: mobile, whatsapp };
    set('metadata', { ...latest().metadata, customerId: id, customerType: type, leadTraveller: contact });
    onCustomerName(name);
  };

  const staysNow = () => latest().selectedPackage.accommodations;
  const setStays = (stays: ReturnType<typeof staysNow>) => {
    if (stays !== staysNow()) set('selectedPackage.accommodations', stays);
  };

  /** Before the traveller at this place is renamed, or removed. */
  const followInRooms = (index: number, newName?: string) => {
    const names = latest().tripDetails.passengers.map(({ fullName }) => fullName.trim());
    const name = names[index];
    // Of two with one name, nobody can tell whom a room means.
    if (name && name !== newName && names.indexOf(name) === names.lastIndexOf(name))
      setStays(withRoomName(staysNow(), name, newName));
  };

  const saveTravellers = (index: number | null) => (passengers: readonly FormPassenger[]) => {
    if (index !== null) followInRooms(index, passengers[index]?.fullName.trim());
    set('tripDetails.passengers', passengers);
  };

  const removeTraveller = (index: number) => {
    const before = latest().tripDetails.passengers;
    const removed = before[index];
    if (!removed) return;
    const after = before.filter((other) => other !== removed);
    const staysBefore = staysNow();
    followInRooms(index);
    const staysAfter = staysNow();
    set('tripDetails.passengers', after);
    snackbar(`${travellerName(removed, index)} removed`, {
      label: 'Undo',
      onPress: () => {
        set('tripDetails.passengers', undoneLines(latest().tripDetails.passengers, before, after));
        if (staysBefore !== staysAfter) setStays(withRoomNamesBack(staysNow(), staysBefore, staysAfter));
      },
    });
  };

  switch (sheet.kind) {
    case 'startDate':
      return (
        <DatePicker
          visible
          title="Start date"
          value={start}
          // Without a first day there is nothing to postpone.
          max={start ? undefined : end}
          onConfirm={setStart}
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
          onSave={saveTravellers(sheet.index)}
          onRemove={removeTraveller}
          onClose={onClose}
        />
      );
  }
}

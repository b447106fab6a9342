import { useState } from 'react';
import { Text, View } from 'react-native';
import { useStore } from 'zustand';

import type { MySettings } from '@/core/settings/MySettings';
import { useMySettings } from '@/core/settings/useMySettings';
import type { Booking } from '@/records/bookings/Booking';
import { bookingStatusMeta } from '@/records/bookings/bookingStatus';
import { EDIT_TABS, type EditBookingTab } from '@/records/bookings/bookingTabs';
import { bookingParty } from '@/records/bookings/bookingTexts';
import { useUpdateBooking } from '@/records/bookings/form/bookingEditQueries';
import { pricingChanged, withPricing } from '@/records/bookings/pricing/bookingPriceForm';
import { Badge } from '@/ui/badges/Badge';
import { EditorFoot } from '@/ui/composer/EditorFoot';
import { EditorScreen } from '@/ui/composer/EditorScreen';
import { useEditorSave } from '@/ui/composer/useEditorSave';
import { useEditorTabs } from '@/ui/composer/useEditorTabs';
import { useLargeText } from '@/ui/rows/useLargeText';

import type { BookingTabProps } from './BookingTabProps';
import { BOOKING_PAGES } from './bookingPages';
import { editSession } from './editSession';

const DISCARD = {
  title: 'Discard your changes?',
  message: 'Nothing you changed here has been saved to the booking.',
};

function renderPage(tab: EditBookingTab, given: BookingTabProps) {
  const Tab = BOOKING_PAGES[tab];
  return <Tab {...given} />;
}

const agencyOf = (settings: MySettings | undefined): BookingTabProps['agency'] =>
  settings ? { taxSettings: settings.taxSettings, jurisdiction: settings.jurisdiction ?? null } : null;

/** Twelve tabs over one form; nothing reaches the service before "Update booking". */
export function BookingEditor({ booking, initialTab }: { booking: Booking; initialTab?: string }) {
  const [{ opened, store, latest, set }] = useState(() => editSession(booking));
  const { form, changed } = useStore(store);
  const [customerName, onCustomerName] = useState(() => bookingParty(booking));
  const pager = useEditorTabs(EDIT_TABS, EDIT_TABS.find(({ slug }) => slug === initialTab)?.key);
  const { data: settings, refetch: readSettings } = useMySettings();
  const agency = agencyOf(settings);
  const bookingId = booking._id ?? '';
  const bookingNumber = booking.bookingNumber ?? '';
  const update = useUpdateBooking(bookingId, opened);
  const { save, pending, errorLines } = useEditorSave(changed && DISCARD);

  const onSave = () =>
    save(async () => {
      // Settings that could not be read so far are read now that a price depends on them.
      const known = agency ?? (pricingChanged(latest()) ? agencyOf((await readSettings()).data) : null);
      await update.mutateAsync(withPricing(latest(), known));
      return { message: `Booking ${bookingNumber} updated.` };
    }, 'Unable to update the booking. Try again.');

  const currency = form.currency.baseCurrency || settings?.currency || 'INR';
  const facts = { booking, bookingId, bookingNumber, currency, agency, customerName };
  return (
    <EditorScreen
      title="Edit booking"
      pager={pager}
      saving={pending}
      inputs={{ ...facts, form, set, latest, onCustomerName, onOpenTab: pager.goTo }}
      renderPage={renderPage}
      foot={
        <EditorFoot
          errorLines={errorLines}
          save={{
            label: 'Update booking',
            loadingLabel: 'Updating…',
            hint: 'No changes to save',
            disabled: !changed,
            pending,
            onPress: onSave,
          }}
        >
          <NumberAndStatus number={bookingNumber} status={booking.status ?? ''} />
        </EditorFoot>
      }
    />
  );
}

function NumberAndStatus({ number, status }: { number: string; status: string }) {
  const { label, tone } = bookingStatusMeta(status);
  const layout = useLargeText() ? 'flex-row flex-wrap items-center justify-between gap-x-3' : 'gap-1';
  return (
    <View accessible aria-label={`${number}, ${label}. Change the status from the booking page.`} className={layout}>
      <Text numberOfLines={1} className="type-body-sm text-on-surface-variant">
        {number}
      </Text>
      <Badge label={label} tone={tone} />
    </View>
  );
}

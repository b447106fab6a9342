/*
 * Runs the edit screen of a booking: the pages write into one form held in a session store, and
 * nothing is sent until the save button is pressed. A save hands `useEditorSave` the form as
 * opened, the form as it is now and the steps to read the stored booking afresh, merge the two,
 * check for clashes and build the request. The merged form then becomes the store's new state.
 * Customer name and agency settings live outside the form and are passed to the pages beside it.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useStore } from 'zustand';

import type { MySettings } from '@/core/settings/MySettings';
import { useMySettings } from '@/core/settings/useMySettings';
import { snackbar } from '@/core/snackbar/snackbar';
import { joinLabels } from '@/core/text/joined';
import { type Booking, isLocked } from '@/records/bookings/Booking';
import { bookingQuery } from '@/records/bookings/bookingQueries';
import { bookingStatusMeta } from '@/records/bookings/bookingStatus';
import { EDIT_TABS, type EditBookingTab } from '@/records/bookings/bookingTabs';
import { bookingParty } from '@/records/bookings/bookingTexts';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import { useUpdateBooking } from '@/records/bookings/form/bookingEditQueries';
import { buildUpdatePayload } from '@/records/bookings/form/buildUpdatePayload';
import { formFromBooking } from '@/records/bookings/form/formFromBooking';
import { mergeBooking } from '@/records/bookings/form/mergeBooking';
import { pricingChanged, withPricing } from '@/records/bookings/pricing/bookingPriceForm';
import { Badge } from '@/ui/badges/Badge';
import { EditorFoot } from '@/ui/composer/EditorFoot';
import { EditorScreen } from '@/ui/composer/EditorScreen';
import { useEditorSave } from '@/ui/composer/useEditorSave';
import { useEditorTabs } from '@/ui/composer/useEditorTabs';
import { dialog } from '@/ui/dialog/dialog';
import { useLargeText } from '@/ui/rows/useLargeText';

import type { BookingTabProps } from './BookingTabProps';
import { BOOKING_PAGES } from './bookingPages';
import { changedByBoth } from './changedByBoth';
import { editSession } from './editSession';
import { withWhatsapp } from './withWhatsapp';

/**
 * Given to the save when the freshly read booking turns out to be locked, which can happen after
 * the editor was opened.
 */
export const CLOSED = {
  title: 'This booking is closed',
  description: 'A closed booking is locked. Reopen it on the web before making changes.',
};

const DISCARD = {
  title: 'Discard your changes?',
  message: 'Nothing you changed here has been saved to the booking.',
};

/**
 * Stands outside the component, so the same function is passed on every render; whatever a page
 * needs comes through `given`.
 */
function renderPage(tab: EditBookingTab, given: BookingTabProps) {
  const Tab = BOOKING_PAGES[tab];
  return <Tab {...given} />;
}

/**
 * Null means the settings are not known yet, which differs from loaded settings without a
 * jurisdiction.
 */
const agencyOf = (settings: MySettings | undefined): BookingTabProps['agency'] =>
  settings ? { taxSettings: settings.taxSettings, jurisdiction: settings.jurisdiction ?? null } : null;

/** Twelve tabs over one form; nothing reaches the service before "Update booking". */
export function BookingEditor({ booking, initialTab }: { booking: Booking; initialTab?: string }) {
  // The session is created once, on the first render. A later `booking` prop doesn't replace it,
  // so a refetch in the background can't wipe what the user has typed.
  const [{ store, latest, set, noteUpload, isUploading }] = useState(() => editSession(booking));
  const { opened, form, changed } = useStore(store);
  const [customerName, onCustomerName] = useState(() => bookingParty(booking));
  // A slug that matches no tab gives undefined, which leaves the choice of the first page to the
  // pager.
  const pager = useEditorTabs(EDIT_TABS, EDIT_TABS.find(({ slug }) => slug === initialTab)?.key);
  const { data: settings, refetch: readSettings } = useMySettings();
  const agency = agencyOf(settings);
  const bookingId = booking._id ?? '';
  const bookingNumber = booking.bookingNumber ?? '';
  const update = useUpdateBooking(bookingId);
  // With nothing changed this passes false instead of the discard question.
  const { saveChanges, pending, errorLines } = useEditorSave(changed && DISCARD);

  // Waits for the settings only when they are missing and the pricing was changed, so other edits
  // can be saved without them. If that read brings no data either, pricing gets null.
  const toBody = async (merged: BookingForm, stored: Booking) => {
    // Settings that could not be read so far are read now that a price depends on them.
    const known = agency ?? (pricingChanged(merged) ? agencyOf((await readSettings()).data) : null);
    return buildUpdatePayload(withPricing(withWhatsapp(merged, stored), known));
  };

  // Returning false refuses the save. The user is taken to the first tab that both sides changed,
  // and the message names all of them.
  const passes = (merged: BookingForm, stored: BookingForm): boolean => {
    const tabs = changedByBoth(opened, merged, stored);
    if (!tabs[0]) return true;
    pager.goTo(tabs[0]);
    // Perhaps by the user's own save, whose answer was lost.
    const where = joinLabels(tabs);
    snackbar(`Something under ${where} has changed meanwhile. Check that nothing is booked twice, then update again.`);
    return false;
  };

  // The form is taken through `latest()` at the moment of saving, not from the last render, so
  // text set within the same event is included.
  const saveNow = () => {
    // Holds the booking as last read, because `goOn` receives only forms and needs the booking
    // itself for the customer's name.
    let found = booking;
    return saveChanges(
      {
        opened,
        form: latest(),
        read: async () => {
          found = await bookingQuery(bookingId).queryFn();
          return found;
        },
        toForm: formFromBooking,
        merge: mergeBooking,
        closed: (stored) => isLocked(stored) && CLOSED,
        passes,
        toBody,
        send: update.mutateAsync,
        // The name is compared before the store is written, as afterwards `latest()` would already
        // give the merged customer. The stored form becomes `opened`, so later comparisons start
        // from what the service holds now.
        goOn: (merged, stored) => {
          if (merged.metadata.customerId !== latest().metadata.customerId) onCustomerName(bookingParty(found));
          store.setState({ form: merged, opened: stored });
        },
        saved: () => ({ message: `Booking ${bookingNumber} updated.` }),
      },
      'Unable to update the booking. Try again.',
    );
  };

  // A photo on its way doesn't block the save, but the user has to choose. "Update anyway" runs
  // the same `saveNow`, which reads the form when it is pressed, so a photo that has arrived in
  // the form by then goes along.
  const onSave = () => {
    if (!isUploading()) return saveNow();
    dialog.alert('1 thing to check', '• A photo is still uploading. It is left out if you save now.', [
      { text: 'Review', style: 'cancel' },
      { text: 'Update anyway', onPress: saveNow },
    ]);
  };

  // The booking's own currency wins over the user's setting, so changing the setting doesn't
  // relabel amounts of an existing booking that has one.
  const currency = form.currency.baseCurrency || settings?.currency || 'INR';
  const facts = { booking, bookingId, bookingNumber, currency, agency, customerName };
  return (
    <EditorScreen
      title="Edit booking"
      pager={pager}
      saving={pending}
      inputs={{ ...facts, form, set, latest, noteUpload, onCustomerName, onOpenTab: pager.goTo }}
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

/**
 * Read out as a single element, since the number and the badge alone wouldn't tell that the status
 * is changed elsewhere.
 */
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

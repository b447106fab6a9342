/*
 * Shows which booking the invoice bills and lets a new invoice be linked to one or unlinked. A
 * pick from the sheet passes through `askToLink`, which asks first if something would be lost, and
 * then goes to `links.link`, which reads the booking and changes the form. Unlinking also asks
 * first and then changes the form directly. Only the open state of the sheet is held here; the
 * progress of a link lives in `links`.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/ui/buttons/Button';
import { dialog } from '@/ui/dialog/dialog';
import { FieldButton } from '@/ui/fields/FieldButton';
import { FormSection } from '@/ui/fields/FormSection';
import { Icon } from '@/ui/icons/Icon';
import { RowBody } from '@/ui/rows/RowBody';

import { BookingSheet } from '../booking/BookingSheet';
import type { BookingPick } from '../booking/billedRecords';
import { unlinkBooking } from '../booking/bookingLink';
import { isLinked } from '../form/InvoiceForm';
import type { InvoiceTabProps } from '../frame/InvoiceTabProps';
import { SpinnerRow } from './SpinnerRow';

/** A booking is linked or unlinked only while the invoice is new. */
export function BookingSection({ form, change, links }: Pick<InvoiceTabProps, 'form' | 'change' | 'links'>) {
  const [picking, setPicking] = useState(false);

  // Asks only when there is something to lose. An invoice without lines whose title is blank or
  // just spaces is linked at once; a single line or a real title brings up the dialog.
  const askToLink = (pick: BookingPick) => {
    // The promise can be dropped because `links.link` reports its own outcome in the snackbar.
    const link = () => void links.link(pick);
    if (form.items.length === 0 && !form.invoiceTitle.trim()) return link();
    dialog.alert(
      'Replace what is on this invoice?',
      'The booking’s instalment takes the place of its lines and title.',
      [
        { text: 'Keep it', style: 'cancel' },
        { text: 'Replace', style: 'destructive', onPress: link },
      ],
    );
  };

  // `unlinkBooking` is passed as the updater itself, so it works on the form as it is when the
  // button is pressed, not as it was when the dialog opened.
  const askToUnlink = () =>
    dialog.alert(
      'Unlink the booking?',
      'The line it added and the title naming its instalment are removed. The customer stays.',
      [
        { text: 'Keep it', style: 'cancel' },
        { text: 'Unlink', style: 'destructive', onPress: () => change(unlinkBooking) },
      ],
    );

  // The order of the cases matters. `linking` stays true until the booking's customer has been
  // read too, so the spinner has to come before the linked row, which would otherwise show up with
  // the work half done.
  return (
    <FormSection
      icon="briefcase-outline"
      title="Booking"
      subtitle="Linking a booking seeds the line, the customer and the instalment it bills"
    >
      {links.linking ? (
        <SpinnerRow label="Loading the booking…" />
      ) : isLinked(form) ? (
        <LinkedRow
          name={form.bookingRef}
          installment={form.installmentNumber}
          onUnlink={form.loaded ? undefined : askToUnlink}
        />
      ) : form.loaded ? (
        <Text className="type-body-md text-on-surface-variant">
          Not linked to a booking. A saved invoice keeps the type it was created with.
        </Text>
      ) : (
        <FieldButton
          label="Booking reference"
          icon="search"
          placeholder="Search bookings"
          action="chevron-forward"
          onPress={() => setPicking(true)}
        />
      )}
      {picking && (
        <BookingSheet
          onPick={(pick) => {
            // The sheet closes before the question is asked, so the dialog does not open over it,
            // and it stays closed if the user keeps the invoice as it is.
            setPicking(false);
            askToLink(pick);
          }}
          onClose={() => setPicking(false)}
        />
      )}
    </FormSection>
  );
}

/**
 * Without `onUnlink` the row has no button, as on a saved invoice. An instalment of 0 means there
 * is no number to show; it is compared with 0 outright because a bare 0 before `&&` would be
 * rendered as text outside a Text, which React Native rejects.
 */
function LinkedRow({ name, installment, onUnlink }: { name: string; installment: number; onUnlink?: () => void }) {
  const { primaryStrong } = useTheme();
  return (
    <View className="min-h-14 flex-row items-center gap-3 rounded-xl bg-surface-container py-2 pr-1 pl-4">
      <Icon name="link-outline" size={20} color={primaryStrong} />
      <RowBody
        trailing={
          onUnlink && (
            <Button variant="text" label="Unlink" accessibilityLabel="Unlink the booking" onPress={onUnlink} />
          )
        }
      >
        <View accessible>
          <Text numberOfLines={2} className="type-title-sm text-on-surface">
            {name || 'Linked booking'}
          </Text>
          {installment !== 0 && <Text className="type-body-sm text-caption">{`Bills instalment ${installment}`}</Text>}
        </View>
      </RowBody>
    </View>
  );
}

import { seedBookings } from '@service/bookings/bookingSeeds';
import { seedConfirmations } from '@service/confirmation/confirmationSeeds';
import { seedCustomers } from '@service/customers/customerSeeds';
import { SEEDED_INVOICES } from '@service/invoices/invoiceRows';
import { seedInvoices } from '@service/invoices/invoiceSeeds';
import { seedLeadActivity, seedLeads } from '@service/leads/leadSeeds';
import { seedQuotations } from '@service/quotations/quotationSeeds';
import { SEEDED_BOOKINGS, SEEDED_CUSTOMERS, SEEDED_LEADS, SEEDED_QUOTATIONS } from '@service/seeded';
import { type Fault, newWorld, recordsOf, type World } from '@service/World';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { cache } from '@tests/hookSession';
import { openBookingEditor } from '@tests/openBookingEditor';
import { openBuilder } from '@tests/openBuilder';
import { answerAlert, expectSnackbar, openScreen, press, pressLast } from '@tests/openScreen';

import { ChangesPanel } from '@/booking/changes/ChangesPanel';
import { ShareWithCustomerSheet } from '@/booking/confirmation/ShareWithCustomerSheet';
import { VouchersSheet } from '@/booking/vouchers/VouchersSheet';
import { addDaysKey, todayKey } from '@/core/dates/dayKey';
import { useSnackbar } from '@/core/snackbar/snackbar';
import { NewCustomerRoute } from '@/customers/editor/NewCustomerRoute';
import { InvoiceDetailScreen } from '@/invoices/detail/InvoiceDetailScreen';
import { NewInvoiceRoute } from '@/invoices/editor/frame/NewInvoiceRoute';
import { LeadDetailScreen } from '@/leads/detail/LeadDetailScreen';
import { NewLeadRoute } from '@/leads/editor/NewLeadRoute';
import { EditQuotationRoute } from '@/quotation/builder/edit/EditQuotationRoute';

const NO_ANSWER = /^Cannot reach Kesmora/;
const IN_DOUBT = /^No answer came\. (It may have been saved|The email may have gone out): press again/;
const { sent } = SEEDED_INVOICES;
const { readyToConfirm, vouchered, withChanges } = SEEDED_BOOKINGS;
const lead = SEEDED_LEADS.detailed;

const settled = () => waitFor(() => expect(cache.isFetching() + cache.isMutating()).toBe(0));

/** A meter or a chip may be spoken like the field. */
async function type(label: string, text: string) {
  const field = (await screen.findAllByLabelText(label)).find(({ props }) => props.onChangeText);
  fireEvent.changeText(field as never, text);
}

async function openFromMenu(entry: string | RegExp) {
  await press('More actions');
  await pressLast(entry);
}

async function openInvoiceSheet(world: World, entry: string) {
  await openScreen(<InvoiceDetailScreen />, { world, as: 'accountant', params: { id: sent.id } });
  await openFromMenu(entry);
}

interface Write {
  path: string;
  fill: (world: World) => Promise<unknown>;
  send: () => Promise<unknown>;
  count: (world: World) => number;
  /** In the snackbar, or in the sheet. */
  done: RegExp;
}

const WRITES: Record<string, Write> = {
  'an invoice’s payment': {
    path: '/payments',
    fill: async (world) => {
      // One just like it has been recorded before, and must not pass for it.
      const invoice = recordsOf(world, seedInvoices).find(({ _id }) => _id === sent.id);
      const earlier = { _id: 'earlier', amount: 500, method: 'upi', paymentDate: todayKey(), status: 'completed' };
      Object.assign(invoice ?? {}, { payments: [earlier] });
      await openInvoiceSheet(world, 'Record payment');
      await type('Amount received', '500');
    },
    send: () => pressLast('Record payment'),
    count: (world) => recordsOf(world, seedInvoices).flatMap(({ payments }) => payments ?? []).length,
    done: /^₹500 recorded on/,
  },
  'a credit note': {
    path: '/credit-notes',
    fill: async (world) => {
      await openInvoiceSheet(world, 'Raise credit note');
      await type('Amount to credit', '999.99');
      await press('Goodwill gesture', 'radio');
    },
    send: () => pressLast('Raise credit note'),
    count: (world) => recordsOf(world, seedInvoices).length,
    done: /^Credit note raised/,
  },
  'an invoice': {
    path: '/invoices',
    fill: async (world) => {
      const params = { bookingId: readyToConfirm.id };
      await openScreen(<NewInvoiceRoute />, { world, as: 'accountant', params });
      await screen.findByRole('button', { name: 'Create invoice' });
    },
    send: () => press('Create invoice'),
    count: (world) => recordsOf(world, seedInvoices).length,
    done: /^Invoice INV-\d+ created/,
  },
  'a quotation': {
    path: '/quotations',
    fill: (world) => {
      const customer = { ...SEEDED_CUSTOMERS.ordinary, type: 'b2c' } as const;
      const [validUntil, startDate] = [7, 120].map((days) => addDaysKey(todayKey(), days));
      return openBuilder('Overview', { customer, validUntil, startDate, nights: 4, leadId: lead.id }, { world });
    },
    send: async () => {
      await press('Create quotation');
      await answerAlert(/to check$/, 'Create anyway');
    },
    count: (world) => recordsOf(world, seedQuotations).length,
    done: /^Quotation( QT-\d+)? created$/,
  },
  'a customer': {
    path: '/create-customer',
    fill: async (world) => {
      await openScreen(<NewCustomerRoute />, { world });
      await type('First name *', 'Asha');
      await type('Last name *', 'Nair');
      await type('Mobile *', '+919812345678');
    },
    send: () => press('Save the new customer'),
    count: (world) => recordsOf(world, seedCustomers).length,
    done: /^Customer created/,
  },
  'a lead': {
    path: '/leads',
    fill: async (world) => {
      await openScreen(<NewLeadRoute />, { world });
      await type('Name *', 'Asha Nair');
      await type('Phone', '+919812345678');
    },
    send: () => press('Create lead'),
    count: (world) => recordsOf(world, seedLeads).length,
    done: /^Lead LD-\d+ created/,
  },
  'a lead’s note': {
    path: '/notes',
    fill: async (world) => {
      await openScreen(<LeadDetailScreen />, { world, params: { id: lead.id } });
      await openFromMenu(/^Add a note/);
      await type('Note', 'Wants January');
    },
    send: () => press('Add note'),
    count: (world) => recordsOf(world, seedLeads).flatMap(({ internalNotes }) => internalNotes ?? []).length,
    done: /^Note added/,
  },
  'a lead’s contact': {
    path: '/contact',
    fill: async (world) => {
      await openScreen(<LeadDetailScreen />, { world, params: { id: lead.id } });
      await openFromMenu(/^Log /);
      await press('Call', 'radio');
      await press('No answer', 'radio');
    },
    send: () => pressLast('Save'),
    count: (world) => recordsOf(world, seedLeadActivity).length,
    done: /^Next follow-up set for/,
  },
  'a booking’s confirmation': {
    path: '/send-customer-confirmation',
    fill: (world) =>
      openScreen(<ShareWithCustomerSheet bookingId={readyToConfirm.id} onClose={() => {}} />, { world, as: 'owner' }),
    send: () => press('Send email'),
    count: (world) => recordsOf(world, seedConfirmations).ofBooking.get(readyToConfirm.id)?.sends.length ?? 0,
    done: /^Booking confirmation emailed to/,
  },
  'a voucher’s mail': {
    path: '/vouchers/send-email',
    fill: async (world) => {
      await openScreen(<VouchersSheet bookingId={vouchered.id} onClose={() => {}} />, { world });
      await press('More for Fort Lantern House');
      await press('Send…');
    },
    send: () => press('Send email'),
    count: (world) => {
      const booking = recordsOf(world, seedBookings).bookings.find(({ _id }) => _id === vouchered.id);
      const copies = booking?.selectedPackage?.accommodations?.flatMap((stay) => stay?.vouchers ?? []) ?? [];
      return copies.flatMap(({ deliveries }) => deliveries ?? []).length;
    },
    done: /^(Email sent|Vouchers emailed)/,
  },
  'the notice of a change': {
    path: '/notice',
    fill: async (world) => {
      await openScreen(<ChangesPanel bookingId={withChanges.id} onClose={() => {}} />, { world, as: 'owner' });
      await press('Send: The change notice did not send');
      await screen.findByLabelText('To');
    },
    send: () => pressLast('Send'),
    count: (world) =>
      recordsOf(world, seedBookings).amendments.filter(({ customerNotice }) => customerNotice?.sentAt).length,
    done: /^Notice sent to/,
  },
};

describe.each(Object.entries(WRITES))('%s is made once', (_, { path, fill, send, count, done }) => {
  const lost: Fault = { path, method: 'POST', drop: true };

  async function start() {
    // The phone's clock runs ahead.
    const world = newWorld(() => new Date(Date.now() - 60_000));
    await fill(world);
    await settled();
    return { world, expected: count(world) + 1 };
  }

  async function expectDone(world: World, expected: number) {
    await waitFor(() => expect(screen.queryByText(done) ?? useSnackbar.getState().message?.match(done)).toBeTruthy());
    expect(count(world)).toBe(expected);
    await settled();
  }

  test('when the call never arrived', async () => {
    const { world, expected } = await start();
    world.faults.push(lost);
    await send();
    await screen.findByText(IN_DOUBT);
    await send();
    await expectDone(world, expected);
  });

  test('when only its answer was lost', async () => {
    const { world, expected } = await start();
    world.faults.push({ ...lost, afterwards: true });
    await send();
    await expectDone(world, expected);
  });

  test('when the network went with the answer, and the button is pressed again', async () => {
    const { world, expected } = await start();
    const offlineOnceStored: Fault = {
      get path() {
        return count(world) === expected ? '/' : 'no call';
      },
      drop: true,
      times: 99,
    };
    world.faults.push({ ...lost, afterwards: true }, offlineOnceStored);
    await send();
    await screen.findAllByText(IN_DOUBT);
    await settled();
    world.faults.length = 0;
    await send();
    await expectDone(world, expected);
  });
});

test('a quotation’s edit stays when its answer is lost and the quotation is read again', async () => {
  const world = await openScreen(<EditQuotationRoute />, { params: { id: SEEDED_QUOTATIONS.draft.id } });
  await type('Add another destination', 'Varkala');
  world.faults.push({ path: '/quotations/', method: 'PATCH', drop: true });
  await press('Update quotation');
  await screen.findByText(NO_ANSWER);
  await settled();
  await press('Update quotation');
  await expectSnackbar(/updated$/);
  const stored = recordsOf(world, seedQuotations).find(({ _id }) => _id === SEEDED_QUOTATIONS.draft.id);
  expect(stored?.tripDetails?.destinations).toContain('Varkala');
});

test('a booking’s edit stays likewise, with a destination that was typed and not entered', async () => {
  const { world, booking, before, save } = await openBookingEditor('overview');
  await type('Add another destination', 'Varkala');
  world.faults.push({ path: '/bookings/', method: 'PUT', drop: true });
  await press('Update booking');
  await screen.findByText(IN_DOUBT);
  await settled();
  await save();
  expect(booking.tripDetails?.destinations).toEqual([...(before.tripDetails?.destinations ?? []), 'Varkala']);
});

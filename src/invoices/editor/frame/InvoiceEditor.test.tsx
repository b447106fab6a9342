import { SEEDED_INVOICES } from '@service/invoices/invoiceRows';
import { seedInvoices } from '@service/invoices/invoiceSeeds';
import { SEEDED_BOOKINGS, SEEDED_CUSTOMERS } from '@service/seeded';
import { type Fault, newWorld, recordsOf, type World } from '@service/World';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { holdBack } from '@tests/holdBack';
import { cache } from '@tests/hookSession';
import { offlineOnceStored } from '@tests/offlineOnceStored';
import { answerAlert, expectSnackbar, openScreen, press } from '@tests/openScreen';
import { router, useLocalSearchParams } from '@tests/router';
import { View } from 'react-native';

import { invoiceKeys } from '@/records/invoices/invoiceKeys';
import { useDialogStore } from '@/ui/dialog/dialogStore';

import { EditInvoiceRoute } from './EditInvoiceRoute';
import { NewInvoiceRoute } from './NewInvoiceRoute';

const { company, ordinary, owing } = SEEDED_CUSTOMERS;
/** Pending, with its deposit invoiced. */
const BOOKING = SEEDED_BOOKINGS.readyToConfirm;

const openNew = (params = {}, faults: Fault[] = []) =>
  openScreen(<NewInvoiceRoute />, { as: 'accountant', params, faults });
const openEdit = (id: string) => openScreen(<EditInvoiceRoute />, { as: 'accountant', params: { id } });
const openTab = (name: string) => press(new RegExp(`^${name}`), 'tab');
const type = async (label: string | RegExp, text: string) =>
  fireEvent.changeText(await screen.findByLabelText(label), text);
const stored = (world: World, id?: string) => recordsOf(world, seedInvoices).findLast(({ _id }) => !id || _id === id);
const refuse = (path: string): Fault => ({ path, method: 'GET', status: 404 });

async function pick(opener: RegExp, search: string) {
  await press(opener);
  fireEvent.changeText(screen.getByPlaceholderText(/^Search/), search);
  await press(new RegExp(`^${search}`));
}

const chooseCustomer = ({ name }: { name: string }) => pick(/^(Who is this invoice for|Customer, )/, name);

async function addLine(description: string, price: string, rate?: string) {
  await press(/^Add (the first line|line item)$/);
  await type('Service or product', description);
  await type('Unit price (INR)', price);
  if (rate) await type('GST rate for this line (%)', rate);
  await press('Add line');
}

test('a new invoice is checked, priced and created with the agency’s defaults, and holds still while it is saved', async () => {
  const world = await openNew();
  await chooseCustomer(company);
  await screen.findByDisplayValue('27AAFCS1234K1Z5');
  await press('Create invoice');
  await expectSnackbar('1 thing to fix before creating');
  expect(screen.getByRole('tab', { name: /^Items/ })).toBeSelected();

  await press(/^Tax type/);
  await press(/^GST intra-state/, 'radio');
  await press('18%', 'radio');
  for (const type of [/^GST inter-state/, /^GST intra-state/, /^GST intra-state/]) {
    await press(/^Tax type/);
    await press(type, 'radio');
  }
  await addLine('Houseboat', '10,000');
  await addLine('Transfers', '2000', '5');
  await type('Discount (INR)', '1200');
  await press('Fixed amount', 'radio');
  // 9,000 at 18% and 1,800 at 5%.
  expect(screen.getByLabelText(/, total ₹12,510$/)).toBeOnTheScreen();

  world.faults.push({
    path: '/invoices',
    method: 'POST',
    status: 422,
    body: { message: 'Refused.', details: ['Why.'] },
  });
  await press('Create invoice');
  await screen.findByText('• Why.');

  const answer = holdBack(world, { path: '/invoices', method: 'POST' });
  await press('Create invoice');
  act(() => router.back());
  expect(useDialogStore.getState().current).toBeFalsy();
  expect(router.left).not.toHaveBeenCalled();

  answer();
  await expectSnackbar(/^Invoice INV-\d+ created as a draft$/);
  const invoice = stored(world);
  expect(invoice).toMatchObject({
    customerId: company.id,
    billFrom: { companyName: 'Blue Lagoon Journeys' },
    terms: expect.stringContaining('<strong>'),
    totals: { total: 12_510, tax: { cgstAmount: 855 } },
  });
  expect(router.left).toHaveBeenCalledTimes(1);
  expect(router.push).toHaveBeenCalledWith(`/more/invoices/${invoice?._id}`, expect.anything());
});

test('a booking gives its next instalment and its customer, and never the same instalment twice', async () => {
  const world = await openNew();
  await pick(/^Booking reference/, BOOKING.number);
  await expectSnackbar(/^Booking linked/);
  await press('Create invoice');
  await expectSnackbar(/created as a draft/);
  const first = stored(world);
  expect(first).toMatchObject({ bookingId: BOOKING.id, totals: { subtotal: first?.installmentAmount } });

  screen.rerender(<NewInvoiceRoute key="again" />);
  await pick(/^Booking reference/, BOOKING.number);
  await screen.findAllByText(`Bills instalment ${Number(first?.installmentNumber) + 1}`);
  await press('Unlink the booking');
  await answerAlert('Unlink the booking?', 'Unlink');
  expect(screen.getByLabelText('Invoice title')).toHaveDisplayValue('');
  expect(screen.getByRole('button', { name: /^Customer, / })).toBeOnTheScreen();
});

test('a customer who cannot be read is not billed as the company before them, and the last choice wins', async () => {
  const world = await openNew();
  await chooseCustomer(company);
  await screen.findByDisplayValue('27AAFCS1234K1Z5');
  world.faults.push(refuse(`/customers/${ordinary.id}`));
  await chooseCustomer(ordinary);
  await expectSnackbar(/^Could not load the customer’s address/);
  expect(screen.getByLabelText('Customer name')).toHaveDisplayValue(ordinary.name);
  expect(screen.getByLabelText('City')).toHaveDisplayValue('');

  const answer = holdBack(world, { path: 'price-summary' });
  await pick(/^Booking reference/, SEEDED_BOOKINGS.partlyPaid.number);
  expect(screen.getByRole('button', { name: 'Create invoice' })).toBeDisabled();
  await chooseCustomer(company);
  answer();
  await expectSnackbar(/^Booking linked/);
  expect(screen.getByLabelText('Company name')).toHaveDisplayValue(company.name);

  await press('Unlink the booking');
  await answerAlert('Unlink the booking?', 'Unlink');
  world.faults.push(refuse(`/customers/${owing.id}`));
  await pick(/^Booking reference/, SEEDED_BOOKINGS.partlyPaid.number);
  await screen.findByRole('button', { name: 'Unlink the booking' });
  await expectSnackbar(/^Could not load the customer’s address/);
});

test('what could not be prepared is told, and the company’s fields stay open while they are mended', async () => {
  await openNew({ bookingId: BOOKING.id }, [
    refuse('/organizations/me'),
    refuse('price-summary'),
    refuse('next-number'),
  ]);
  await screen.findAllByText(/^Your company details could not be loaded/);
  await screen.findAllByText(/^The booking could not be loaded/);
  await press(/^Company Details/);
  await press('Create invoice');
  await press(/^Company Details/);
  await type('Company / trade name', 'B');
  expect(screen.getByLabelText('Company / trade name')).toHaveDisplayValue('B');
});

test('a booking whose invoices cannot be read shows no balance until they can', async () => {
  const world = await openNew({ bookingId: BOOKING.id });
  await openTab('Items & Pricing');
  await screen.findByText('Balance before');
  world.faults.push(refuse('/helper/invoice'));
  await act(() => cache.refetchQueries({ queryKey: ['invoice-editor', 'booking'] }));
  await screen.findByText(/^Couldn’t load what is already invoiced/);
  expect(screen.queryByText(/^(Balance before|Previously invoiced)$/)).toBeNull();
  await type('This invoice asks for (INR)', '450');
  expect(screen.getByText(/but this invoice asks for ₹450\./)).toBeOnTheScreen();
  await press('Retry');
  await screen.findByText('Balance before');
});

async function openLinkedDraft(fields: object, faults: Fault[] = []) {
  const { id } = SEEDED_INVOICES.draft;
  const world = newWorld();
  const { partlyPaid } = SEEDED_BOOKINGS;
  const linked = { invoiceType: 'booking_linked', bookingId: partlyPaid.id, installmentNumber: 1 };
  Object.assign(stored(world, id) ?? {}, linked, { totalBookingValue: 64_236, installmentAmount: 9450 }, fields);
  await openScreen(<EditInvoiceRoute />, { as: 'accountant', params: { id }, world, faults });
  await openTab('Items & Pricing');
}

test('a draft in another currency may ask for a greater number, also while its booking cannot be read', async () => {
  await openLinkedDraft({ currency: 'IDR', installmentAmount: 6_500_000 }, [{ ...refuse('price-summary'), times: 9 }]);
  await screen.findByText(/^Couldn’t load what is already invoiced/);
  await type('Discount (IDR)', '100');
  await press('Save changes');
  await expectSnackbar(/ saved$/);
});

test('a draft keeps what was typed when it cannot be read again, and asks before it is thrown away', async () => {
  const { id, number } = SEEDED_INVOICES.draft;
  const world = await openEdit(id);
  expect(await screen.findByRole('button', { name: 'Save changes' })).toBeDisabled();
  await type('Invoice title', 'Dubai ');
  world.faults.push(refuse(`/invoices/${id}`));
  await act(() => cache.refetchQueries({ queryKey: ['invoices'] }));
  await press('Close');
  await answerAlert('Discard your changes?', 'Keep editing');
  await press('Save changes');
  await expectSnackbar(`Invoice ${number} saved`);
  expect(stored(world, id)?.invoiceTitle).toBe('Dubai');
});

test.each([
  ['tax_invoice', 1],
  ['proforma', 0],
])('a %s for a trip that was sold with tax, and names none, is warned of %i times', async (documentType, times) => {
  await openLinkedDraft({ documentType });
  await press(/^Tax type/);
  await press(/^No tax/, 'radio');
  await screen.findByText('Balance before');
  expect(screen.queryAllByText(/^The trip was sold with tax/)).toHaveLength(times);
});

test('a new title leaves what colleagues have changed on a draft meanwhile', async () => {
  const { id } = SEEDED_INVOICES.draft;
  const world = await openEdit(id);
  await type('Invoice title', 'Transfers');
  await type('Email address', 'accounts@mail.example');
  const draft = stored(world, id);
  const theirs = {
    terms: '<p>Pay at once</p>',
    billTo: { name: 'Pooja Agarwal', gstin: '27AAFCS1234K1Z5', desk: 'Accounts' },
    items: [...(draft?.items ?? []), { _id: 'new', description: 'Visa', qty: 1, unitPrice: 5250 }],
    costCentre: 'Dubai',
  };
  Object.assign(draft ?? {}, theirs);
  await press('Save changes');
  await expectSnackbar(/ saved$/);
  const items = theirs.items.map(({ description, unitPrice }) => ({ description, unitPrice }));
  const billTo = { ...theirs.billTo, email: 'accounts@mail.example' };
  expect(draft).toMatchObject({ ...theirs, items, billTo, invoiceTitle: 'Transfers' });
});

test('a line is billed once, though the answer to its first save is lost', async () => {
  const { id } = SEEDED_INVOICES.draft;
  const world = await openEdit(id);
  const lines = () => stored(world, id)?.items ?? [];
  const count = lines().length;
  await openTab('Items & Pricing');
  await addLine(' Visa  fees ', '5,250.5');
  offlineOnceStored(world, { path: '/invoices/', method: 'PATCH' }, () => lines().length > count);
  await press('Save changes');
  await screen.findByText(/^No answer came\. It may have been saved: press again/);
  await addLine('Insurance', '900');
  world.faults = [];
  await press('Save changes');
  await expectSnackbar(/ saved$/);
  expect(lines()).toHaveLength(count + 2);
});

test('an invoice that was issued meanwhile takes new texts, but no other lines', async () => {
  const { id } = SEEDED_INVOICES.draft;
  const world = await openEdit(id);
  await openTab('PDF Settings');
  await press('Teal', 'radio');
  await openTab('Invoice Details');
  const title = (await screen.findByLabelText('Invoice title')).props.value;
  await type('Invoice title', 'Transfers');
  Object.assign(stored(world, id) ?? {}, { status: 'sent' });
  await press('Save changes');
  await screen.findByText(/^This invoice has been issued, so nothing has been saved\./);
  expect(screen.getByLabelText('Invoice title')).toHaveDisplayValue('Transfers');
  await type('Invoice title', title);
  await press('Save changes');
  await expectSnackbar(/ saved$/);
  expect(stored(world, id)).toMatchObject({ status: 'sent', pdfSettings: { colorTheme: 'teal' } });
});

test('an invoice that was issued since it was last read opens locked', async () => {
  const { id } = SEEDED_INVOICES.sent;
  const world = await openScreen(<View />, { as: 'accountant' });
  cache.setQueryData(invoiceKeys.detail(id), { ...stored(world, id), status: 'draft' });
  useLocalSearchParams.mockReturnValue({ id });
  screen.rerender(<EditInvoiceRoute />);
  await screen.findAllByText('This invoice has been issued');
});

test('an accountant is not offered to add a customer', async () => {
  await openNew();
  await press(/^Who is this invoice for/);
  await screen.findByPlaceholderText('Search name, phone or email');
  expect(screen.queryByText('New customer')).toBeNull();
});

test('an issued invoice changes only in its texts, account and design, and an untouched text keeps its table', async () => {
  const { id } = SEEDED_INVOICES.partlyPaid;
  const world = await openEdit(id);
  const before = structuredClone(stored(world, id));
  await screen.findAllByText(/money is recorded against it/);
  expect(screen.getByLabelText('Invoice title')).toBeDisabled();
  await openTab('Items & Pricing');
  expect(screen.queryByRole('button', { name: /\. Edit$|^Add line|^Tax type|^Clear/ })).toBeNull();

  await openTab('Terms & Notes');
  await press('Edit terms & conditions');
  await press('Done, nothing changed');
  expect(screen.getByRole('button', { name: 'Save changes' })).toBeDisabled();

  await press('Use a saved refund policy template');
  await press(/^Standard refunds, default\. /);
  await press('Undo');
  await screen.findByText(/^Refunds reach the paying account/);
  await press('Use a saved refund policy template');
  await press(/^Standard refunds, default\. /);
  await press('Edit refund policy');
  await type(/block 1 of 1$/, 'Within a week\n- less <fees>');
  await press('Cancel');
  await answerAlert('Discard your changes?', 'Keep writing');
  await press('Done');
  await press('Use another bank account');
  await press(/^Payments from abroad/);
  await openTab('PDF Settings');
  await press('Teal', 'radio');
  await press('Save changes');

  await waitFor(() => expect(router.left).toHaveBeenCalled());
  expect(stored(world, id)).toMatchObject({
    terms: before?.terms,
    totals: before?.totals,
    refundPolicy: '<p>Within a week</p><ul><li><p>less &lt;fees&gt;</p></li></ul>',
    bankDetails: { swiftCode: 'MLBRINBB' },
    pdfSettings: { colorTheme: 'teal' },
  });
});

test.each([
  [<NewInvoiceRoute key="new" />, 'Your role cannot raise invoices'],
  [<EditInvoiceRoute key="edit" />, 'Your role cannot edit invoices'],
])('a consultant is turned away (%#)', async (route, title) => {
  await openScreen(route, { params: { id: SEEDED_INVOICES.draft.id } });
  expect(await screen.findByText(title)).toBeOnTheScreen();
});

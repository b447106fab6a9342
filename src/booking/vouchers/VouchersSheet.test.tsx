import { seedBookings } from '@service/bookings/bookingSeeds';
import { UNDELIVERABLE } from '@service/confirmation/confirmationSeeds';
import { SEEDED_BOOKINGS } from '@service/seeded';
import { recordsOf } from '@service/World';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { holdBack } from '@tests/holdBack';
import { expectSnackbar, openScreen, press, pressLast } from '@tests/openScreen';

import { api } from '@/core/api/api';
import { shareDownload } from '@/core/files/shareDownload';
import { voucherSection } from '@/records/bookings/readiness/voucherReadiness';

import * as deskModel from './data/buildVoucherDesk';
import { VouchersSheet } from './VouchersSheet';

jest.mock('@/core/files/shareDownload');

const { id } = SEEDED_BOOKINGS.vouchered;
const CABS = 'Spice Route Cabs';
const onClose = jest.fn();

async function open(opening: Parameters<typeof openScreen>[1] = {}) {
  const world = await openScreen(<VouchersSheet bookingId={id} onClose={onClose} />, opening);
  await screen.findByText('1 of 7 sent');
  return world;
}
// Counted, because printing the found element takes seconds, and the snackbar would be gone by then.
const gone = (text: string) => waitFor(() => expect(screen.queryAllByText(text).length).toBe(0));
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

afterEach(() => jest.restoreAllMocks());

it('issues the vouchers, e-mails the guest copies and finds them in the register', async () => {
  const world = await open();
  const posts = jest.spyOn(api, 'post');
  await press('Issue 4 vouchers');
  expect(screen.getByText(/^Write why you are issuing despite the policy/)).toBeTruthy();
  type('Why issue it anyway', ' Confirmed by phone ');
  world.faults.push({ path: '/vouchers/issue', status: 500, body: { message: 'The printer jammed' } });
  const answer = holdBack(world, { path: '/vouchers/eligibility' });
  await press('Issue 4 vouchers');

  // The last call has gone, and the desk is locked until it shows the new copies.
  await waitFor(() => expect(world.faults).toEqual([]));
  expect(screen.getByRole('button', { name: `Send ${CABS}` })).toBeDisabled();
  expect(screen.queryByText('3 of 4 issued')).toBeNull();
  answer();
  await screen.findByText('3 of 4 issued');
  expect(screen.getByText('Tea Ridge Bungalows — The printer jammed')).toBeTruthy();
  const reasons = posts.mock.calls.map(([, body]) => (body as { override?: object }).override);
  expect(reasons).toEqual([undefined, { reason: 'Confirmed by phone' }, undefined, undefined]);

  await press('Send these 3');
  expect(screen.getByText('3 documents')).toBeTruthy();
  type('Add an email address', UNDELIVERABLE);
  await press('Send email');
  await expectSnackbar('The mail server refused the address.');
  type('Add an email address', '');
  await press('Send email');
  await screen.findByText('4 of 7 sent');

  await press(/^History/, 'tab');
  expect(await screen.findByText('Issued with override: Confirmed by phone')).toBeTruthy();
  expect(screen.getAllByText(/^Issued .* · Emailed to /)).toHaveLength(4);
  const booking = recordsOf(world, seedBookings).bookings.find(({ _id }) => _id === id);
  expect(voucherSection(booking?.selectedPackage).sent).toBe(2);
});

it('issues nothing again that a colleague has issued since the desk was opened', async () => {
  const world = await open();
  const booking = recordsOf(world, seedBookings).bookings.find(({ _id }) => _id === id);
  const stay = booking?.selectedPackage?.accommodations?.find(({ hotelName }) => hotelName === 'Tea Ridge Bungalows');
  Object.assign(stay ?? {}, { vouchers: [{ voucherNumber: 'VC-77', status: 'issued' }] });
  const posts = jest.spyOn(api, 'post');
  await press('Issue 4 vouchers');
  type('Why issue it anyway', 'Confirmed by phone');
  await press('Issue 4 vouchers');
  await screen.findByText('3 of 4 issued');
  expect(posts).toHaveBeenCalledTimes(3);
  screen.getByText('Tea Ridge Bungalows — Issued meanwhile, so not issued again');
  screen.getByRole('button', { name: 'Send these 3' });
});

it('judges by the booking what was issued and voided when the answers are lost', async () => {
  const lost = { method: 'POST', drop: true };
  const world = await open({ as: 'owner' });
  const issue = async (name: string) => {
    await press(`Issue ${name}`);
    await pressLast('Issue');
  };
  world.faults.push({ path: '/vouchers/issue', ...lost });
  await issue('English-speaking guide');
  await screen.findByText('The voucher may not have been issued');
  world.faults.push({ path: '/vouchers/issue', ...lost, afterwards: true });
  await issue('English-speaking guide');
  await screen.findByText('1 voucher issued');
  expect(screen.getByRole('button', { name: 'Send it' })).toBeTruthy();

  await press('More for English-speaking guide');
  await press('Void guest copy…');
  type('Why is it being withdrawn', 'Another guide');
  world.faults.push({ path: '/void', ...lost });
  await press('Void voucher');
  await expectSnackbar(/^No answer came\./);
  world.faults.push({ path: '/void', ...lost, afterwards: true });
  await press('Void voucher');
  await expectSnackbar('Voucher voided');
});

it('selects without building the desk again, and a filter drops what it hides', async () => {
  await open();
  const build = jest.spyOn(deskModel, 'buildVoucherDesk');
  await press('Select Fort Lantern House', 'checkbox');
  await press(`Select ${CABS}`, 'checkbox');
  expect(screen.getByText('2 selected')).toBeTruthy();
  await press('Not sent, 1');
  expect(screen.getByText('1 selected')).toBeTruthy();
  expect(build).not.toHaveBeenCalled();
});

it('tells for how many movements a send was recorded and a copy voided', async () => {
  const world = await open({ as: 'owner' });
  await press(`Send ${CABS}`);
  await press('Another way', 'radio');
  world.faults.push({ path: '/mark-sent', status: 500 });
  await press('Record as sent');
  await expectSnackbar('Recorded for 2 of 3');
  await gone('Which copy');

  const voidCopy = async () => {
    await press(`More for ${CABS}`);
    await press('Void guest copy…');
    type('Why is it being withdrawn', 'Another operator');
    await press('Void voucher');
    await gone('Void this voucher?');
  };
  world.faults.push({ path: '/void', status: 500, times: 2 });
  await voidCopy();
  await expectSnackbar(/^Voided for 1 of 3 lines/);
  // The call for the line that has no copy any more fails, and that is no matter.
  await voidCopy();
  await expectSnackbar('Voucher voided');
});

it('sends nothing to the supplier that was written for the traveller', async () => {
  await open();
  const posts = jest.spyOn(api, 'post');
  await press('More for Fort Lantern House');
  await press('Send…');
  type('Add an email address', 'spouse@mail.example');
  type('Message', 'Have a lovely honeymoon!');
  await press('Supplier copy', 'radio');
  expect(screen.getByLabelText('Message')).toHaveDisplayValue('');
  await press('Guest copy', 'radio');
  expect(screen.getByLabelText('Message')).toHaveDisplayValue('Have a lovely honeymoon!');
  await press('Supplier copy', 'radio');
  await press('Send email');
  await gone('Which copy');
  expect(posts.mock.lastCall?.[1]).toMatchObject({ recipients: ['reservations@supplier.example'], message: '' });
});

it('builds a pack of the chosen kinds, saves it under a plain name and drops it once a voucher is reissued', async () => {
  await open();
  await press('Travel pack', 'tab');
  await press('Include Activities & extras', 'checkbox');
  const outdated = '1 voucher is out of date. Reissue or void it first.';
  await screen.findByText(outdated);
  await press('Include Hotels', 'checkbox');
  expect(screen.queryByText(outdated)).toBeNull();
  await press('Include Hotels', 'checkbox');
  await press('Build pack — 5 vouchers');
  await expectSnackbar('Pack built with 6 services — 1 with no issued voucher yet');
  const name = `Travel_Documents_${SEEDED_BOOKINGS.vouchered.number}.pdf`;
  jest.mocked(shareDownload).mockRejectedValueOnce(new Error());
  await press(`Download ${name}`);
  await expectSnackbar('The pack could not be downloaded. Build it again.');
  expect(shareDownload).toHaveBeenCalledWith(expect.any(String), expect.objectContaining({ name }));
  await waitFor(() => expect(screen.getByRole('button', { name: `Download ${name}` })).toBeEnabled());

  await press('Services', 'tab');
  await press(/^Reissue /);
  await pressLast('Issue');
  await screen.findByText('1 voucher issued');
  await press('Travel pack', 'tab');
  expect(screen.queryByText(outdated)).toBeNull();
  expect(screen.queryByText('Built')).toBeNull();
});

it('opens a downloaded voucher over none of the desk’s other sheets', async () => {
  await open();
  await press('More for Fort Lantern House');
  await press('Download guest copy');
  await waitFor(() => expect(shareDownload).toHaveBeenCalled());
  const isWanted = jest.mocked(shareDownload).mock.lastCall?.[1].isWanted;
  expect(isWanted?.()).toBe(true);
  await press('Issue 4 vouchers');
  expect(isWanted?.()).toBe(false);
});

it('opens without the policy check, and only to read for a viewer', async () => {
  await open({ as: 'viewer', faults: [{ path: '/eligibility', status: 500 }] });
  expect(screen.getByText(/^Couldn’t check the voucher policy/)).toBeTruthy();
  expect(screen.getByRole('button', { name: 'View Fort Lantern House' })).toBeTruthy();
  expect(screen.queryByRole('button', { name: /^(Issue|Reissue|Send) / })).toBeNull();
  fireEvent(screen.getByRole('button', { name: `${CABS}, Not sent` }), 'longPress');
  expect(screen.queryByText('1 selected')).toBeNull();
});

/*
 * Exercises the customer sheet through its rendered screen against a simulated service. A test
 * opens the sheet as some user, types and presses as an agent would, then checks the screen, the
 * api calls sent and the records the service holds. Failures are staged by pushing faults, matched
 * by path, into the world that opening returns. Spies on the api are set after opening, so calls
 * made while loading are not counted.
 */
import { seedBookings } from '@service/bookings/bookingSeeds';
import { UNDELIVERABLE } from '@service/confirmation/confirmationSeeds';
import { idOf } from '@service/ids';
import { SEEDED_BOOKINGS } from '@service/seeded';
import { recordsOf, type World } from '@service/World';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { answerAlert, expectSnackbar, openScreen, press } from '@tests/openScreen';
import { router } from '@tests/router';
import { Linking } from 'react-native';

import { api } from '@/core/api/api';
import { readAmount } from '@/records/bookings/readAmount';
import { useDialogStore } from '@/ui/dialog/dialogStore';

import { ShareWithCustomerSheet, type ShareWithCustomerSheetProps } from './ShareWithCustomerSheet';

const { id } = SEEDED_BOOKINGS.readyToConfirm;
const onClose = jest.fn();

/**
 * Both arguments override the defaults because they are spread last: { as: 'viewer' } replaces the
 * owner, and a bookingId in props replaces the usual booking.
 */
async function open(opening: Parameters<typeof openScreen>[1] = {}, props: Partial<ShareWithCustomerSheetProps> = {}) {
  const world = await openScreen(<ShareWithCustomerSheet bookingId={id} onClose={onClose} {...props} />, {
    as: 'owner',
    ...opening,
  });
  // The end of loading is awaited, not its success, so a test may also open onto a failed read.
  await waitFor(() => expect(screen.queryByText('Loading…')).not.toBeOnTheScreen());
  return world;
}
/**
 * Looks in the service's records, not at the screen, and for the default booking only; a test that
 * opens another one can't use it.
 */
const bookingIn = (world: World) => recordsOf(world, seedBookings).bookings.find(({ _id }) => _id === id);
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const button = (name: string) => screen.getByRole('button', { name });

// onClose is shared by all tests here, so without clearing it the exact call counts below would
// include those of earlier tests.
afterEach(() => {
  jest.restoreAllMocks();
  onClose.mockClear();
});

it('sends a pending booking’s confirmation with the unsaved content, and thereby confirms it', async () => {
  const world = await open({}, { panelTop: 40 });
  const posts = jest.spyOn(api, 'post');
  const lead = bookingIn(world)?.metadata?.leadTraveller?.email;
  // Typed without pressing Done: the pending text must still count as a recipient, after the chip
  // on file.
  type('To address', 'spouse@example.com');
  type('Opening message', 'Namaste!');
  await press('Preview');
  // Nothing has been saved at this point, so the preview has to be made from the draft, with the
  // typed opening between greeting and first section.
  await screen.findByText(/^Dear .*\s+Namaste!\s+Who is travelling/);
  await press('Back to email');

  await press('Send email');
  await expectSnackbar(`Booking confirmation emailed to ${lead} · booking marked Confirmed`);
  // lastCall picks the send out from any post made before it.
  expect(posts.mock.lastCall?.[1]).toMatchObject({
    recipientEmail: `${lead}, spouse@example.com`,
    content: { intro: 'Namaste!' },
  });
  // Checks the claims at their source: the stored status, and a sheet that closed exactly once.
  expect([bookingIn(world)?.status, onClose.mock.calls.length]).toEqual(['confirmed', 1]);
});

it('shows the booking as confirmed when only the send failed, and an undelivered mail as not received', async () => {
  const world = await open();
  // Counts the marking as confirmed across both sends. The first attempt does it although its mail
  // fails, and the second must not repeat it.
  const marks = jest.spyOn(api, 'patch');
  // The body holds two texts; the one under msg is what the agent must see.
  world.faults.push({
    path: '/send-customer',
    status: 502,
    body: { msg: 'The mail server is down.', message: 'Bad gateway' },
  });
  await press('Send email');
  await screen.findByText('The mail server is down.');
  await waitFor(() => expect(screen.queryByText('Booking status')).not.toBeOnTheScreen());

  // Matches the chip's remove button whatever address is on file.
  await press(/^Remove .*@/);
  type('To address', UNDELIVERABLE);
  await press('Send email');
  await screen.findByText(`Not delivered to ${UNDELIVERABLE} — No such mailbox. The customer has not received it.`);
  await screen.findByText('Booking confirmation — not delivered · Email');
  // One marking for two attempts, and the sheet is still open, since neither mail arrived.
  expect([marks.mock.calls.length, onClose.mock.calls.length]).toEqual([1, 0]);
});

it('knows a mail that bounced though its answer was lost, and sends the next one to another address', async () => {
  const world = await open();
  await press(/^Remove .*@/);
  type('To address', UNDELIVERABLE);
  // The service carries out the send and only its answer is lost, so the sheet has to learn of the
  // bounce in some other way than from the reply.
  world.faults.push({ path: '/send-customer', drop: true, afterwards: true });
  await press('Send email');
  await screen.findByText(`Not delivered to ${UNDELIVERABLE} — No such mailbox. The customer has not received it.`);
  // No chip is removed first, yet the snackbar names the spouse alone: the address that bounced
  // must have left the To line by itself.
  type('To address', 'spouse@example.com');
  await press('Send email');
  await expectSnackbar('Booking confirmation emailed to spouse@example.com');
});

it('composes the WhatsApp text until the agent types, and names a failed marking beside the recorded send', async () => {
  const world = await open({}, { initialTab: 'whatsapp' });
  const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  await screen.findByDisplayValue(/\*Payments\*/);
  const posts = jest.spyOn(api, 'post');
  // Pressed in one go without waiting in between, so that both changes end up in a single request
  // for a new text.
  for (const name of ['Payments', 'Travel documents']) fireEvent.press(screen.getByRole('switch', { name }));
  // The text on screen no longer fits the switches until the new one arrives, so it can't be sent
  // meanwhile.
  expect(button('Open WhatsApp')).toBeDisabled();
  await screen.findByDisplayValue(/confirmed\s+\*Cancellation policy\*/);

  type('WhatsApp message', 'My own words');
  // Once the agent has typed, a switch must leave the text alone; the count of posts below proves
  // that none was sent for it.
  await press('Payments', 'switch');
  type('WhatsApp number', '98765 43210');
  await press('Open WhatsApp');
  await screen.findByText('Sent it? Mark it as sent so the booking knows.');
  expect(opened).toHaveBeenCalledWith('https://wa.me/?text=My%20own%20words');
  // The one post is for the two switches above. Neither the later switch nor opening WhatsApp adds
  // another.
  expect(posts).toHaveBeenCalledTimes(1);

  // Only the status change fails. The send stays recorded, and the message has to tell both, with
  // the reason from msg at its end.
  world.faults.push({ path: '/status', status: 409, body: { msg: 'It is on hold' } });
  await press('Mark as sent');
  await expectSnackbar(
    'Recorded: confirmation sent on WhatsApp to 98765 43210. The booking is still Provisional: It is on hold.',
  );
});

it('fills the form from the first read that succeeds, and keeps what was edited through a failed one', async () => {
  // Given with the opening, this fault meets the very first read; one pushed afterwards would come
  // too late.
  const world = await open({ faults: [{ path: '/confirmation', status: 404, body: {} }] });
  expect(screen.getByText('The booking could not be loaded (404).')).toBeTruthy();
  await press('Try again');
  await screen.findByDisplayValue(/^Booking confirmed: /);

  type('Sign-off', 'Bon voyage');
  await press('Edit schedule');
  const saved = jest.spyOn(api, 'put');
  // The getter aims the fault at the right moment: until a put has been made its path is 'no
  // call', afterwards '/confirmation'. So the schedule is saved and the read that follows it is
  // dropped.
  const offlineOnceSaved = {
    get path() {
      return saved.mock.calls.length > 0 ? '/confirmation' : 'no call';
    },
    drop: true,
  };
  world.faults.push(offlineOnceSaved);
  await press('Save schedule');
  await screen.findByText('The server could not be reached.');
  await press('Try again');
  await waitFor(() => expect(screen.queryByText('This booking could not be opened')).not.toBeOnTheScreen());
  // The sign-off was never saved, so it must outlast both the schedule's save and the failed read.
  expect(screen.getByDisplayValue('Bon voyage')).toBeTruthy();

  // Leaving for the editor would lose the sign-off, so the question comes first and onClose waits
  // for the answer.
  await press('Edit policy');
  expect(onClose).not.toHaveBeenCalled();
  await answerAlert('Discard your changes?', 'Discard');
  expect([onClose.mock.calls.length, router.push.mock.calls]).toEqual([1, [[`/booking/edit/${id}?tab=cancellation`]]]);
});

it('saves a new document for the booking, and goes back to the agency’s', async () => {
  await open({}, { initialTab: 'documents' });
  await press('Add a document');
  await press('Photo ID', 'radio');
  await press('Add');
  // The tab's name carries the count: six with the photo ID added, and five again once the booking
  // follows the agency's list.
  expect(screen.getByRole('tab', { name: 'Documents, 6' })).toBeTruthy();
  await press('Save for this booking');
  await expectSnackbar('Saved for this booking');
  await press('Use the agency default');
  await expectSnackbar('This booking now follows the agency default');
  expect(screen.getByRole('tab', { name: 'Documents, 5' })).toBeTruthy();
});

it('asks before it closes over changes, and before it gives every customer what was written for one', async () => {
  await open();
  const puts = jest.spyOn(api, 'put');
  const message = () => useDialogStore.getState().current?.message;
  type('Opening message', 'Dear Karan, your wheelchair is booked.');
  await press('Payments', 'switch');
  await press('Close');
  await answerAlert('Discard your changes?', 'Keep editing');
  await press('Save as default for all bookings');
  // The $ after Payments makes sure that no other section is listed as left out.
  await waitFor(() => expect(message()).toMatch(/“Dear Karan, your wheelchair is booked\.”\s+Left out:\s+Payments$/));
  await answerAlert('Save as default for all bookings?', 'Cancel');
  expect([puts.mock.calls.length, onClose.mock.calls.length]).toEqual([0, 0]);

  // With the opening empty and Payments back on, only the removed document differs. The warning
  // does not cover documents, so this save goes through without a question.
  type('Opening message', '');
  await press('Payments', 'switch');
  await press('Documents', 'tab');
  await press(/^Remove Government photo ID/);
  await press('Save as default for all bookings');
  await expectSnackbar('Saved as the default for all bookings');
  // Closes without asking, as the save has left nothing unsaved.
  await press('Close');
  expect(onClose).toHaveBeenCalled();
});

it('saves what was changed here over what a colleague has saved since, and nothing while that can’t be read', async () => {
  const world = await open();
  const content = { intro: 'Namaste', sections: { payments: false }, documents: [] };
  // Plays the colleague's part by writing to the service behind the open sheet, which still shows
  // the older content. The spy is set afterwards so that this put is not counted.
  await api.put(`/bookings/${id}/confirmation-content`, { content });
  const puts = jest.spyOn(api, 'put');
  type('Sign-off', 'Bon voyage');
  // A save first reads the record again. When that read fails, writing would mean overwriting
  // changes the sheet has not seen.
  world.faults.push({ path: '/confirmation', status: 500, body: {} });
  await press('Save for this booking');
  await expectSnackbar('Nothing has been saved. The booking could not be loaded (500).');
  expect(puts).not.toHaveBeenCalled();
  await press('Save for this booking');
  await expectSnackbar('Saved for this booking');
  // The colleague's three fields survive and only the sign-off changed here is laid over them; the
  // opening then appears on screen as well.
  expect(puts.mock.lastCall?.[1]).toEqual({ content: { ...content, closing: 'Bon voyage' } });
  expect(screen.getByLabelText('Opening message')).toHaveDisplayValue('Namaste');
});

it('lets the accountant change the schedule, but neither send nor save', async () => {
  const world = await open({ as: 'accountant' });
  const puts = jest.spyOn(api, 'put');
  type('Sign-off', 'Regards');
  expect(button('Send email')).toBeDisabled();
  expect(button('Save for this booking')).toBeDisabled();

  await press('Edit schedule');
  expect(screen.getByDisplayValue('Late check-out')).toBeDisabled();
  fireEvent.changeText(screen.getByDisplayValue('Balance'), 'Last payment');
  // An amendment is applied meanwhile.
  const payments = bookingIn(world)?.payments;
  // The added instalment, the amendment charges and the total all grow by the same 20_000, so the
  // stored schedule still adds up.
  const totalAmount = readAmount(payments?.totalAmount) + 20_000;
  const added = { _id: idOf('instalment', 999), label: 'Sunset cruise', dueAmount: 20_000, amendmentId: 'm1' };
  Object.assign(payments ?? {}, {
    totalAmendmentCharges: readAmount(payments?.totalAmendmentCharges) + 20_000,
    totalAmount,
    installments: [...(payments?.installments ?? []), { ...added, dueDate: '2031-01-01' }],
  });
  // The blocker's message is the one to be shown, in place of the bare 'No' in msg.
  world.faults.push({
    path: '/payment-schedule',
    status: 409,
    body: { msg: 'No', blockers: [{ message: 'It is invoiced.' }] },
  });
  await press('Save schedule');
  await screen.findByText('It is invoiced. Nothing was saved.');
  await press('Save schedule');
  await expectSnackbar('Payment schedule saved');
  // The new total shows that the save took in the amendment, which was applied after the editor
  // had been opened.
  expect(puts.mock.lastCall?.[1]).toMatchObject({ totalAmount });
  const labels = bookingIn(world)?.payments?.installments?.map(({ label }) => label);
  // The accountant's new label and the instalment added meanwhile must both be kept, neither
  // overwriting the other.
  expect(labels?.slice(2)).toEqual(['Last payment', 'Late check-out', 'Sunset cruise']);
  await press('WhatsApp', 'tab');
  await screen.findByDisplayValue(/\*Payments\*/);
  expect(button('Mark as sent')).toBeDisabled();
});

it('shows a viewer the trip link, and no way to revoke it or into the editor', async () => {
  await open({ as: 'viewer' }, { bookingId: SEEDED_BOOKINGS.abroad.id, initialTab: 'link' });
  // Waiting for the count first shows that the link has loaded; checked sooner, a missing button
  // would prove nothing.
  await screen.findByText('Opened 4 times');
  expect(screen.queryByText(/^(Revoke link|Customise the page)$/)).toBeNull();
  await press('Email', 'tab');
  await screen.findByText('Before you send');
  expect(screen.queryByRole('button', { name: /^(Fix|Edit policy)$/ })).toBeNull();
});

it('revokes the trip link and creates another', async () => {
  await open({}, { bookingId: SEEDED_BOOKINGS.abroad.id, initialTab: 'link' });
  await screen.findByText('Opened 4 times');
  await press('Revoke this link');
  await answerAlert('Revoke the link?', 'Revoke now');
  await screen.findByText('No trip page link yet');
  await press('Create link');
  // The new link starts its own count and does not take over the four openings of the revoked one.
  await screen.findByText('Not opened yet');
  await press('Email', 'tab');
  await screen.findByText('The trip page link is live');
});

/*
 * Drives the booking chat panel and its unread badge through the screen, against a small world of
 * seeded records that answers the app's requests. A test usually trims the seeded chat, opens
 * `Host`, and then types, presses and polls through the helpers below. Failures are staged by
 * putting faults with a request path into the world, and emptying `world.faults` lets requests
 * through again. The query cache and the stored session are shared with the app code, so tests
 * refetch or wipe them directly rather than wait for timers.
 */
import { CHATS, seedChats } from '@service/chat/chatSeeds';
import { newWorld, recordsOf } from '@service/World';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { holdBack } from '@tests/holdBack';
import { cache } from '@tests/hookSession';
import { answerAlert, expectSnackbar, openScreen, press } from '@tests/openScreen';
import { getDocumentAsync } from 'expo-document-picker';
import { File, Paths } from 'expo-file-system';
import { useState } from 'react';
import { Text } from 'react-native';

import { api } from '@/core/api/api';
import { shareDownload } from '@/core/files/shareDownload';
import { pickPhotos } from '@/core/photos/pickPhotos';
import { wipeLocalData } from '@/core/session/wipeLocalData';
import { tokenStore } from '@/core/store/tokenStore';
import { cacheFiles } from '@/platform/cacheFiles';
import type { ConversationEntry } from '@/quotation/data/ConversationEntry';
import { Button } from '@/ui/buttons/Button';

import { BookingChatPanel } from './BookingChatPanel';
import * as thread from './thread/buildThread';
import { useBookingChatBadge } from './useChatBadge';

// Jest's Babel transform lifts these calls above the imports, so the panel already gets the
// replacements when it loads.
jest.mock('@/core/photos/pickPhotos');
jest.mock('@/core/files/shareDownload');
jest.mock('expo-document-picker', () => ({ getDocumentAsync: jest.fn() }));
// Puts back spies such as those on `api.post` and `FormData.prototype.append`, whose call counts
// would otherwise run on into the next test.
afterEach(() => jest.restoreAllMocks());

/**
 * Plays the screen that owns the panel. The badge hook stays mounted while the panel comes and
 * goes, so a test can close the chat and then read what is still counted as unseen.
 */
function Host({ id = CHATS.varied, open: opensAtOnce = true }) {
  const [open, setOpen] = useState(opensAtOnce);
  return (
    <>
      <Text>{`${useBookingChatBadge(id, open)} unseen`}</Text>
      <Button label="Chat" onPress={() => setOpen(true)} />
      {open && <BookingChatPanel booking={{ _id: id }} panelTop={60} onClose={() => setOpen(false)} />}
    </>
  );
}

/**
 * Has to wait, because the composer appears only once the conversation has loaded.
 */
const box = () => screen.findByLabelText('Your reply');
/**
 * Replaces the whole text of the field; it does not append to it.
 */
const type = async (text: string) => fireEvent.changeText(await box(), text);
const hold = async (text: string | RegExp) => fireEvent(await screen.findByText(text), 'longPress');
/**
 * Refetches at once instead of waiting for the next poll. Query keys match by their beginning, so
 * the booking's id can be left out.
 */
const poll = () => act(() => cache.refetchQueries({ queryKey: ['bookings', 'conversation'] }));

async function close() {
  // Takes the last close button, the one of the topmost layer when several are drawn.
  // `getAllByRole` throws if there is none, so the cast hides no missing button.
  fireEvent.press(screen.getAllByRole('button', { name: 'Close' }).at(-1) as never);
  await screen.findByText(/unseen$/);
}

/** The stand-in list draws only its first ten rows. */
function shortChat() {
  const world = newWorld();
  // This is the very array that the map holds, so a test that changes `entries` later changes the
  // world's conversation as well.
  const entries = recordsOf(world, seedChats).talks.get(CHATS.varied) ?? [];
  entries.splice(8);
  return { world, entries };
}

// Three stages: a panel that failed to load marks nothing, a panel that showed its lines marks
// them, and wiping the phone's data forgets the marks.
it('marks lines as seen only once they have shown, whatever the phone’s clock says, and for this user alone', async () => {
  const { world, entries } = shortChat();
  // Dates the newest line a minute ahead of the phone. A mark taken from the phone's clock would
  // fall before it and leave it counted as unseen.
  Object.assign(entries[0] ?? {}, { communicationDate: new Date(Date.now() + 60_000).toISOString() });
  await openScreen(<Host />, { world, faults: [{ path: '/messages', status: 500 }] });
  await screen.findByText(/We could not load the conversation/);
  await close();
  await poll();
  await screen.findByText('2 unseen');

  await press('Chat');
  await screen.findByText('Awaiting your reply');
  // A failed refetch keeps the lines already loaded, so the thread must stay instead of giving way
  // to the error text.
  world.faults.push({ path: '/messages', status: 500 });
  await poll();
  expect(screen.getByText('Is this the beach by the hotel?')).toBeOnTheScreen();
  await close();
  await screen.findByText('0 unseen');

  act(wipeLocalData);
  // The new key mounts the host afresh, as for another user, and the closed panel cannot mark
  // anything.
  screen.rerender(<Host key="next user" open={false} />);
  await screen.findByText('2 unseen');
});

it('leaves the badge on a line that was not on screen', async () => {
  const { world, entries } = shortChat();
  await openScreen(<Host open={false} />, { world });
  await screen.findByText('2 unseen');
  // Arrives at the world after the phone's last read. It goes to the front because entries run
  // from the newest to the oldest.
  entries.unshift({ ...(entries[0] as ConversationEntry), _id: 'late', communicationDate: new Date().toISOString() });
  // Must be set before the panel opens: the refetch then fails and the panel shows only the older
  // lines from the cache.
  world.faults.push({ path: '/messages', status: 500, times: 9 });
  await press('Chat');
  await screen.findByText('Awaiting your reply');
  await close();
  await screen.findByText('0 unseen');
  // Now the late line can be read. It is newer than the mark, which stopped at the newest line
  // shown, so it counts as 1.
  world.faults = [];
  await poll();
  await screen.findByText('1 unseen');
});

it('keeps a reply until it is sent, through a closed panel and an edit, and clears it with the session', async () => {
  const { world } = shortChat();
  await openScreen(<Host />, { world });
  // The request hangs until `answer()` is called and then fails, which leaves time to type and to
  // close the panel in between.
  const answer = holdBack(world, { path: '/chat', status: 422 });
  await type('We are here.');
  const field = await box();
  fireEvent.press(screen.getByRole('button', { name: 'Send' }));
  expect(field).toHaveDisplayValue('');
  // The phone's own field may not have been emptied yet.
  fireEvent.changeText(field, 'We are here. Come');
  // The text just sent is cut from the start: “We are here. Come” less “We are here.” leaves “
  // Come”, with its space.
  expect(field).toHaveDisplayValue(' Come');
  // Now it has: what begins with the sent text was typed anew.
  fireEvent(field, 'selectionChange', { nativeEvent: { selection: { start: 0, end: 0 } } });
  fireEvent.changeText(field, 'We are here. Come');
  expect(field).toHaveDisplayValue('We are here. Come');
  fireEvent.changeText(field, 'Come in');
  await close();
  answer();
  await expectSnackbar('Your reply could not be sent. Try again.');

  await press('Chat');
  // The failed reply comes back in front of what was typed since, on a line of its own.
  expect(await box()).toHaveDisplayValue('We are here.\nCome in');
  await press('Send');
  await screen.findByText(/^We are here\. Come in$/);
  await type('Next');
  await hold(/^We are here\. Come in$/);
  await press('Edit');
  await type('We are there');
  await press('Cancel editing');
  // The draft “Next” was set aside while the edit used the same field, and returns when the edit
  // is cancelled.
  expect(await box()).toHaveDisplayValue('Next');

  // The panel stays open here, so the field on screen has to empty without being mounted again.
  act(() => wipeLocalData({ keepsUnfinished: true }));
  expect(await box()).toHaveDisplayValue('');
});

it('does not send a line twice whose answer was lost', async () => {
  // The world saves the line, but its answer is lost on the way back. The app must find the line
  // in the conversation instead of posting it again.
  await openScreen(<Host />, { ...shortChat(), faults: [{ path: '/chat', drop: true, afterwards: true }] });
  const post = jest.spyOn(api, 'post');
  await type('Once');
  await press('Send');
  await expectSnackbar('Reply sent');
  expect(await screen.findAllByText('Once')).toHaveLength(1);
  expect(post).toHaveBeenCalledTimes(1);
});

it('looks for a line in doubt before it is sent again, also after the panel was closed', async () => {
  const { world } = shortChat();
  await openScreen(<Host />, { world });
  await type('Once');
  // The second fault also blocks reading the conversation, so the app cannot tell whether the line
  // was saved and has to say that no answer came.
  world.faults.push({ path: '/chat', drop: true, afterwards: true }, { path: '/messages', status: 500, times: 99 });
  const post = jest.spyOn(api, 'post');
  await press('Send');
  await screen.findByText(/^No answer came/);
  await close();
  world.faults = [];
  await press('Chat');
  await press('Send');
  await expectSnackbar('Reply sent');
  // The spy was set before the first press, so one call means that the second press only looked
  // for the line and found it.
  expect(post).toHaveBeenCalledTimes(1);
});

// “Once” was saved. In the first row it is a full line of its own and is dropped, which leaves
// “Twice”; “Once more” is a different line and stays whole.
it.each([
  ['Once\nTwice', 'Twice'],
  ['Once more', 'Once more'],
])('with a line that had arrived after all, leaves of %j only %j to send', async (typed, left) => {
  const { world } = shortChat();
  await openScreen(<Host />, { world });
  await type('Once');
  world.faults.push({ path: '/chat', drop: true, afterwards: true }, { path: '/messages', status: 500, times: 99 });
  await press('Send');
  await screen.findByText(/^No answer came/);
  world.faults = [];
  await type(typed);
  await press('Send');
  await screen.findByText(/^Your earlier attempt was saved after all/);
  expect(await box()).toHaveDisplayValue(left);
});

it('keeps a photo out of the next session that was picked in the last', async () => {
  await openScreen(<Host />, shortChat());
  let choose = (_: Awaited<ReturnType<typeof pickPhotos>>) => {};
  // A promise runs its function at once, so `choose` is already the real resolver here and the
  // test decides when the photo arrives.
  jest.mocked(pickPhotos).mockReturnValue(new Promise((resolve) => (choose = resolve)));
  await press('Attach files');
  await press('Gallery');
  await screen.findByText('Preparing photos…');
  // Ends the session while the picker is still at work; the photo that comes next belongs to the
  // old one.
  await act(() => tokenStore.clear());
  await act(async () => choose([{ uri: 'file:///a.png', fileName: 'a.png', width: 1, height: 1 }]));
  expect(screen.queryByRole('button', { name: 'Remove a.png' })).toBeNull();
});

it('waits for a file from a cloud drive, and says so when it does not come, also after the panel was closed', async () => {
  await openScreen(<Host />, shortChat());
  // Holds the two ends of each copy in the order they were asked for: 0 is Visa.pdf and 1 is
  // Ticket.pdf. Film.pdf is refused by its size before any copy starts.
  const coming: { arrive: (file: { name: string; uri: string }) => void; fail: (reason: Error) => void }[] = [];
  jest
    .spyOn(cacheFiles, 'copy')
    .mockImplementation(() => new Promise((arrive, fail) => void coming.push({ arrive, fail })));
  const asset = { uri: 'content://drive/1', mimeType: 'application/pdf', lastModified: 0 };
  const assets = [
    { ...asset, name: 'Visa.pdf' },
    { ...asset, name: 'Ticket.pdf' },
    { ...asset, name: 'Film.pdf', size: 20_000_000 },
  ];
  jest.mocked(getDocumentAsync).mockResolvedValue({ canceled: false, assets });
  await press('Attach files');
  await press('Document');
  expect(await screen.findAllByText('Reading…')).toHaveLength(2);
  expect(screen.getByText('“Film.pdf” is larger than 10 MB.')).toBeOnTheScreen();
  expect(coming).toHaveLength(2);
  expect(screen.getByRole('button', { name: 'Send' })).toBeDisabled();

  const copy = new File(Paths.cache, 'visa');
  // 2,097,152 bytes are 2 × 1024 × 1024, shown as “2.0 MB”. The picker gave no size for this file,
  // so it has to come from the copy.
  copy.write(new Uint8Array(2_097_152));
  await act(async () => coming[0]?.arrive({ name: 'visa', uri: copy.uri }));
  expect(screen.getByText('2.0 MB')).toBeOnTheScreen();
  await close();
  await act(async () => coming[1]?.fail(new Error('No network')));
  await expectSnackbar('That could not be opened on this phone.');

  await press('Chat');
  expect(screen.queryByText('Ticket.pdf')).toBeNull();
  const append = jest.spyOn(FormData.prototype, 'append');
  await press('Send');
  // The file goes out from the copy's place but under the name it was picked with, not the copy's
  // “visa”.
  const sent = { uri: copy.uri, name: 'Visa.pdf', type: 'application/pdf' };
  await waitFor(() => expect(append).toHaveBeenCalledWith('files', sent));
});

it('keeps text and files when sending fails, and sends them once as a form', async () => {
  const world = await openScreen(<Host />, shortChat());
  jest.mocked(pickPhotos).mockResolvedValue([{ uri: 'file:///a.png', fileName: 'a.png', width: 1, height: 1 }]);
  await press('Attach files');
  await press('Gallery');
  await screen.findByRole('button', { name: 'Remove a.png' });
  await type(' Here it is ');
  const post = jest.spyOn(api, 'post');
  const append = jest.spyOn(FormData.prototype, 'append');
  world.faults.push({ path: '/chat', status: 422 });
  await press('Send');
  await screen.findByText('Your reply could not be sent. Try again.');
  expect(post).toHaveBeenCalledWith(
    expect.any(String),
    expect.any(FormData),
    expect.objectContaining({ timeout: 120_000 }),
  );
  // The spaces around the typed text are gone, and the text goes into the form before the file.
  expect(append.mock.calls).toEqual([
    ['body', 'Here it is'],
    ['files', { uri: 'file:///a.png', name: 'a.png', type: 'image/jpeg' }],
  ]);

  await press('Remove a.png');
  const send = screen.getByRole('button', { name: 'Send' });
  // Both presses fall into one `act`, before a new drawing could disable the button. The two posts
  // counted below are the failed one and a single one from this pair.
  act(() => [1, 2].forEach(() => void fireEvent.press(send)));
  await expectSnackbar('Reply sent');
  await screen.findByText('Here it is');
  expect(post).toHaveBeenCalledTimes(2);
  expect(await box()).toHaveDisplayValue('');
});

it('counts long replies and refuses too long ones, without drawing the thread again', async () => {
  await openScreen(<Host />, shortChat());
  await type('x'.repeat(1600));
  // Set after the first typing, so it counts only what the second typing causes. A call would mean
  // that the thread was drawn again for a key press.
  const drawn = jest.spyOn(thread, 'authorOf');
  expect(screen.queryByText(/\/ 2000/)).toBeNull();
  await type('x'.repeat(2001));
  expect(screen.getByText('2001 / 2000')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Send' })).toBeDisabled();
  expect(drawn).not.toHaveBeenCalled();
});

it('edits an own line in a blocked chat, and stops editing a line that is deleted', async () => {
  await openScreen(<Host id={CHATS.blocked} />);
  await screen.findByText(/This booking is cancelled/);
  // No new reply can be written here, yet the same field opens for editing a line that was already
  // sent.
  expect(await box()).toBeDisabled();
  await hold(/Get well soon/);
  await press('Edit');
  expect(await screen.findByRole('button', { name: 'Save edit' })).toBeDisabled();
  await type('Get well!');
  await press('Save edit');
  await hold(/^Get well!\s+edited$/);

  await press('Edit');
  // Deletes the line while it is being edited. The composer must leave edit mode and not keep the
  // text of a line that is gone.
  await hold(/^Get well!\s+edited$/);
  await press('Delete');
  await answerAlert('Delete this message?', 'Delete');
  await waitFor(() => expect(screen.queryByText('Edit message')).not.toBeOnTheScreen());
  expect(await box()).toHaveDisplayValue('');
});

it('brings the composer when the chat is turned on', async () => {
  await openScreen(<Host id={CHATS.off} />);
  await screen.findByText(/Turn it on from the ⋮ menu/);
  // A chat that is off and holds no messages has no composer at all, unlike the blocked one, whose
  // field is only disabled.
  expect(screen.queryByLabelText('Your reply')).toBeNull();
  await press('More options');
  await press('Customer chat');
  await press('On for this booking', 'radio');
  await expectSnackbar('The customer chat is on');
  await box();
});

it('lets a reader open photos and files, and write nothing', async () => {
  await openScreen(<Host />, { as: 'viewer', ...shortChat() });
  jest.mocked(shareDownload).mockRejectedValue(new Error('No room'));
  await press('Open Consent form.docx');
  await expectSnackbar('The file could not be downloaded. Try again.');
  expect(screen.queryByLabelText('Your reply')).toBeNull();
  await press('Photo Pool.jpg');
  // The viewer opens at the photo pressed, the second of its message, not at the first.
  await screen.findByText('2 of 3');
});

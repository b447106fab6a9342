/*
 * Runs a share sheet with its real parts: `Offer` makes the share state, `ShareSheet` passes on
 * the record it shows, and `Body` fills a chat page and a files page. Sending starts a `write`
 * whose promise stays pending in `writes`, so a test can press, turn pages or unmount meanwhile,
 * then settle it with `finish` or `fail`. The last test renders `LinkBlock` alone on fake timers.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { AppRoot, press } from '@tests/openScreen';
import { useState } from 'react';
import { Linking, Modal, TextInput } from 'react-native';

import { whatsappTextUrl } from '@/core/contact/contactLinks';
import { recordThenOpen } from '@/core/contact/recordThenOpen';
import { shareDownload } from '@/core/files/shareDownload';
import { snackbar, useSnackbar } from '@/core/snackbar/snackbar';

import { LinkBlock } from './LinkBlock';
import { PdfList, type PdfListProps } from './PdfList';
import { ShareButton } from './ShareButton';
import { SharePages } from './SharePages';
import { ShareSheet } from './ShareSheet';
import { type Share, type ShareOptions, useShareSheet } from './useShareSheet';

jest.mock('@/core/files/shareDownload');

type Tab = 'chat' | 'files';
const TABS = [
  { key: 'chat', label: 'Chat' },
  { key: 'files', label: 'Files' },
] as const;

const onClose = jest.fn();
const refetch = jest.fn();
/**
 * The handles of the writes begun in the current test, in order; the length tells how many were
 * started.
 */
let writes: { resolve: (value?: unknown) => void; reject: (error: Error) => void }[];
const write = () => new Promise((resolve, reject) => writes.push({ resolve, reject }));

type Given = Partial<ShareOptions<Tab>> & { phone?: string | null; failure?: string; list?: PdfListProps['list'] };

function Body({ share, phone, list }: { share: Share<Tab>; phone: string; list: PdfListProps['list'] }) {
  const [text, setText] = useState('Hello');
  const send = () =>
    share.run('send', async () => {
      // The close waits for this step, so a rejection here skips it and leaves the sheet open.
      await recordThenOpen({ record: write, notRecorded: () => 'Not recorded.', link: whatsappTextUrl(phone, text) });
      share.close();
    });
  const chat = {
    body: <TextInput accessibilityLabel="Text" value={text} onChangeText={setText} />,
    actions: <ShareButton share={share} action="send" label="Send" onPress={send} />,
  };
  const files = { body: <PdfList share={share} list={list} fileName="Offer.pdf" emptyDetail="" /> };
  return <SharePages share={share} pages={{ chat, files }} />;
}

/**
 * Defaults replace undefined only: `phone={null}` reaches the sheet as null, a record that is not
 * there.
 */
function Offer({ phone = '+91 98765 43210', failure, list = { data: [], error: null, refetch }, ...options }: Given) {
  const share = useShareSheet<Tab>({ tabs: TABS, onClose, ...options });
  return (
    <ShareSheet share={share} title="Share" record={phone} failure={failure}>
      {(shown) => <Body share={share} phone={shown} list={list} />}
    </ShareSheet>
  );
}

const open = (given: Given = {}) => render(<Offer {...given} />, { wrapper: AppRoot });
/**
 * Settles the first write, and does nothing if none was begun, so Send has to be pressed before.
 * The async `act` lets the updates that follow finish before the test goes on.
 */
const fail = () => act(async () => writes[0]?.reject(new Error('500')));
const finish = () => act(async () => writes[0]?.resolve());

beforeEach(() => {
  // A fresh array, so that `writes[0]` cannot be a write of an earlier test.
  writes = [];
  jest.clearAllMocks();
  jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
});

it('keeps its last record and what was typed when a later read fails', () => {
  // The record goes from absent to present and back to absent with a failure. The typed text lives
  // in the state of `Body`, so finding it at the end shows that `Body` stayed mounted.
  open({ phone: null });
  screen.rerender(<Offer />);
  fireEvent.changeText(screen.getByLabelText('Text'), 'Typed');
  screen.rerender(<Offer phone={null} failure="Cannot reach Kesmora." />);
  expect(screen.getByText('Cannot reach Kesmora.')).toBeTruthy();
  expect(screen.getByDisplayValue('Typed')).toBeTruthy();
});

it('writes once for two presses, stays open meanwhile, and opens the chat only after the record', async () => {
  open({ holdsOpen: true });
  const send = screen.getByRole('button', { name: 'Send' });
  // Both presses share one `act`, so the second comes before the button is rendered as disabled.
  // The single write expected below therefore cannot rest on the button's look alone.
  act(() => {
    fireEvent.press(send);
    fireEvent.press(send);
  });
  await press('Close');
  // One write begun, no close in spite of the press on Close, and no chat opened while the record
  // is pending.
  expect([writes.length, onClose.mock.calls, jest.mocked(Linking.openURL).mock.calls]).toEqual([1, [], []]);

  await finish();
  // The number is reduced to its digits: "+91 98765 43210" becomes "919876543210".
  expect(Linking.openURL).toHaveBeenCalledWith('https://wa.me/919876543210?text=Hello');
  expect(onClose).toHaveBeenCalledTimes(1);
});

// After the rule come two expectations: whether the failure shows on the Files page, and whether
// it shows again back on Chat. Under "own-page" it is hidden and returns; under "until-turned" the
// first turn drops it for good.
it.each([
  ['own-page', false, true],
  ['every-page', true, true],
  ['until-turned', false, false],
] as const)('shows a failure by the rule %s', async (errors, elsewhere, onReturn) => {
  open({ errors });
  await press('Send');
  await fail();
  expect(screen.getByText('Not recorded.')).toBeTruthy();
  expect(Linking.openURL).not.toHaveBeenCalled();
  await press('Files', 'tab');
  expect(!!screen.queryByText('Not recorded.')).toBe(elsewhere);
  await press('Chat', 'tab');
  expect(!!screen.queryByText('Not recorded.')).toBe(onReturn);
});

it('tells a failure in the snackbar, over the sheet, once its page is out of sight', async () => {
  // Raised before the sheet opens, to check that the sheet does not repeat a message that was
  // already there.
  snackbar('Hotel removed', { label: 'Undo', onPress: () => {} });
  open();
  const sheet = within(screen.UNSAFE_getByType(Modal));
  expect(sheet.queryByText('Undo')).toBeNull();
  await press('Send');
  await press('Files', 'tab');
  await fail();
  // Comparing the full list of matches with the one inside the modal proves that the text appears
  // once, and in the sheet.
  expect(screen.getAllByText('Not recorded.')).toEqual([sheet.getByText('Not recorded.')]);
});

// Each way to end the write is paired with the snackbar text it should leave. With the sheet
// unmounted, "every-page" has no page to show the failure on, so the snackbar has to tell it.
it.each([
  [fail, 'Not recorded.'],
  [finish, null],
])('closes nothing after it has gone, and still tells a failure (%#)', async (end, said) => {
  open({ errors: 'every-page' });
  await press('Send');
  screen.unmount();
  await end();
  expect([onClose.mock.calls, useSnackbar.getState().message]).toEqual([[], said]);
});

it('does not take an unreadable list of files for an empty one, and downloads a file that only has a view', async () => {
  // No data together with an error: `PdfList` must offer the retry and not the empty state, which
  // needs a loaded list of length 0.
  open({ initialTab: 'files', list: { data: undefined, error: new Error(), refetch } });
  expect(screen.queryByText('Nothing generated yet')).toBeNull();
  await press('Try again');
  expect(refetch).toHaveBeenCalled();

  // This file has no `url`, so the download has to fall back on `viewUrl`.
  screen.rerender(<Offer list={{ data: [{ cacheKey: 'a', viewUrl: 'http://view' }], error: null, refetch }} />);
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Download PDF' })));
  expect(shareDownload).toHaveBeenCalledWith('http://view', expect.objectContaining({ name: 'Offer.pdf' }));
});

it('says "Copied" until a while after the last copy', async () => {
  jest.useFakeTimers();
  render(<LinkBlock url="https://trip.example" copiedText="Link copied" />);
  const copyAndWait = async (ms: number) => {
    await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Copy link' })));
    act(() => jest.advanceTimersByTime(ms));
  };
  // The second copy comes 1000 ms after the first. Another 1799 ms makes 2799, past the first
  // copy's limit of 1800 but 1 ms short of the second's, so the label must still be there until
  // the last step of 1.
  await copyAndWait(1000);
  await copyAndWait(1799);
  expect(screen.getByText('Copied')).toBeTruthy();
  act(() => jest.advanceTimersByTime(1));
  expect(screen.queryByText('Copied')).toBeNull();
  jest.useRealTimers();
});

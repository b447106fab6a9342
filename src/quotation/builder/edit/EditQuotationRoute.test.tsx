/*
 * Drives the edit route against a simulated service and checks what ends up in the stored record,
 * the builder's store, the dialogs and the router. A test opens a seeded quotation over an
 * unfinished new draft, changes it through the store or a field, presses the update button and
 * answers the dialogs that come up. Faults pushed onto the world make requests fail, and a
 * simulated colleague's save moves the stored revision on while the editor still holds the old
 * one. The route reads the same store as the tests write to, so those writes are wrapped in act.
 */
import { idOf } from '@service/ids';
import { seedQuotations } from '@service/quotations/quotationSeeds';
import { recordsOf } from '@service/World';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { cache } from '@tests/hookSession';
import { heldDraft } from '@tests/openBuilder';
import { answerAlert, expectSnackbar, openScreen, press } from '@tests/openScreen';
import { router } from '@tests/router';
import { View } from 'react-native';

import { blankDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';
import { pressDialogButton } from '@/ui/dialog/dialog';
import { useDialogStore } from '@/ui/dialog/dialogStore';

import { noteUpload, setAssistantWork } from '../itinerary/useAssistantWork';
import { switchPackage } from '../packages/draftPackageOps';
import { EditQuotationRoute } from './EditQuotationRoute';

const BOOKED = idOf('quotation', 1);
const SENT_WITH_THREE_PACKAGES = idOf('quotation', 31);
const CONFLICT = 'Someone else saved this quotation';
/**
 * One object for the whole module, because the first test compares by identity: the draft that
 * comes back after an edit has to be this very object and not an equal copy.
 */
const UNFINISHED = { ...blankDraft(), destinations: ['Goa'] };

/**
 * An empty view is rendered first to get the world, so the unfinished draft is in the store before
 * the route mounts and has something to set aside. Waiting for the update button makes sure the
 * edit has begun before a test touches the draft.
 */
async function openEdit(id = SENT_WITH_THREE_PACKAGES) {
  const world = await openScreen(<View />, { params: { id } });
  useBuilder.getState().start(UNFINISHED);
  screen.rerender(<EditQuotationRoute />);
  await screen.findByRole('button', { name: 'Update quotation' });
  const stored = () =>
    recordsOf(world, seedQuotations).find(({ _id }) => _id === id) as ReturnType<typeof seedQuotations>[number];
  // Writes straight into the stored record and raises its revision by one, so the revision that
  // the open editor sends is out of date and its next save meets a conflict.
  const colleagueSaves = (fields: object = {}) =>
    Object.assign(stored(), { editRevision: stored().editRevision + 1, ...fields });
  return { world, stored, colleagueSaves };
}

const retitle = () => act(() => useBuilder.getState().patch({ subject: 'Mine' }));

/** Whether the seeded quotation draws warnings depends on the day. */
async function update() {
  // Confirms the warnings dialog if one came up. Any other dialog has no "Update anyway" button
  // and stays open for the test to answer.
  await press('Update quotation');
  const asked = useDialogStore.getState().current;
  const anyway = asked?.buttons.find(({ text }) => text === 'Update anyway');
  if (asked && anyway) act(() => pressDialogButton(asked, anyway));
}

test('only a change can be saved, and it leaves the rest and the unfinished new quotation as they were', async () => {
  const { world, stored } = await openEdit();
  // Cloned because the stored record can be changed in place; without the copy, the later
  // comparison could hold the packages against themselves.
  const { packageOptions } = structuredClone(stored());
  expect(screen.getByRole('button', { name: 'Update quotation' })).toBeDisabled();
  screen.getByText('Your customer keeps the version you sent until you share this update.');
  retitle();

  // Both reads fail when the cache is refreshed, so the steps after this show that a failed
  // background read neither closes the editor nor loses the change.
  world.faults.push({ path: '/quotations/', status: 500 }, { path: '/quotation-master-data/defaults', status: 500 });
  await act(() => cache.invalidateQueries());
  act(() => router.back());
  await answerAlert('Discard your changes?', 'Keep editing');

  await update();
  await expectSnackbar('Quotation QT-2031 updated');
  expect(stored()).toMatchObject({ metadata: { subject: 'Mine' }, packageOptions });
  expect(router.left).toHaveBeenCalledTimes(1);
  // Unmounting the route ends the edit, which brings the unfinished draft back into the store.
  screen.rerender(<View />);
  expect(heldDraft()).toBe(UNFINISHED);
});

test('a corrected age goes to the named child whom it came from, and is there when the quotation is opened again', async () => {
  const { stored } = await openEdit(idOf('quotation', 41));
  const age = () => screen.getByLabelText('Child 1 age');
  expect(age()).toHaveProp('value', '7');
  // An emptied field doesn't reach the draft: the child stays 7 there until a new number is typed.
  fireEvent.changeText(age(), '');
  expect(heldDraft().travellers).toMatchObject([{ age: 31 }, { age: 7 }]);
  fireEvent.changeText(age(), '13');
  await update();
  await expectSnackbar('Quotation QT-2041 updated');
  // The category stays "child" at 13, and the adult of 31 is untouched, so the new age went to the
  // right traveller.
  expect(stored().tripDetails?.travellers).toMatchObject([{ age: 31 }, { age: 13, ageCategory: 'child' }]);
  screen.rerender(<View />);
  screen.rerender(<EditQuotationRoute />);
  await waitFor(() => expect(age()).toHaveProp('value', '13'));
});

/**
 * Marks a picture as pending for each day of the programme without touching the draft, so the edit
 * still counts as unchanged.
 */
const illustrate = () =>
  act(() => {
    const pending = heldDraft().itinerary.days.map(({ key }) => key);
    useBuilder.getState().setImageJob(() => ({ pending, failures: {} }));
  });

test('an untouched edit asks before it is closed on a programme or pictures that are paid for', async () => {
  await openEdit();
  illustrate();
  act(() => router.back());
  await screen.findByText(/^The assistant is still drawing pictures\./);
  await answerAlert('Discard your changes?', 'Keep editing');
  // The pictures are still pending here, so this also shows that the message about writing goes
  // before the one about drawing.
  act(() => setAssistantWork(heldDraft().startedAt, { isWriting: true }));
  act(() => router.back());
  await screen.findByText(/^The assistant is still writing the programme\./);
  await answerAlert('Discard your changes?', 'Keep editing');
  expect(router.left).not.toHaveBeenCalled();
});

test('a save names what is still on its way, and takes along what has arrived by the answer', async () => {
  const { stored } = await openEdit();
  retitle();
  illustrate();
  const { startedAt } = heldDraft();
  act(() => {
    setAssistantWork(startedAt, { isWriting: true });
    // The first upload is begun and ended at once, the second only begun, so the dialog has to
    // speak of a single photo.
    noteUpload(startedAt)();
    noteUpload(startedAt);
  });
  await press('Update quotation');
  await screen.findByText(
    /^• The assistant is still writing .* • .* drawing pictures.* • A photo is still uploading\./,
  );
  // Patched while the dialog is open: the note is stored only if the save takes the draft as it
  // stands at the answer, not as it was when the button was pressed.
  act(() => useBuilder.getState().patch({ internalNote: '<p>Arrived</p>' }));
  await answerAlert(/to check$/, 'Update anyway');
  await expectSnackbar('Quotation QT-2031 updated');
  expect(stored()).toMatchObject({ metadata: { subject: 'Mine' }, internalNotes: { formatted: '<p>Arrived</p>' } });
});

test('after a colleague’s save nothing is written until "Save mine", which keeps what they changed', async () => {
  const { world, stored, colleagueSaves } = await openEdit();
  const internalNotes = { formatted: '<p>Theirs</p>', plainText: 'Theirs' };
  const leadTraveller = { name: 'Theirs', email: '', phone: '' };
  // The lead traveller sits in the same metadata object as the subject that the user changes, so
  // keeping both shows that the merge works on single fields and not on whole objects.
  colleagueSaves({ internalNotes, metadata: { ...stored().metadata, leadTraveller } });
  retitle();
  await update();
  await answerAlert(CONFLICT, 'Keep editing');
  expect(stored().metadata.subject).not.toBe('Mine');

  // "Keep editing" leaves the edit on its old revision, so the same conflict comes up again.
  await update();
  await screen.findByText(CONFLICT);
  // Limited to PATCH so that the read which "Save mine" does first still succeeds and it is the
  // write that fails.
  world.faults.push({ path: '/quotations/', method: 'PATCH', status: 500, body: { message: 'The service is busy.' } });
  await answerAlert(CONFLICT, 'Save mine');
  await expectSnackbar('The service is busy.');
  expect(router.left).not.toHaveBeenCalled();

  await update();
  await answerAlert(CONFLICT, 'Save mine');
  await expectSnackbar(/updated$/);
  expect(stored()).toMatchObject({ metadata: { subject: 'Mine', leadTraveller }, internalNotes });
});

test('repeating an update that was stored, though its answer was lost, blames no colleague', async () => {
  const { world, stored } = await openEdit();
  const { editRevision } = stored();
  const { hotels } = heldDraft();
  retitle();
  // A nested list and a discount change along with the subject, so recognising the stored update
  // has to work for more than plain text.
  act(() =>
    useBuilder.getState().patch({
      hotels: hotels.map((stay) => ({ ...stay, hotelName: 'Heron' })),
      discount: { type: 'fixed', value: '500', reason: 'Regular' },
    }),
  );
  // The update is stored before the failure is answered. The second attempt therefore meets a
  // newer revision that is the user's own, and the revision must have risen by one in total, not
  // two.
  world.faults.push({
    path: '/quotations/',
    method: 'PATCH',
    status: 504,
    afterwards: true,
    body: { message: 'Timed out.' },
  });
  await update();
  await screen.findByText('Timed out.');

  await update();
  await expectSnackbar('Quotation QT-2031 updated');
  expect(stored().editRevision).toBe(editRevision + 1);
});

test('"Load their version" starts again on the same package; after a changed status the reload keeps what may change', async () => {
  const { stored, colleagueSaves } = await openEdit();
  colleagueSaves({ metadata: { ...stored().metadata, subject: 'Theirs' } });
  // Switches to package 3 within the edit, so the reload has a choice of package to keep.
  act(() => useBuilder.getState().start(switchPackage(heldDraft(), 3)));
  retitle();
  await update();
  await answerAlert(CONFLICT, 'Load their version');
  await waitFor(() => expect(heldDraft()).toMatchObject({ subject: 'Theirs', packageId: 3 }));
  expect(screen.getByRole('button', { name: 'Update quotation' })).toBeDisabled();

  colleagueSaves({ status: 'declined' });
  retitle();
  act(() => useBuilder.getState().patch({ internalNote: '<p>Mine</p>' }));
  await update();
  await answerAlert('This quotation has moved on', 'Reload');
  await expectSnackbar(/^Reloaded\. What you changed in parts that are locked now is left out/);
  // With the status declined the subject is locked and falls back to the stored "Theirs", while
  // the note may still change and is kept.
  expect(heldDraft()).toMatchObject({ subject: 'Theirs', internalNote: '<p>Mine</p>' });
  await press('Reopen quotation');
  expect(router.dismissTo).toHaveBeenCalledWith(`/quotations/${SENT_WITH_THREE_PACKAGES}`);
});

test('what was typed is there again after another builder has had the store', async () => {
  await openEdit();
  retitle();
  // Ending the edit under the mounted route stands for another builder taking the store. The route
  // then has to put its own copy back, with the unfinished draft parked again.
  act(() => useBuilder.getState().endEdit());
  expect(useBuilder.getState()).toMatchObject({ draft: { subject: 'Mine' }, parked: UNFINISHED });
});

test('of a booked quotation only the note can change, and no problem of a locked tab stands in its way', async () => {
  const { stored } = await openEdit(BOOKED);
  expect(screen.getAllByRole('tab', { name: /read only$/ })).toHaveLength(11);
  await press('Open booking');
  expect(router.dismissTo).toHaveBeenCalledWith(`/bookings/${stored().workflow.linkedBookingId}`);

  act(() => useBuilder.getState().patch({ internalNote: '<p>Paid in cash</p>' }));
  // Pressed without the helper, so a warning dialog would hold the save up and fail the test.
  await press('Update quotation');
  await expectSnackbar(/updated$/);
  expect(stored().internalNotes).toMatchObject({ plainText: 'Paid in cash' });
});

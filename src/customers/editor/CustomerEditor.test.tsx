/*
 * Runs the customer editor as whole screens against a simulated service, and checks what the user
 * sees as well as what is stored. The tests find fields and buttons by their labels, then look at
 * messages or at the records of the world. Entries in world.faults make requests fail, and a
 * direct change to a stored record plays a colleague who saved in the meantime. The steps within a
 * test depend on their order, since each builds on the form as the previous one left it.
 */
import { seedCustomers } from '@service/customers/customerSeeds';
import { SEEDED_CUSTOMERS } from '@service/seeded';
import { newWorld, recordsOf, type World } from '@service/World';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { cache } from '@tests/hookSession';
import { offlineOnceStored } from '@tests/offlineOnceStored';
import { answerAlert, expectSnackbar, openScreen, press } from '@tests/openScreen';
import { router } from '@tests/router';

import { EditCustomerRoute } from './EditCustomerRoute';
import { NewCustomerRoute } from './NewCustomerRoute';

const { owing, overLimit, archived } = SEEDED_CUSTOMERS;

/**
 * Waits for the field to appear, so it can follow a change of tab directly. It has to be awaited,
 * or the next step runs before the text is in.
 */
const type = async (label: string, text: string) => fireEvent.changeText(await screen.findByLabelText(label), text);
const edit = (id: string, tab = '') => openScreen(<EditCustomerRoute />, { params: { id, tab } });
/**
 * Gives the record held by the world, not a copy. Tests change the service's data through it, and
 * a reference taken before a save shows the saved values afterwards.
 */
const stored = (world: World, id: string) => recordsOf(world, seedCustomers).find(({ _id }) => _id === id);
const saveButton = () => screen.getByRole('button', { name: 'Save changes' });

test('a new business: errors wait for the first save, choose the tab, and follow the typing', async () => {
  const world = await openScreen(<NewCustomerRoute />);
  expect(screen.queryByText('Mobile number is required')).toBeNull();
  await press('Save the new customer');
  await expectSnackbar('3 fields need fixing before this customer can be saved.');
  // An empty person lacks a first name, a last name and a mobile number, hence 3 fields. Typing
  // one of them brings the count down to 2 without another save.
  await type('First name *', 'Asha');
  expect(screen.getByText('2 issues')).toBeTruthy();

  // "Asha" is still in the form at this point; the check on firstName further down makes sure that
  // it does not end up in the stored business.
  await press('Business', 'radio');
  await type('Company name *', 'Lotus Club');
  await type('Company mobile *', '+91 (22) 4002-1122');
  await press(/^Billing/, 'tab');
  // This rate is refused on saving. Save is pressed from the preferences page, so finding the
  // billing tab selected shows that the editor moved to the error by itself.
  await type('Commission rate (%)', '-120');
  await press(/^Preferences/, 'tab');
  // Commas separate tags, and a repeat that differs only in case is dropped, so this text is
  // stored as Golf and Club. Club counts although no comma follows it.
  await type('Add a tag', 'Golf, golf,Club');
  await press('Save the new customer');
  await expectSnackbar('1 field needs fixing');
  expect(screen.getByRole('tab', { name: /^Billing/ })).toBeSelected();
  await type('Commission rate (%)', '12');
  await press('Save the new customer');

  await expectSnackbar('Customer created.');
  const created = recordsOf(world, seedCustomers).at(-1);
  // The mobile number loses its spaces, brackets and hyphen but keeps the plus, and the rate typed
  // as '12' is stored as a number.
  expect(created).toMatchObject({
    tags: ['Golf', 'Club'],
    customerDetails: { mobile: '+912240021122', commissionRate: 12 },
  });
  expect(created?.customerDetails.firstName).toBeUndefined();
  expect(router.left).toHaveBeenCalledTimes(1);
  expect(router.push.mock.lastCall?.[0]).toBe(`/more/customers/${created?._id}`);
});

test('what was typed outlasts a failed read, a failed save and "Keep editing"', async () => {
  const world = await edit(owing.id);
  await type('Last name *', 'Rao');
  // Typing the name that is already stored does not count as a change, so there is nothing to
  // save.
  expect(saveButton()).toBeDisabled();
  await type('Last name *', 'Iyer');
  await press('Clear date of birth');
  // The customer can no longer be read while the form holds edits; the refetch must not replace
  // the form with an error page.
  world.faults.push({ path: `/customers/${owing.id}`, status: 404 });
  await act(() => cache.refetchQueries());
  act(() => router.back());
  await answerAlert('Discard your changes?', 'Keep editing');

  const body = { message: 'Validation failed', errors: [{ message: 'Mobile is taken' }] };
  // The second save succeeds without the list of faults being emptied, so this refusal meets one
  // request only.
  world.faults.push({ path: '/customers/', method: 'PATCH', status: 422, body });
  await press('Save changes');
  await screen.findByText('• Mobile is taken');
  expect(screen.getByText('Edit Ananya Iyer')).toBeTruthy();
  expect(router.left).not.toHaveBeenCalled();

  // Read before the save and expected unchanged after it: clearing the date of birth stores null
  // there and must leave the other date alone.
  const anniversary = stored(world, owing.id)?.customerDetails.anniversary;
  await press('Save changes');
  await expectSnackbar('Customer updated.');
  expect(stored(world, owing.id)?.customerDetails).toMatchObject({ lastName: 'Iyer', dateOfBirth: null, anniversary });
});

test('a new note leaves what colleagues have changed meanwhile, known to the phone or not', async () => {
  const world = await edit(owing.id, 'notes');
  await type('Agent notes', 'Prefers calls');
  const customer = stored(world, owing.id);
  // The expected values are built from this copy after the save, so they cannot pick up what the
  // save did to the record itself.
  const { customerDetails, identificationDocuments = [] } = structuredClone(customer) ?? {};
  // Called twice, first with numbers for the colleague's change and then with the same values as
  // text for the expected result. The gender it sets has no field on the basic page, so it checks
  // that details without a field survive as well.
  const theirs = (mobile: unknown, postalCode: unknown, documentNumber: unknown) => ({
    customerTier: 'premium',
    customerDetails: {
      ...customerDetails,
      mobile,
      gender: 'f',
      address: { city: 'Pune', postalCode, landmark: 'Fort' },
    },
    identificationDocuments: [
      ...(identificationDocuments ?? []),
      { _id: 'visa', documentType: 'Visa', documentNumber },
    ],
  });
  // Must come after the editor has opened, so that the form still holds the older values. The
  // numbers are expected back as text: 411001 becomes '411001'.
  Object.assign(customer ?? {}, theirs(919811023456, 411001, 777));
  await press('Save changes');
  await expectSnackbar('Customer updated.');
  const expected = theirs('919811023456', '411001', '777');
  // Saving also leaves a normalized number in the record, here the same digits with a plus in
  // front.
  Object.assign(expected.customerDetails, { mobileNormalized: '+919811023456' });
  expect(customer).toMatchObject({ ...expected, agentNotes: 'Prefers calls' });
});

test('a document is added once, though the answer to its first save is lost', async () => {
  const world = await edit(owing.id, 'documents');
  const documents = () => stored(world, owing.id)?.identificationDocuments ?? [];
  const count = documents().length;
  await press('Add another document');
  await press('PAN card', 'radio');
  await type('Document number *', 'ABCDE1234F');
  await press('Add document');
  // The condition turns true once the service holds the new document, so the connection is lost
  // after the save has taken effect but before its answer arrives.
  offlineOnceStored(world, { path: '/customers/', method: 'PATCH' }, () => documents().length > count);
  await press('Save changes');
  await screen.findByText(/^No answer came\. It may have been saved: press again/);
  await press(/^Notes/, 'tab');
  await type('Agent notes', 'Prefers calls');
  // Brings the connection back; without this the second save would fail like the first.
  world.faults = [];
  await press('Save changes');
  await expectSnackbar('Customer updated.');
  // The second save carries the note and must not append the document again, which would make
  // count + 2.
  expect(documents()).toHaveLength(count + 1);
});

test('a customer who was archived meanwhile is not written over, and what was typed stays', async () => {
  const world = await edit(owing.id, 'notes');
  await type('Agent notes', 'Prefers calls');
  // Archiving is a flag on the record, set here while the form is already open with unsaved text.
  Object.assign(stored(world, owing.id) ?? {}, { isDeleted: true });
  await press('Save changes');
  await screen.findByText(/^This customer is archived, so nothing has been saved\./);
  expect(screen.getByLabelText('Agent notes')).toHaveDisplayValue('Prefers calls');
});

test('an address that is corrected tells where invoices still go', async () => {
  await edit(overLimit.id);
  // Taken before the edit, while both addresses still agree and no notice shows. The billing
  // address keeps this city, so the notice has to name it after the other one becomes Bengaluru.
  const city = (await screen.findByLabelText('City')).props.value;
  const notice = /^The registered office\. Invoices go to the billing address: /;
  expect(screen.queryByText(notice)).toBeNull();
  await type('City', 'Bengaluru');
  expect(screen.getByText(notice)).toHaveTextContent(new RegExp(`: ${city}, .+\\.$`));
});

test('an emptied billing address that the service keeps is not reported as updated', async () => {
  await edit(overLimit.id, 'billing');
  for (const part of ['City', 'State / province', 'Country']) await type(part, '');
  // The button appears only when the billing address formats to nothing, so waiting for it
  // confirms that the three cleared parts were all it had.
  await screen.findByRole('button', { name: 'Use the business address' });
  await press('Save changes');
  // The service holds on to the old address, so a plain "Customer updated." would be untrue.
  await expectSnackbar('Saved, but the billing address could not be cleared.');
});

test('documents are added and removed; choices and a tag that is still being typed are saved too', async () => {
  const world = await edit(owing.id, 'documents');
  await press('Add another document');
  // Pressed with nothing filled in, to bring up both messages at once.
  await press('Add document');
  expect(screen.getByText('Choose what kind of document it is.')).toBeTruthy();
  expect(screen.getByText('Document number is required')).toBeTruthy();
  await press('PAN card', 'radio');
  // The spaces around the number must be gone from the stored document.
  await type('Document number *', ' ABCDE1234F ');
  await press('Add document');
  await press(/^Visa, /);
  await press('Remove document');

  await press(/^Preferences/, 'tab');
  // Pressing a style toggles it: Luxury is taken out and Adventure is added, leaving honeymoon and
  // adventure.
  await press('Luxury', 'checkbox');
  await press('Adventure', 'checkbox');
  await press(/^Meal preference/);
  await press('Not recorded', 'radio');
  // No comma ends this tag, so the save itself has to take it from the field.
  await type('Add another tag', 'Diving');
  await press('Save changes');
  await expectSnackbar('Customer updated.');
  expect(stored(world, owing.id)).toMatchObject({
    identificationDocuments: [{ documentType: 'Passport' }, { documentType: 'PAN', documentNumber: 'ABCDE1234F' }],
    tags: ['Anniversary', 'Beach', 'Diving'],
    customerDetails: { travelPreferences: { travelStyles: ['honeymoon', 'adventure'], mealPreference: '' } },
  });
});

test('a document that is stored without a number can be dated, and stays', async () => {
  const world = newWorld();
  // Has no document number, which is required when a document is added, and carries a scan that
  // must survive the edit.
  const visa = { _id: 'visa', documentType: 'Visa', scan: 'visa.pdf' };
  // The record is changed before the screen opens, so the editor starts from a document without a
  // number.
  Object.assign(stored(world, owing.id) ?? {}, { identificationDocuments: [visa] });
  await openScreen(<EditCustomerRoute />, { world, params: { id: owing.id, tab: 'documents' } });
  await press(/^Visa, /);
  await type('Issuing country', 'France');
  await press('Done');
  await press('Save changes');
  await expectSnackbar('Customer updated.');
  expect(stored(world, owing.id)?.identificationDocuments).toMatchObject([{ ...visa, issuingCountry: 'France' }]);
});

// The first two rows fail on the role. The owner may edit, but meets an archived customer and an
// id that matches no one. The %# in the title adds the row's index, which tells the two owner rows
// apart.
test.each([
  ['accountant', NewCustomerRoute, '', 'Your role cannot add customers'],
  ['viewer', EditCustomerRoute, owing.id, 'Your role cannot edit customers'],
  ['owner', EditCustomerRoute, archived.id, 'This customer is archived'],
  ['owner', EditCustomerRoute, 'nobody', 'Try again'],
] as const)('the editor stays shut for the %s (%#)', async (as, Route, id, text) => {
  await openScreen(<Route />, { as, params: { id } });
  // Awaited before the absence of Save is checked, since that check would also pass on a screen
  // that is still loading.
  await screen.findByText(text);
  expect(screen.queryByText('Save')).toBeNull();
});

/*
 * Plays three user journeys through the rendered builder: adding an item by hand, picking from the
 * library, and saving to it. Each test opens the builder with prepared lines, presses controls by
 * their visible or spoken labels, then compares `heldDraft()` with what the screen says. Steps
 * build on the state left by the step before, so their order matters. Server failures are staged
 * through faults, given at opening or pushed onto the world midway.
 */
import { seedAddOns } from '@service/library/addOnLibrary';
import { recordsOf } from '@service/World';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { heldDraft, openBuilder } from '@tests/openBuilder';
import { answerAlert, expectSnackbar, press, pressLast } from '@tests/openScreen';

import type { ExtraLine } from '@/models/extras/ExtraLine';

import { newExtra } from './newExtra';

/**
 * The infant doesn't count towards the party, so a per-person line starts at 2 + 1 = 3 people.
 */
const pax = { adults: 2, children: 1, infants: 1 };
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
/**
 * The quantity comes from the sightseeing default, 3 people with `pax`, and stays so even where
 * `fields` names another category, as for Lunch.
 */
const extra = (name: string, fields: Partial<ExtraLine> = {}): ExtraLine => ({
  ...newExtra({ pax }, 'sightseeing'),
  ...{ name, cost: '100', sell: '120', ...fields },
});
const lunch = () => extra('Lunch', { category: 'meals', mealType: 'lunch' });

// Add item under the Meals filter starts a meal. Choosing the land package sets 3 people and one
// decrease makes 2; pressing the chosen chips again must not bring back 3. The margin is 2 × 150
// for the new line plus 2 × 3 × 20 for Fort and Lunch, 420 on a price of 3,020 and a cost of
// 2,600.
test('a new item is held back until it is complete, and shows although another category was filtered', async () => {
  await openBuilder('Additional', { pax, nights: 4, extras: [extra('Fort'), lunch()] });
  await press('Meals · 1', 'radio');
  expect(screen.queryByText('Fort')).toBeNull();
  await press('Add item');
  await press('Category, Meals. Change');
  await press(/^Services\./, 'radio');
  type('Name', ' fort ');
  await pressLast('Add item');
  await screen.findByText('Choose the service type');
  await press('Land package (DMC)', 'radio');
  await press('Decrease people');
  for (const chosen of ['Land package (DMC)', 'Per person']) await press(chosen, 'radio');
  type('Cost per person (INR)', '1,000');
  await screen.findAllByText('Enter the unit selling price');
  await press(/^Selling price at cost plus 15 percent/);
  await screen.findByText('This package already has an item with that name');
  type('Name', ' Ground handling ');
  await pressLast('Add item');

  expect(heldDraft().extras[2]).toMatchObject({ name: 'Ground handling', perPerson: true, quantity: 2, sell: '1150' });
  await screen.findByText('Fort');
  await screen.findByText('3 items across 3 categories');
  await screen.findByText('Margin ₹420 · 13.9% of the price · 16.2% markup');
});

// The existing line differs from the library's name in case and outer spaces, yet has to count as
// the same item. The SIM card is ticked first and then hidden by the search, but is still added,
// after the boat ride.
test('library picks survive a search, arrive in the library’s order and are counted there', async () => {
  const faults = [{ path: '/quotation-addons', status: 400, body: {} }];
  const world = await openBuilder('Additional', { extras: [extra(' travel INSURANCE')] }, { faults });
  await press('Add from library');
  await screen.findByText('Could not load the add-on library.');
  await press('Try again');
  expect(await screen.findByRole('checkbox', { name: /^Travel insurance.*already in this package$/ })).toBeDisabled();
  await press(/^Local SIM card/, 'checkbox');
  fireEvent.changeText(screen.getByPlaceholderText('Search names, notes and tags'), 'WILDLIFE');
  expect(screen.getAllByRole('checkbox')).toHaveLength(1);
  await press(/^Periyar boat ride/, 'checkbox');
  await press('Add 2 items');

  await expectSnackbar('2 items added from your library');
  expect(heldDraft().extras.slice(1)).toMatchObject([{ name: 'Periyar boat ride' }, { name: 'Local SIM card' }]);
  await waitFor(() => expect(recordsOf(world, seedAddOns).filter((saved) => saved.usageCount === 1)).toHaveLength(2));
});

// The pushed fault meets the first save, and the second press succeeds. Fort is therefore in the
// library before the bulk save, which adds Lunch alone.
test('saving to the library tells its failure in the sheet, and what was skipped', async () => {
  const world = await openBuilder('Additional', { pax, extras: [extra('Fort'), lunch()] });
  await press(/^Fort, /);
  world.faults.push({ path: '/quotation-addons', method: 'POST', status: 500, body: {} });
  await press('Save to library');
  await screen.findByText('Could not save this add-on.');
  await press('Save to library');
  await expectSnackbar('“Fort” saved to your library');
  await press('Cancel');

  await press('More add-on actions');
  await press('Save all 2 to library');
  await expectSnackbar('1 saved to your library, 1 already there');

  await press(/^Lunch, /);
  await press('Delete item');
  await answerAlert('Delete “Lunch”?', 'Delete');
  expect(heldDraft().extras).toMatchObject([{ name: 'Fort' }]);
});

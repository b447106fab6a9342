/*
 * Takes one customer from a refused form to a saved record, then empties the email and checks both
 * the record and the list. The phone number stays untouched, to show that the edit removes nothing
 * else.
 */
import { expect, test } from './app';
import { controlsOf } from './controls';

test('a customer is created once the marked errors are put right, and then loses their email', async ({
  page,
  signIn,
}) => {
  const { button, field } = controlsOf(page);
  await signIn();
  await page.goto('/more/customers');
  await button('New customer').tap();
  await field('First name *').fill('Asha');
  await field('Email').fill('asha@mail');
  await button('Save the new customer').tap();
  // The three are the missing last name, the missing mobile number and the address without a
  // proper domain.
  await expect(page.getByText('3 issues')).toBeVisible();
  await expect(page.getByText('Invalid email format')).toBeVisible();

  await field('Last name *').fill('Nair');
  await field('Mobile *').fill('+91 98765 43210');
  await field('Email').fill('asha@mail.example');
  await button('Save the new customer').tap();
  await expect(page.getByRole('heading', { name: 'Asha Nair' })).toBeVisible();
  await expect(button('Email: asha@mail.example')).toBeVisible();

  await button('Edit customer').tap();
  await field('Email').fill('');
  await button('Save changes').tap();
  await expect(page.getByText('Customer updated.')).toBeVisible();
  // Seeing the number first shows that the contact details are drawn, so the missing email is not
  // just a page still loading.
  await expect(button('Mobile: +91 98765 43210')).toBeVisible();
  await expect(button('Email: asha@mail.example')).toBeHidden();
  await button('Back').tap();
  await expect(button('Asha Nair, 0 bookings')).toBeVisible();
});

/*
 * Builds one quotation from a package, changes something on several builder tabs, and looks for
 * each change on the page of the created quotation. The wanted values are typed or read on the
 * way, and compared only after creation. The payment schedule is the exception: it is checked in
 * the service's answer to the create request.
 */
import { idOf } from '../service/ids';
import { expect, test } from './app';
import { controlsOf } from './controls';
import { openBuilderTab } from './openBuilderTab';

/** The enquiry of a known customer, for two adults in 80 days. */
const COUPLE_LEAVING_LATER = idOf('lead', 21);

test('terms, payments, lists and a discount are all found on the created quotation', async ({ page, signIn }) => {
  const { button, tab, radio, field } = controlsOf(page);
  // Drops matches that are in the page but hidden, then takes the last of the rest.
  const text = (words: string | RegExp) => page.getByText(words).filter({ visible: true }).last();
  await signIn();
  await page.goto(`/quotation/new?leadId=${COUPLE_LEAVING_LATER}&fromPackage=1`);
  await button(/^Royal Rajasthan/).click();
  // The package that the created quotation shows first.
  await button('Switch package').click();
  await text(/^Heritage hotels/).click();

  await openBuilderTab(page, 'Policy');
  // The constant assertion keeps each pair a tuple, so section is typed as text and template as a
  // pattern. Choosing a template is followed by a confirmation that the present text may be
  // replaced.
  for (const [section, template] of [
    ['cancellation policy', /^Peak season/],
    ['payment schedule', /^Three payments/],
  ] as const) {
    await button(`Use a saved ${section} template`).click();
    await button(template).click();
    await button('Replace').click();
  }
  await expect(button(/^Second payment, 40%/)).toBeVisible();

  await openBuilderTab(page, 'Inclusion and Exclusion');
  await button('Same list of inclusions for all packages. Change').click();
  // From here the inclusions belong to the package being edited, so it matters which one was
  // switched to above.
  await radio('Different for each package').click();
  await field('Inclusions').fill('A night in the dunes');

  await openBuilderTab(page, 'Pricing');
  await radio('Amount').click();
  await field('Amount off (INR)').fill('4321');
  await field('Offer name (optional)').fill('Early bird');
  await expect(page.getByLabel('Discount, Early bird, −₹4,321')).toBeVisible();
  // Splits at a comma followed by a space, which leaves the commas inside the number alone:
  // "Package total, ₹95,679" gives "₹95,679".
  const total = (await page.getByLabel(/^Package total, /).getAttribute('aria-label'))?.split(', ')[1] ?? '';
  await expect(button(/Open Pricing\.$/)).toContainText(total);

  // Listening starts before the click, as a quick answer would otherwise be missed. It is awaited
  // at the very end.
  const created = page.waitForResponse(
    (answer) => answer.request().method() === 'POST' && answer.url().endsWith('/v1/quotations'),
  );
  await button('Create quotation').click();
  await expect(button('Create anyway').or(button('Share with customer'))).toBeVisible();
  // The warning is optional. The line above has already waited until either outcome is on screen.
  if (await button('Create anyway').isVisible()) await button('Create anyway').click();
  await expect(page).toHaveURL(/\/quotations\/\w+/);

  await tab('Pricing').click();
  await expect(text('−₹4,321')).toBeVisible();
  await expect(text(total)).toBeVisible();
  await tab(/^Inclusion/).click();
  await expect(text('A night in the dunes')).toBeVisible();
  await tab(/^(Policy|Terms)/).click();
  await expect(text('60 days or more before departure')).toBeVisible();
  // No page of the quotation shows its payments.
  const payments = (await (await created).text()).match(/"description":"(Deposit|Second payment|Balance)"/g);
  // A global match lists every hit, here one for each instalment of the template. No hit gives
  // null, which fails too.
  expect(payments).toHaveLength(3);
});

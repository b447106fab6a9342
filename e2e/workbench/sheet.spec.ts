import { expect, type Page, test } from '@playwright/test';

const title = (page: Page) => page.getByRole('heading', { name: /Honeymoon/ });
const topOf = async (page: Page) => Math.round((await title(page).boundingBox())?.y ?? Number.NaN);

async function open(page: Page, kind: string) {
  await page.getByRole('button', { name: `Open ${kind}`, exact: true }).click();
  let last = Number.NaN;
  await expect
    .poll(async () => {
      const moved = last !== (last = await topOf(page));
      return moved;
    })
    .toBe(false);
  return last;
}

/** Pulls the panel by its title with a finger, in steps of one frame. */
async function pull(page: Page, distance: number, steps: number) {
  const touch = await page.context().newCDPSession(page);
  const y = (await topOf(page)) + 8;
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', travel = 0) =>
    touch.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: 200, y: y + travel }],
    });
  await send('touchStart');
  for (let step = 1; step <= steps; step++) {
    await send('touchMove', (distance * step) / steps);
    await page.waitForTimeout(16);
  }
  return () => send('touchEnd');
}

test.beforeEach(({ page }) => page.goto('/sheet'));

test('a panel follows the finger, springs back from a short pull and closes on a long one', async ({ page }) => {
  const rest = await open(page, 'panel');
  let release = await pull(page, 150, 20);
  expect(await topOf(page)).toBeGreaterThan(rest + 100);
  await release();
  await expect.poll(() => topOf(page)).toBe(rest);

  release = await pull(page, 350, 20);
  await release();
  await expect(page.getByText('Nothing open')).toBeVisible();
});

test('a panel whose owner asks first comes back and can be closed again', async ({ page }) => {
  const rest = await open(page, 'guarded panel');
  for (const answer of ['Keep editing', 'Discard']) {
    await page.getByRole('button', { name: 'Close' }).last().click();
    await page.getByRole('button', { name: answer }).click();
    if (answer === 'Keep editing') await expect.poll(() => topOf(page)).toBe(rest);
  }
  await expect(page.getByText('Nothing open')).toBeVisible();
});

test('a panel caught on its way out stays, and closes at the next tap', async ({ page }) => {
  const rest = await open(page, 'panel');
  await page.getByRole('button', { name: 'Close' }).last().click();
  const release = await pull(page, 30, 3);
  await release();
  await expect.poll(() => topOf(page)).toBe(rest);
  await page.getByRole('button', { name: 'Close' }).last().click();
  await expect(page.getByText('Nothing open')).toBeVisible();
});

/*
 * Swipes and pinches through photos, both in the full-screen viewer and in a band that moves on by
 * itself. The same sideways drag means two things in the viewer: it turns the page at normal size
 * and moves the photo when enlarged. The first test therefore repeats that drag before and after
 * pinching back, and reads the counter to tell which of the two happened.
 */
import { expect, test } from '../test';
import { drag } from '../touch';

/** But for a pixel of rounding. */
const SHOWN = { ratio: 0.99 };
const LEFT = { from: [350, 450], to: [60, 450] } as const;

test('the viewer opens with the tapped photo; enlarged, a photo moves under the finger', async ({ page }) => {
  await page.goto('/media');
  const card = page.getByRole('button', { name: 'Photo 1 of 3, Deluxe room. Opens full screen' });
  await card.scrollIntoViewIfNeeded();
  const box = await card.boundingBox();
  // The card's height on the page isn't fixed, so the swipe is aimed 100 pixels below its measured
  // top.
  await drag(page, { from: [350, (box?.y ?? 0) + 100], to: [60, (box?.y ?? 0) + 100] });
  await page.getByRole('button', { name: 'Photo 2 of 3, Deluxe room. Opens full screen' }).tap();

  await expect(page.getByText('2 of 3', { exact: true })).toBeVisible();
  await drag(page, LEFT);
  await expect(page.getByText('3 of 3', { exact: true })).toBeVisible();

  const photo = page.getByRole('img', { name: /backwaters/ }).last();
  const width = async () => (await photo.boundingBox())?.width ?? 0;
  // Two fingers part from 40 to 200 pixels, five times the distance; the photo has to grow to
  // about twice its width of 412 at least.
  await drag(page, { from: [180, 450], to: [100, 450] }, { from: [220, 450], to: [300, 450] });
  await expect.poll(width).toBeGreaterThan(800);
  await drag(page, { from: [60, 450], to: [350, 450] });
  await expect(page.getByText('3 of 3', { exact: true })).toBeVisible();

  // The fingers close from 300 to 30 pixels, a tenth, yet the photo stops at 412 and gets no
  // smaller than the screen's width.
  await drag(page, { from: [50, 450], to: [190, 450] }, { from: [350, 450], to: [220, 450] });
  await expect.poll(width).toBe(412);
  await drag(page, { from: [60, 450], to: [350, 450] });
  await expect(page.getByText('2 of 3', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Close photos' }).tap();
  await expect(page.getByText('2 of 3', { exact: true })).toBeHidden();
});

test('the band moves on by itself and goes round', async ({ page }) => {
  await page.goto('/media');
  // The first match is the copy at the start of the strip, not the one at its end.
  const slide = (name: string) => page.getByRole('button', { name: `${name}. Opens full screen` }).first();
  await expect(slide('Day 1 · Arrival in Kochi')).toBeInViewport(SHOWN);
  // No finger has touched the band yet, so only its own movement can bring the second photo within
  // these eight seconds.
  await expect(slide('Photo 2')).toBeInViewport({ ...SHOWN, timeout: 8000 });
  // The first photo stands at both ends of the strip: reaching it there once more shows the jump back to the start.
  const swipe = () => drag(page, { from: [350, 140], to: [60, 140] });
  await swipe();
  await expect(slide('Day 3 · The backwaters of Alappuzha, by houseboat')).toBeInViewport(SHOWN);
  await swipe();
  await expect(slide('Day 1 · Arrival in Kochi')).toBeInViewport(SHOWN);
  await swipe();
  await expect(slide('Photo 2')).toBeInViewport(SHOWN);
});

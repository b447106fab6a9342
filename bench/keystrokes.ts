/*
 * Measures what one key press costs in a text field of an editor, with a large record and with a
 * small one. Each measurement makes its own world, sizes the record in it, and only then lets
 * `Phone.use` serve it. The medians are then compared, so a row fails either by being slow or by
 * growing too much with the record.
 */
import type { Browser } from '@playwright/test';
import { newWorld } from '@service/World';

import { EDITORS } from './editors';
import { type Cost, median, Phone } from './Phone';
import type { Size } from './sizedRecords';
import { ms, type Trial } from './Trial';

interface Typing {
  editor: keyof typeof EDITORS;
  what: string;
  tab?: RegExp;
  /** The choice that brings the field out. */
  choice?: string;
  field: RegExp;
  /** Without a line there is no price to take something off. */
  least?: Size;
}

const TYPINGS: readonly Typing[] = [
  { editor: 'builder', what: 'title', field: /^Trip title/ },
  { editor: 'builder', what: 'discount', tab: /^Pricing/, choice: 'Amount', field: /^Amount off/, least: 'one line' },
  { editor: 'booking editor', what: 'title', field: /^Booking title/ },
  {
    editor: 'booking editor',
    what: 'discount',
    tab: /^Pricing/,
    choice: 'Amount',
    field: /^Amount off/,
    least: 'one line',
  },
  { editor: 'invoice editor', what: 'title', field: /^Invoice title/ },
  { editor: 'invoice editor', what: 'adjustment', tab: /^Items/, field: /^Adjustment/ },
];

/**
 * Three digits and three deletions turn 4 into 4123 and back, so each round starts from the same
 * text.
 */
const KEYS = ['1', '2', '3', 'Backspace', 'Backspace', 'Backspace'];
const ROUNDS = 10;
const FRAME = 16;

function keystroke(browser: Browser, { editor, tab, choice, field }: Typing, size: Size): Promise<Cost> {
  const world = newWorld();
  const address = EDITORS[editor](world, size);
  return Phone.use(browser, world, async (phone) => {
    const { page } = phone;
    await phone.open(address);
    if (tab) await page.getByRole('tab', { name: tab }).click();
    if (choice) await page.getByRole('radio', { name: choice, exact: true }).click();
    // Filling also focuses the field, which `page.keyboard` relies on; the rest then keeps the
    // fill's late work out of the first press.
    await page.getByRole('textbox', { name: field }).fill('4');
    await phone.rest();
    const costs: Cost[] = [];
    for (let round = 0; round < ROUNDS; round++) {
      for (const key of KEYS) costs.push(await phone.cost(() => page.keyboard.press(key)));
    }
    // The two medians are taken apart, each over 60 presses, and may come from different ones.
    return { all: median(costs.map(({ all }) => all)), script: median(costs.map(({ script }) => script)) };
  });
}

export const keystrokes: Trial[] = TYPINGS.map((typing) => ({
  what: `keystroke: ${typing.editor}, ${typing.what}`,
  target: `under ${FRAME} ms, at most 1.5 × empty`,
  run: async (browser) => {
    const large = await keystroke(browser, typing, 'large');
    const { least = 'empty' } = typing;
    const small = await keystroke(browser, typing, least);
    // 12 ms large beside 10 ms small prints 1.20 × and is reached; 15.5 ms is under 16 but over
    // 1.5 × 10, so it is not.
    const beside = (part: keyof Cost) => `${ms(large[part])}, ${(large[part] / small[part]).toFixed(2)} ×`;
    return {
      measured: `${beside('all')} ${least}; script ${beside('script')}`,
      isReached: large.all < FRAME && large.all <= 1.5 * small.all,
    };
  },
}));

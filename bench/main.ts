// Prints how fast the browser build is. Words after the command choose rows: `npm run bench -- keystroke heap`.
import { type Browser, chromium } from '@playwright/test';

import journeys from '../playwright.config';
import { keystrokes } from './keystrokes';
import { heapGrowth, openings, tabChanges } from './openings';
import { scrollings } from './scrolling';
import type { Trial } from './Trial';
import { waits } from './waits';

const words = process.argv.slice(2);
/**
 * One matching word is enough, anywhere in the row's text: `heap` picks the heap row, `title`
 * three keystroke rows.
 */
const isChosen = ({ what }: Trial) => words.length === 0 || words.some((word) => what.includes(word));

/**
 * The groups run one after another. The waits go alone because they are read off the clock, which
 * a neighbour's work would stretch.
 */
const GROUPS = [
  // A timed trial mostly waits for the page to come to rest, so two hardly meet.
  { trials: [...keystrokes, ...openings, ...tabChanges].filter(isChosen), sideBySide: 2 },
  { trials: [...scrollings, heapGrowth].filter(isChosen), sideBySide: 5 },
  { trials: waits.filter(isChosen), sideBySide: 1 },
];

const WIDTHS = [46, 32, 56, 7];

/**
 * Pads but never cuts, so a long cell pushes its row out of line.
 */
const printRow = (cells: string[]) =>
  console.log(`| ${cells.map((cell, column) => cell.padEnd(WIDTHS[column] ?? 0)).join(' | ')} |`);

/**
 * A failed trial becomes a row marked `?`; were the error let through, `Promise.all` would reject
 * and the remaining rows would be lost.
 */
async function rowOf({ what, target, run }: Trial, browser: Browser): Promise<string[]> {
  try {
    const { measured, isReached } = await run(browser);
    return [what, target, measured, isReached ? 'yes' : 'NO'];
  } catch (error) {
    return [what, target, `not measured: ${String(error).split('\n', 3).join(' ')}`, '?'];
  }
}

async function main() {
  const browser = await chromium.launch(journeys.use?.launchOptions);
  console.log('Times are medians of the processor time of the page’s thread, from the touch to its frame.\n');
  printRow(['what', 'to reach', 'measured', 'reached']);
  printRow(WIDTHS.map(() => '---'));
  for (const { trials, sideBySide } of GROUPS) {
    // A batch lasts as long as its slowest trial, and its rows print in the order of the list, not
    // of finishing.
    for (let at = 0; at < trials.length; at += sideBySide) {
      const rows = await Promise.all(trials.slice(at, at + sideBySide).map((trial) => rowOf(trial, browser)));
      rows.forEach(printRow);
    }
  }
  await browser.close();
}

void main();

// Prints how fast the browser build is. Words after the command choose rows: `npm run bench -- keystroke heap`.
import { chromium } from '@playwright/test';

import journeys from '../playwright.config';
import { keystrokes } from './keystrokes';
import { heapGrowth, openings, tabChanges } from './openings';
import { scrollings } from './scrolling';

const words = process.argv.slice(2);
const trials = [...keystrokes, ...openings, ...tabChanges, ...scrollings, heapGrowth].filter(
  ({ what }) => words.length === 0 || words.some((word) => what.includes(word)),
);

const printRow = (what: string, target: string, measured: string, verdict: string) =>
  console.log(`| ${what.padEnd(46)} | ${target.padEnd(32)} | ${measured.padEnd(50)} | ${verdict.padEnd(7)} |`);

async function main() {
  const browser = await chromium.launch(journeys.use?.launchOptions);
  console.log('Times are medians of the processor time of the page’s thread, from the touch to its frame.\n');
  printRow('what', 'to reach', 'measured', 'reached');
  printRow('---', '---', '---', '---');
  for (const { what, target, run } of trials) {
    try {
      const { measured, isReached } = await run(browser);
      printRow(what, target, measured, isReached ? 'yes' : 'NO');
    } catch (error) {
      printRow(what, target, `not measured: ${String(error).split('\n', 3).join(' ')}`, '?');
    }
  }
  await browser.close();
}

void main();

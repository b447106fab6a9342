/*
 * A benchmark row's shape and the printing of its times.
 */
import type { Browser } from '@playwright/test';

/** One row of the table. */
export interface Trial {
  what: string;
  target: string;
  run: (browser: Browser) => Promise<{ measured: string; isReached: boolean }>;
}

/**
 * 12.34 gives 12.3 ms, 20.4 gives 20 ms.
 */
export const ms = (value: number) => `${value.toFixed(value < 20 ? 1 : 0)} ms`;

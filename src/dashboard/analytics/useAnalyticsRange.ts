import { useEffect, useState } from 'react';

import { kv, remember } from '@/core/store/kv';

import { DEFAULT_RANGE, isRangeKey, type RangeKey } from './ranges';

const STORED_AS = 'analytics.range';

/** The open screens. Nothing else is held here, so nothing outlives a sign-out. */
const listeners = new Set<(range: RangeKey) => void>();

function readRange(): RangeKey {
  try {
    const stored = kv.getString(STORED_AS);
    return isRangeKey(stored) ? stored : DEFAULT_RANGE;
  } catch {
    return DEFAULT_RANGE;
  }
}

function chooseRange(range: RangeKey): void {
  remember(STORED_AS, range);
  for (const listener of listeners) listener(range);
}

/** The range of all analytics screens. One that a link asks for holds for this screen alone, and is not stored. */
export function useAnalyticsRange(wanted?: string) {
  const [range, setRange] = useState(() => (isRangeKey(wanted) ? wanted : readRange()));
  useEffect(() => {
    listeners.add(setRange);
    return () => void listeners.delete(setRange);
  }, []);
  return [range, chooseRange] as const;
}

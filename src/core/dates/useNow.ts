import { useEffect, useState } from 'react';

import { onReturn } from '@/platform/onReturn';

/** The time at which the screen was opened or last returned to: what depends on the day follows it. */
export function useNow(): Date {
  const [now, setNow] = useState(() => new Date());
  useEffect(() => onReturn(() => setNow(new Date())), []);
  return now;
}

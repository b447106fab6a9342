import { useEffect, useState } from 'react';

import { onTick } from '../clock/onTick';

/** The time, renewed each minute and on the return to the app, for a rule that must be handed it. */
export function useNow(): Date {
  const [now, setNow] = useState(() => new Date());
  useEffect(() => onTick(() => setNow(new Date())), []);
  return now;
}

import { startTransition, useEffect, useState } from 'react';

/** Longer than the time between two keys of someone who types with a thumb. */
const PAUSE = 600;

/** The value as it was when typing last paused. It catches up at once when `moment` changes. */
export function useTrailingCopy<Value>(value: Value, moment: unknown): Value {
  const [copy, setCopy] = useState({ value, moment });
  if (copy.moment !== moment) setCopy({ value, moment });

  useEffect(() => {
    if (copy.value === value) return;
    const timer = setTimeout(() => startTransition(() => setCopy({ value, moment })), PAUSE);
    return () => clearTimeout(timer);
  }, [copy, value, moment]);

  return copy.value;
}

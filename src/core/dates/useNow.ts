import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

/** The time at which the screen was opened or last returned to: what depends on the day follows it. */
export function useNow(): Date {
  const [now, setNow] = useState(() => new Date());
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') setNow(new Date());
    });
    return () => subscription.remove();
  }, []);
  return now;
}

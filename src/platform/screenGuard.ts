import { allowScreenCaptureAsync, preventScreenCaptureAsync } from 'expo-screen-capture';
import { useEffect, useState } from 'react';

/** Blocks screenshots under a key while its caller is mounted. True once the phone has answered. */
export function useScreenGuard(key: string): boolean {
  const [hasAnswered, setAnswered] = useState(false);
  useEffect(() => {
    const goOn = () => setAnswered(true);
    preventScreenCaptureAsync(key).then(goOn, goOn);
    return () => void allowScreenCaptureAsync(key).catch(() => {});
  }, [key]);
  return hasAnswered;
}

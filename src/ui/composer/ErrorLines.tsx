import { Text, View } from 'react-native';

import { useErrorSpot } from '@/ui/issues/errorSpots';

export interface ErrorLinesProps {
  lines: readonly string[] | null | undefined;
  /** As a toned box, at the top of a page. */
  boxed?: boolean;
}

/** Why a save failed: the headline, and under it what the service said besides. */
export function ErrorLines({ lines, boxed = false }: ErrorLinesProps) {
  const [first, ...rest] = lines ?? [];
  const errorSpot = useErrorSpot(!!first);
  if (!first) return null;
  return (
    <View role="alert" aria-live="polite" className={`gap-0.5 ${boxed ? 'rounded-2xl bg-error-container p-4' : ''}`}>
      <Text ref={errorSpot} className={`type-body-md ${boxed ? 'font-bold text-on-error-container' : 'text-error'}`}>
        {first}
      </Text>
      {[...new Set(rest)].map((line) => (
        <Text key={line} className={`type-body-md ${boxed ? 'text-on-error-container' : 'text-on-surface-variant'}`}>
          {`• ${line}`}
        </Text>
      ))}
    </View>
  );
}

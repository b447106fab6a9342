import { Text } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { useErrorSpot } from '../issues/errorSpots';

export type HelperTone = 'muted' | 'success' | 'warning' | 'error';

const COLOURS: Record<HelperTone, string> = {
  muted: 'text-caption',
  success: 'text-success',
  warning: 'text-warning',
  error: 'text-error',
};

/** The small text under a field. An error is read out when it shows. */
export function Helper({ text, tone = 'muted' }: { text: string; tone?: HelperTone }) {
  const errorSpot = useErrorSpot(tone === 'error');
  return (
    <Text
      ref={errorSpot}
      className={`type-body-sm px-4 ${COLOURS[tone]}`}
      accessibilityLiveRegion={tone === 'error' ? 'polite' : 'none'}
    >
      {typeset(text)}
    </Text>
  );
}

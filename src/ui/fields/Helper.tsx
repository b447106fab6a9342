import { Text } from 'react-native';

export type HelperTone = 'muted' | 'success' | 'warning' | 'error';

const COLOURS: Record<HelperTone, string> = {
  muted: 'text-caption',
  success: 'text-success',
  warning: 'text-warning',
  error: 'text-error',
};

/** The small text under a field. An error is read out when it shows. */
export function Helper({ text, tone = 'muted' }: { text: string; tone?: HelperTone }) {
  return (
    <Text
      className={`type-body-sm px-4 ${COLOURS[tone]}`}
      accessibilityLiveRegion={tone === 'error' ? 'polite' : 'none'}
    >
      {text}
    </Text>
  );
}

import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';

import { useLargeText } from '@/ui/rows/useLargeText';

interface MetricProps extends PropsWithChildren {
  label: string;
  value: string;
  hint?: string;
  big?: boolean;
  alarming?: boolean;
  /** Makes it one stop for a screen reader. */
  spoken?: string;
}

/** A labelled figure. Its children stand under it. */
export function Metric({ label, value, hint, big, alarming, spoken, children }: MetricProps) {
  const isLarge = useLargeText();
  return (
    <View accessible={!!spoken} aria-label={spoken} className={`gap-0.5 ${isLarge ? 'w-full' : 'min-w-0 flex-1'}`}>
      <Text numberOfLines={1} className="type-body-sm text-caption">
        {label}
      </Text>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        className={`${big ? 'type-headline-md' : 'type-title-lg'} font-semibold ${alarming ? 'text-error' : 'text-on-surface'}`}
      >
        {value}
      </Text>
      {!!hint && (
        <Text numberOfLines={1} className="type-body-sm text-caption">
          {hint}
        </Text>
      )}
      {children}
    </View>
  );
}

/** Figures side by side, in equal shares; in large letters each takes a line. */
export const MetricRow = ({ children }: PropsWithChildren) => (
  <View className="flex-row flex-wrap gap-3">{children}</View>
);

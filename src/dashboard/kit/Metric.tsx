import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';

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
  return (
    <View accessible={!!spoken} aria-label={spoken} className="min-w-0 flex-1 gap-0.5">
      <Text numberOfLines={1} className="type-body-sm text-caption">
        {label}
      </Text>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        className={`font-semibold ${big ? 'type-headline-md' : 'type-title-lg'} ${alarming ? 'text-error' : 'text-on-surface'}`}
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

/** Figures side by side, in equal shares. */
export const MetricRow = ({ children }: PropsWithChildren) => <View className="flex-row gap-3">{children}</View>;

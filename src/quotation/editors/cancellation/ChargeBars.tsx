import { View } from 'react-native';

import { barOpacity } from './ladder';

/** A ladder in miniature. */
export function ChargeBars({ charges }: { charges: readonly number[] }) {
  if (charges.length === 0)
    return <View aria-hidden className="h-8 w-11 rounded-md border border-outline border-dashed" />;
  return (
    <View aria-hidden className="h-8 w-11 flex-row items-end gap-0.5">
      {charges.map((charge, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: two charges may be alike, and the bars keep no state.
          key={index}
          className="flex-1 rounded-t-sm bg-primary"
          style={{ height: `${Math.min(100, Math.max(6, charge))}%`, opacity: barOpacity(charge) }}
        />
      ))}
    </View>
  );
}

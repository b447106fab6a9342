import { Text, View } from 'react-native';

import { plural } from '@/core/text/plural';

export interface EndProps {
  /** Of the airport. Without one, as without a time, dashes stand in. */
  code?: string | null;
  time?: string | null;
  city?: string | null;
  /** Days after the departure; below 0 across the date line. */
  offset?: number;
  /** The arrival. */
  right?: boolean;
}

/** Where and when a flight leaves or lands. */
export function End({ code, time, city, offset = 0, right = false }: EndProps) {
  return (
    <View className={`w-[30%] ${right ? 'items-end' : 'items-start'}`}>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        className={`type-headline-md font-semibold ${code ? 'text-on-surface' : 'text-placeholder'}`}
        style={{ letterSpacing: 1 }}
      >
        {code || '———'}
      </Text>
      <View className="flex-row items-start gap-0.5">
        <Text className={`type-title-md tabular-nums ${time ? 'text-on-surface' : 'text-caption'}`}>
          {time || '--:--'}
        </Text>
        {offset !== 0 && (
          <Text
            aria-label={`arrives ${plural(Math.abs(offset), 'day')} ${offset > 0 ? 'later' : 'earlier'}`}
            className="type-label-sm text-error"
          >
            {offset > 0 ? `+${offset}` : `−${-offset}`}
          </Text>
        )}
      </View>
      {!!city && (
        <Text numberOfLines={1} className="type-body-sm max-w-full text-on-surface-variant">
          {city}
        </Text>
      )}
    </View>
  );
}

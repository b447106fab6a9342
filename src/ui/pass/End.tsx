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

/** In larger letters the two ends of a flight and the line between them run into each other. */
export const PASS_TEXT_SCALE = 1.3;

/** Where and when a flight leaves or lands. */
export function End({ code, time, city, offset = 0, right = false }: EndProps) {
  return (
    <View className={`w-[30%] ${right ? 'items-end' : 'items-start'}`}>
      <Text
        maxFontSizeMultiplier={PASS_TEXT_SCALE}
        numberOfLines={1}
        adjustsFontSizeToFit
        className={`type-headline-md font-semibold ${code ? 'text-on-surface' : 'text-placeholder'}`}
        style={{ letterSpacing: 1 }}
      >
        {code || '———'}
      </Text>
      <View className="flex-row items-start gap-0.5">
        <Text
          maxFontSizeMultiplier={PASS_TEXT_SCALE}
          className={`type-title-md tabular-nums ${time ? 'text-on-surface' : 'text-caption'}`}
        >
          {time || '--:--'}
        </Text>
        {offset !== 0 && (
          <Text
            maxFontSizeMultiplier={PASS_TEXT_SCALE}
            aria-label={`arrives ${plural(Math.abs(offset), 'day')} ${offset > 0 ? 'later' : 'earlier'}`}
            className="type-label-sm text-error"
          >
            {offset > 0 ? `+${offset}` : `−${-offset}`}
          </Text>
        )}
      </View>
      {!!city && (
        <Text
          maxFontSizeMultiplier={PASS_TEXT_SCALE}
          numberOfLines={1}
          className="type-body-sm max-w-full text-on-surface-variant"
        >
          {city}
        </Text>
      )}
    </View>
  );
}

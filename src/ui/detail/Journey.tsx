import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { useLargeText } from '@/ui/rows/useLargeText';
import { useRowSurface } from '@/ui/rows/useRowSurface';

interface JourneyEnd {
  label: string;
  value: string;
  hint?: string;
  /** The value only stands in for one that isn't known. */
  missing?: boolean;
}

export interface JourneyProps {
  from?: JourneyEnd;
  to?: JourneyEnd;
  /** What lies between the ends, such as the duration. */
  middle: string;
  middleHint?: string;
  /** Makes it a row of the group around it, which a screen reader reads out with these words. */
  asRow?: string;
}

/** A way from one place or time to another. In large letters its ends stand one under the other. */
export function Journey({ from, to, middle, middleHint, asRow }: JourneyProps) {
  const surface = useRowSurface();
  const isLarge = useLargeText();
  const joined = !!from && !!to && !isLarge;
  return (
    <View
      accessible={!!asRow}
      aria-label={asRow}
      className={`gap-2 p-4 ${asRow ? `rounded-sm ${surface}` : 'rounded-xl bg-surface-container'}`}
    >
      <View className={`gap-2 ${isLarge ? '' : 'flex-row items-center'}`}>
        {from && <End {...from} />}
        <View className={`${isLarge ? '' : 'flex-1'} ${joined ? 'items-center' : 'items-start'}`}>
          {joined && <View className="absolute inset-x-0 top-1/2 h-px bg-outline-variant" />}
          <View className="max-w-full rounded-full border border-outline-variant bg-surface px-3 py-1">
            <Text numberOfLines={1} className="type-label-md text-on-surface">
              {middle}
            </Text>
          </View>
        </View>
        {to && <End {...to} atEnd />}
      </View>
      {!!middleHint && (
        <Text className={`type-body-sm text-caption ${joined ? 'text-center' : ''}`}>{typeset(middleHint)}</Text>
      )}
    </View>
  );
}

function End({ label, value, hint, missing = false, atEnd = false }: JourneyEnd & { atEnd?: boolean }) {
  const isLarge = useLargeText();
  const side = atEnd && !isLarge ? 'text-right' : '';
  return (
    <View className={`gap-0.5 ${isLarge ? '' : 'max-w-[38%]'}`}>
      <Text className={`type-body-sm text-caption ${side}`}>{label}</Text>
      <Text numberOfLines={2} className={`type-title-sm ${missing ? 'text-placeholder' : 'text-on-surface'} ${side}`}>
        {value}
      </Text>
      {!!hint && <Text className={`type-body-sm text-caption ${side}`}>{typeset(hint)}</Text>}
    </View>
  );
}

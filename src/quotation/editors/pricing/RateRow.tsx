import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { cleanPercent, num } from '@/quotation/draft/num';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';
import { RowBody } from '@/ui/rows/RowBody';
import { RowIconButton } from '@/ui/rows/RowIconButton';
import { ROW_FRAME } from '@/ui/rows/rowFrame';
import { useRowSurface } from '@/ui/rows/useRowSurface';

import { AffixInput } from './AffixInput';
import { describeTaxRate, formatPercent } from './taxRateTexts';
import { useTypedFigure } from './useTypedFigure';

/** A line of a list inside a card. */
export const RATE_LINE = 'min-h-14 flex-row items-center border-outline-variant border-t py-1.5';

export interface RateRowProps {
  /** Makes it a row of a group instead of a line in a card. */
  icon?: MaterialIconName;
  label: string;
  /** Of the box. */
  accessibilityLabel?: string;
  value: string;
  /** The agency's own rate. */
  fallback?: number;
  /** In place of how the rate stands against the agency's. */
  note?: string;
  onChange: (rate: string) => void;
  onReset?: () => void;
}

/** A rate in per cent, typed in place. */
export function RateRow({ icon, label, accessibilityLabel, value, fallback, note, onChange, onReset }: RateRowProps) {
  const { warning, onSurfaceVariant } = useTheme();
  const surface = useRowSurface();
  const typed = useTypedFigure(value, cleanPercent, onChange);
  const { changed, note: standing } = describeTaxRate(num(value), fallback);
  const caption = note ?? standing;
  return (
    <View className={icon ? `${ROW_FRAME} min-h-16 py-2 ${surface}` : RATE_LINE}>
      {icon && <MaterialIcon name={icon} color={changed ? warning : onSurfaceVariant} />}
      <RowBody
        trailing={
          <View className="flex-row items-center gap-1">
            {changed && onReset && (
              <RowIconButton
                icon="restart-alt"
                label={`Reset ${label} to ${formatPercent(fallback ?? 0)}`}
                onPress={onReset}
              />
            )}
            <AffixInput
              {...typed}
              suffix="%"
              accessibilityLabel={accessibilityLabel ?? `${label} rate`}
              accessibilityHint={caption ?? undefined}
            />
          </View>
        }
      >
        <Text className="type-body-lg text-on-surface">{label}</Text>
        {!!caption && <Text className={`type-body-sm ${changed ? 'text-warning' : 'text-caption'}`}>{caption}</Text>}
      </RowBody>
    </View>
  );
}

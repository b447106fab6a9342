import { View } from 'react-native';

import { METER_SIZES, METER_TONES, type MeterSize, type MeterTone } from './meterLook';

export interface MeterProps {
  /** From 0 to 1. More fills the bar; less, or 0 ÷ 0, leaves it empty. */
  ratio: number;
  /** What is measured, for a screen reader. */
  label: string;
  tone?: MeterTone;
  size?: MeterSize;
}

/** How much of something is done or paid. */
export function Meter({ ratio, label, tone = 'primary', size = 'md' }: MeterProps) {
  const percent = Math.min(1, Math.max(0, ratio || 0)) * 100;
  return (
    <View
      accessible
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(percent)}
      className={`overflow-hidden rounded-full bg-on-surface/10 ${METER_SIZES[size]}`}
    >
      <View className={`h-full rounded-full ${METER_TONES[tone]}`} style={{ width: `${percent}%` }} />
    </View>
  );
}

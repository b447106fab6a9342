/**
 * Ties tones and sizes to class names; both types follow from the tables' keys.
 */
export const METER_TONES = {
  primary: 'bg-primary',
  success: 'bg-success',
  warning: 'bg-warning',
  danger: 'bg-error',
} as const;

export type MeterTone = keyof typeof METER_TONES;

export const METER_SIZES = { sm: 'h-1', md: 'h-1.5', lg: 'h-2' } as const;

export type MeterSize = keyof typeof METER_SIZES;

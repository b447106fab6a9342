/** The tone of a row's secondary text. */
export type RowTone = 'muted' | 'brand' | 'success' | 'warning' | 'error';

export const TONE_TEXT: Record<RowTone, string> = {
  muted: 'text-on-surface-variant',
  brand: 'text-primary-strong',
  success: 'text-success',
  warning: 'text-warning',
  error: 'text-error',
};

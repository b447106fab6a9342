/*
 * Offers the base currency first and then the other codes, and leaves search and choice to
 * OptionSheet.
 */
import { OptionSheet } from '@/ui/fields/option/OptionSheet';

export interface CurrencySheetProps {
  base: string;
  /** Offered after the base currency. */
  codes: readonly string[];
  value: string;
  onPick: (code: string) => void;
  onClose: () => void;
}

export function CurrencySheet({ base, codes, ...sheet }: CurrencySheetProps) {
  // The Set keeps the first of equal codes, so a base that codes repeats is listed once, at the
  // top; empty codes drop out.
  const options = [...new Set([base, ...codes])]
    .filter(Boolean)
    .map((code) => ({ value: code, label: code, detail: code === base ? 'Your base currency' : undefined }));
  return <OptionSheet title="Customer currency" searchPlaceholder="Search currencies" options={options} {...sheet} />;
}

import { ValueRow } from '@/ui/rows/ValueRow';

export interface CustomerRowProps {
  record: 'quotation' | 'booking';
  name: string | null | undefined;
  isPartner: boolean;
  /** The line under the row while nobody is chosen. */
  hint: string;
  error?: string;
  /** Ends what a screen reader says. */
  spokenSuffix?: string;
  onPress: () => void;
}

/** Whom a quotation or a booking is for. */
export function CustomerRow({ record, name, isPartner, hint, error, spokenSuffix = '', onPress }: CustomerRowProps) {
  const label = isPartner ? 'Trade partner' : 'Customer';
  const kind = isPartner ? `B2B ${record} · a trade partner` : `B2C ${record} · a direct customer`;
  return (
    <ValueRow
      icon={isPartner ? 'storefront' : 'person-outline'}
      label={label}
      value={name}
      valueLines={2}
      placeholder="Choose a customer or partner"
      supporting={name ? kind : hint}
      error={error}
      accessibilityLabel={`${label}, ${name || 'not chosen'}${spokenSuffix}`}
      onPress={onPress}
    />
  );
}

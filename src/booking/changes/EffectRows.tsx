import type { AmendmentEffect } from '@/records/bookings/BookingAmendment';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import { ValueRow } from '@/ui/rows/ValueRow';

const EFFECT_WORDS: Readonly<Record<string, string>> = {
  dates: 'Trip dates',
  serviceLines: 'Trip contents',
  passengers: 'Traveller manifest',
  supplierSync: 'Suppliers',
  voucherFlag: 'Vouchers',
};

const EFFECT_STATUS_ICONS: Readonly<Record<string, MaterialIconName>> = {
  applied: 'check-circle',
  skipped: 'remove-circle-outline',
  failed: 'error-outline',
  declined_by_agent: 'do-not-disturb-on',
};

const FAILURES = {
  did: { summary: 'Did not apply', error: 'It did not apply.' },
  would: { summary: 'Would not apply', error: 'It would not apply.' },
};

/** What a change did to the trip, or would do, part by part. */
export const EffectRows = ({ effects, tense }: { effects: readonly AmendmentEffect[]; tense: keyof typeof FAILURES }) =>
  effects.map(({ kind, status, summary, error }) => {
    const failure = status === 'failed' ? FAILURES[tense] : null;
    return (
      <ValueRow
        key={`${kind} ${summary}`}
        icon={EFFECT_STATUS_ICONS[status ?? ''] ?? 'info-outline'}
        tone={status === 'applied' ? 'success' : 'muted'}
        label={EFFECT_WORDS[kind ?? ''] ?? kind ?? ''}
        value={summary || failure?.summary}
        valueLines={4}
        error={failure && (error || failure.error)}
      />
    );
  });

/*
 * Renders three controlled input rows for an exchange rate: the rate itself with a lock button,
 * its source and a note. No state is kept here: an edit goes out through onText with its field
 * name, and the parent must pass the new value back. The lock button calls onLock with the current
 * time as an ISO string, or with null if the rate is locked already. Locking stops typing in the
 * rate row alone.
 */
import { formatDateTime } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { cleanMoney } from '@/quotation/draft/num';
import { InputRow } from '@/ui/rows/InputRow';
import { RowIconButton } from '@/ui/rows/RowIconButton';

/** The rate between the customer's currency and the agency's. */
interface RateValues {
  rate: string;
  /**
   * Decides the icon, the hint and whether the rate can be edited; lockedAt just supplies the time
   * shown, so the parent must keep the two in step.
   */
  locked: boolean;
  lockedAt: string | null | undefined;
  source: string;
  note: string;
}

export interface RateRowsProps extends RateValues {
  record: 'quotation' | 'booking';
  /**
   * With customer USD and base INR the label reads "1 USD in INR", so the rate counts base units
   * per customer unit.
   */
  base: string;
  customer: string;
  error?: string;
  /** A rate arrives as digits with one point at most. */
  onText: (field: 'rate' | 'source' | 'note', text: string) => void;
  /** Null unlocks. */
  onLock: (lockedAt: string | null) => void;
}

export function RateRows(props: RateRowsProps) {
  const { record, base, customer, rate, locked, lockedAt, source, note, error, onText, onLock } = props;
  const lockedLine = `${joined(['Locked', formatDateTime(lockedAt)], ' ')}.`;
  return (
    <>
      <InputRow
        icon="calculate"
        label={`1 ${customer} in ${base}`}
        placeholder="Exchange rate"
        keyboardType="decimal-pad"
        editable={!locked}
        value={rate}
        error={error}
        supporting={locked ? lockedLine : `Lock it to freeze it on this ${record}.`}
        onChangeText={(text) => onText('rate', cleanMoney(text, Number.POSITIVE_INFINITY))}
        trailing={
          <RowIconButton
            icon={locked ? 'lock' : 'lock-open'}
            label={locked ? 'Rate locked. Unlock it.' : 'Lock the rate'}
            selected={locked}
            onPress={() => onLock(locked ? null : new Date().toISOString())}
          />
        }
      />
      <InputRow
        icon="source"
        label="Rate source"
        placeholder="e.g. an exchange-rate site or your bank"
        value={source}
        onChangeText={(text) => onText('source', text)}
      />
      <InputRow
        icon="notes"
        label="Rate note"
        placeholder="Optional, e.g. valid for 7 days"
        value={note}
        onChangeText={(text) => onText('note', text)}
      />
    </>
  );
}

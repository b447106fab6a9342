/*
 * Edits a payment schedule without keeping a copy of it: the rows come in as a prop, and a change
 * goes out through onChange as a whole new array. An empty schedule shows preset tiles, otherwise
 * there is a bar of shares, a list of payments and a tally that may offer a one-tap correction.
 * The only state held here is which payment the sheet is open on, and the sheet's callbacks become
 * list operations on the current rows. Amounts, date warnings and the standing are derived again
 * on render, so they follow the rows, the total and the dates.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import type { CalendarDayKey } from '@/core/dates/dayKey';
import { formatMoney } from '@/core/money/formatMoney';
import { withLineAt, withLineMoved } from '@/models/line/keyedLines';
import { MAX_ROWS, normaliseRow, type ScheduleRow } from '@/quotation/document/schedule/ScheduleRow';
import { allocateAmounts } from '@/quotation/document/schedule/scheduleAmounts';
import { scheduleDateWarnings } from '@/quotation/document/schedule/scheduleChecks';
import { SCHEDULE_PRESETS } from '@/quotation/document/schedule/schedulePresets';
import { PolicyNotices } from '@/quotation/editors/policy/PolicyNotice';
import { StartTile } from '@/quotation/editors/policy/StartTile';
import { Tally } from '@/quotation/editors/policy/Tally';
import { AddRow } from '@/ui/editor/AddRow';

import { PaymentRow } from './PaymentRow';
import { PaymentSheet } from './PaymentSheet';
import { SharesBar } from './SharesBar';
import { nextPayment, paymentName, remainingShare, scheduleStanding, shareText } from './scheduleStanding';

export interface ScheduleEditorProps {
  rows: readonly ScheduleRow[];
  /**
   * Receives the complete schedule after a change, not one row. The caller has to hand it back as
   * `rows` for the change to show.
   */
  onChange: (rows: ScheduleRow[]) => void;
  /**
   * Null while no total is known. The editor still works then, with shares but without money.
   */
  total: number | null;
  currency: string;
  tripStart: CalendarDayKey;
  tripEnd: CalendarDayKey;
  /** Until the customer accepts, what is due on confirmation is dated from this day. */
  confirmBy: CalendarDayKey;
}

export function ScheduleEditor({
  rows,
  onChange,
  total,
  currency,
  tripStart,
  tripEnd,
  confirmBy,
}: ScheduleEditorProps) {
  // A null index means a payment that is not in the list yet, so its save lands at `rows.length`,
  // the end. `row` is what the sheet was opened with and does not follow later changes to `rows`.
  const [open, setOpen] = useState<{ index: number | null; row: ScheduleRow } | null>(null);
  // The rows, the warnings and the sheet all date payments from this one object, so they work from
  // the same days.
  const dates = { startDate: tripStart, endDate: tripEnd, confirmedDate: confirmBy };
  // A null or negative total becomes 0, which the code below reads as having no price.
  const whole = Math.max(0, total ?? 0);
  // Gives null instead of a zero amount when there is no positive total, so the tally says "100%
  // scheduled" without a sum after it. The default of 0 covers an index for which `amounts` has no
  // entry.
  const money = (amount = 0) => (whole > 0 ? formatMoney(amount, currency) : null);
  const amounts = allocateAmounts(rows, whole);
  // One known day is enough to run the date checks. They are skipped only when all three are
  // empty.
  const warnings = tripStart || tripEnd || confirmBy ? scheduleDateWarnings(rows, dates) : [];
  // `fix` is null for a complete schedule, and also when the last payment cannot absorb the
  // difference. The tally then gets no action.
  const { complete, text, fix, errors } = scheduleStanding(rows, money(whole));

  return (
    <>
      {rows.length === 0 ? (
        <Presets onPick={onChange} />
      ) : (
        <View className="gap-2">
          <SharesBar shares={rows.map((row) => row.percentage)} remaining={remainingShare(rows)} />
          <View>
            {rows.map((row, index) => (
              <PaymentRow
                // biome-ignore lint/suspicious/noArrayIndexKey: a payment is known by its place, and the rows keep no state.
                key={index}
                {...{ row, index, dates }}
                name={paymentName(rows, index)}
                amount={money(amounts[index])}
                warning={warnings.flatMap((one) => (one.index === index ? one.message : [])).join(' ')}
                onPress={() => setOpen({ index, row })}
              />
            ))}
          </View>
        </View>
      )}
      <AddRow
        label="Add a payment"
        blocked={rows.length >= MAX_ROWS ? `A payment schedule can have at most ${MAX_ROWS} payments.` : null}
        onPress={() => setOpen({ index: null, row: nextPayment(rows) })}
      />
      {rows.length > 0 && (
        <Tally ok={complete} text={text} fix={fix && { label: fix.label, onPress: () => onChange(fix.rows) }} />
      )}
      <PolicyNotices tone="error" texts={errors} />
      {open && (
        <PaymentSheet
          {...open}
          {...{ currency, dates }}
          count={rows.length}
          total={whole}
          onSave={(saved) => onChange(withLineAt(rows, open.index ?? rows.length, saved))}
          onMove={(step) => onChange(withLineMoved(rows, open.index ?? 0, step))}
          onRemove={() => onChange(rows.filter((_, index) => index !== open.index))}
          onClose={() => setOpen(null)}
        />
      )}
    </>
  );
}

/**
 * Shown only while the schedule is empty, so a tap replaces nothing. The picked rows go straight
 * to the editor's onChange without a confirmation step, and are normalised first like other rows.
 */
const Presets = ({ onPick }: { onPick: (rows: ScheduleRow[]) => void }) => (
  <View className="gap-2">
    <Text className="type-body-md pb-1 text-on-surface-variant">
      No payment schedule yet. Start from a common shape and adjust it, or add payments one by one.
    </Text>
    {SCHEDULE_PRESETS.map(({ key, label, rows }) => {
      // The picture, the detail and the spoken label all use these numbers: shares of 30 and 70
      // read "30% / 70%" on the tile and "30%, 70%" aloud.
      const shares = rows.map((row) => row.percentage);
      return (
        <StartTile
          key={key}
          picture={<SharesBar miniature shares={shares} />}
          label={label}
          detail={shares.map(shareText).join(' / ')}
          accessibilityLabel={`Start from ${label}: ${shares.map(shareText).join(', ')}`}
          onPress={() => onPick(rows.map(normaliseRow))}
        />
      );
    })}
  </View>
);

import { addDaysKey, type CalendarDayKey, type DateValue, dayKey, todayKey } from '@/core/dates/dayKey';
import { roundTo } from '@/core/money/moneyRounding';
import { entriesOf } from '@/models/line/entriesOf';
import { toNum } from '@/models/line/toNum';

import type { QuotationRecord } from '../../data/QuotationRecord';
import { paymentTermsFor } from '../../document/policySections';
import { allocateAmounts } from '../../document/schedule/scheduleAmounts';
import { resolveDueDayKey } from '../../document/schedule/scheduleDueDays';
import { defaultLabel } from '../../document/schedule/scheduleTexts';
import { type PackageId, packageWithId } from '../acceptanceRules';

export type SeededInstallment = {
  installmentNumber: number;
  dueDate: CalendarDayKey;
  dueAmount: number;
  description: string;
};

type Payment = Omit<SeededInstallment, 'installmentNumber'>;
type Terms = Partial<NonNullable<QuotationRecord['paymentTerms']>>;
type Trip = { startDate?: DateValue; endDate?: DateValue };

const DEFAULT_DEPOSIT_SHARE = 30;

const cents = (amount: number) => roundTo(amount, 2);

/** What was due before today, or has no day, is due today. */
const notBefore = (today: CalendarDayKey, due: CalendarDayKey) => (due > today ? due : today);

/** A week before the departure; where that is unknown, in thirty days. */
function fallbackBalanceDay({ startDate }: Trip, today: CalendarDayKey): CalendarDayKey {
  const start = dayKey(startDate);
  return start ? addDaysKey(start, -7) : addDaysKey(today, 30);
}

function depositShare({ structure, advancePercentage }: Terms): number {
  if (structure === 'full_advance') return 100;
  const share = toNum(advancePercentage);
  return structure === 'partial' && share > 0 && share <= 100 ? share : DEFAULT_DEPOSIT_SHARE;
}

function depositAndBalance(total: number, terms: Terms, trip: Trip, now: Date): Payment[] {
  const share = depositShare(terms);
  const today = todayKey(now);
  if (share === 100) return [{ dueDate: today, dueAmount: cents(total), description: 'Full Advance Payment' }];
  const deposit = cents((total * share) / 100);
  return [
    { dueDate: today, dueAmount: deposit, description: `Deposit Payment (${share}%)` },
    {
      dueDate: notBefore(today, dayKey(terms.balanceDueDate) || fallbackBalanceDay(trip, today)),
      dueAmount: cents(total - deposit),
      description: `Balance Payment (${cents(100 - share)}%)`,
    },
  ];
}

/** The last payment takes up what the others leave of the total. */
function asScheduled(total: number, terms: Terms, { startDate, endDate }: Trip, now: Date): Payment[] {
  const rows = [...entriesOf(terms.installments)].sort(
    (a, b) => toNum(a.installmentNumber) - toNum(b.installmentNumber),
  );
  const amounts = rows.every(({ percentage }) => toNum(percentage) > 0)
    ? allocateAmounts(rows, total)
    : rows.map(({ amount }) => cents(toNum(amount)));
  const remainder = cents(amounts.reduce((left, amount) => left - amount, total));
  const today = todayKey(now);
  return rows.map((row, index) => {
    const due = resolveDueDayKey(row, { startDate: dayKey(startDate), endDate: dayKey(endDate), confirmedDate: today });
    return {
      dueDate: notBefore(today, due),
      dueAmount: cents((amounts[index] ?? 0) + (index === rows.length - 1 ? remainder : 0)),
      description: row.description || defaultLabel(index, rows.length),
    };
  });
}

/** The customer's payments as the terms propose them for a booking made now. */
function seedInstallments(
  total: number,
  trip: Trip,
  terms: Terms | null | undefined,
  now: Date = new Date(),
): SeededInstallment[] {
  if (!(total > 0)) return [];
  const isScheduled = terms?.structure === 'installments' && !!terms.installments?.length;
  const payments = (isScheduled ? asScheduled : depositAndBalance)(total, terms ?? {}, trip, now);
  return payments.map((payment, index) => ({ installmentNumber: index + 1, ...payment }));
}

export function seedInstallmentsForPackage(
  quotation: QuotationRecord,
  packageId: PackageId | null,
  now: Date = new Date(),
): SeededInstallment[] {
  const option = packageWithId(quotation, packageId);
  const total = toNum(option?.pricing?.totalAmount);
  return seedInstallments(total, quotation.tripDetails ?? {}, paymentTermsFor(quotation, option), now);
}

import { roundTo } from '@/core/money/moneyRounding';
import { toNum } from '@/models/line/toNum';
import type { ConversionCheck, ConversionPreflight } from '../../data/ConversionPayload';
import type { QuotationRecord } from '../../data/QuotationRecord';
import { quotationMoney } from '../../data/quotationMoney';
import { hasPassed } from '../../data/quotationStage';
import { packageWithId } from '../acceptanceRules';
import { amountOf, type ConvertForm } from './ConvertForm';

const TOLERANCE = 0.01;
const SHORTEST_NAME = 2;
const SHORTEST_REASON = 5;

/** Free of the dust that sums of doubles leave, so that a whole cent counts as one. */
const difference = (a: number, b: number) => roundTo(a - b, 6);

export const isConvertible = ({ status }: QuotationRecord): boolean => status === 'sent' || status === 'accepted';

export const isLateAcceptance = ({ status, validityPeriod }: QuotationRecord, now: Date = new Date()): boolean =>
  status === 'sent' && hasPassed(validityPeriod?.endDate, now);

/** That nobody has accepted yet is what the sheet is about to mend. */
export const blockingChecks = (checks: ConversionPreflight | undefined): ConversionCheck[] =>
  (checks?.blockers ?? []).filter(({ code }) => code !== 'NOT_ACCEPTED');

export const chosenTotal = (quotation: QuotationRecord, { packageId }: ConvertForm): number =>
  toNum(packageWithId(quotation, packageId)?.pricing?.totalAmount);

/** The two sums, written as money, where the schedule doesn't come to the package's total. */
export function imbalance(quotation: QuotationRecord, form: ConvertForm): { sum: string; total: string } | null {
  const total = chosenTotal(quotation, form);
  const sum = form.rows.reduce((all, { amountText }) => all + amountOf(amountText), 0);
  if (Math.abs(difference(total, sum)) < TOLERANCE) return null;
  return { sum: quotationMoney(quotation, roundTo(sum, 2)), total: quotationMoney(quotation, total) };
}

/** Why the button is disabled; null when it isn't. */
export function conversionBlockReason(
  quotation: QuotationRecord,
  form: ConvertForm,
  checks: ConversionPreflight | undefined,
  now: Date = new Date(),
): string | null {
  const isLate = isLateAcceptance(quotation, now);
  if (quotation.workflow?.linkedBookingId) return 'Already converted';
  if (quotation.status === 'expired') return 'Extend its validity first';
  if (!isConvertible(quotation)) return `Cannot convert a ${quotation.status} quotation`;
  if (form.packageId === null) return 'Select a package';
  if (isLate && !form.expiryAcknowledged) return 'Acknowledge the expired validity first';
  if (quotation.status === 'sent' && form.acceptedByName.trim().length < SHORTEST_NAME) return 'Say who accepted it';
  if (isLate && !form.note.trim()) return 'Add a note about the late acceptance';
  if (blockingChecks(checks).some(({ code }) => !form.overrides.includes(code)))
    return 'Resolve or override each check first';
  if (form.overrides.length > 0 && form.overrideNote.trim().length < SHORTEST_REASON)
    return 'Give a reason for overriding';
  return null;
}

/** What is wrong with the money. It is judged on pressing only: a schedule is out of balance while it is edited. */
export function moneyProblem(quotation: QuotationRecord, form: ConvertForm): string | null {
  const off = imbalance(quotation, form);
  if (off) return `Installments total (${off.sum}) must equal package total (${off.total})`;
  if (form.rows.some(({ dueDate, amountText }) => !dueDate || amountOf(amountText) <= 0)) {
    return 'All installments must have a valid due date and amount.';
  }
  if (!form.depositReceived) return null;
  const deposit = amountOf(form.depositText);
  const first = amountOf(form.rows[0]?.amountText ?? '');
  if (deposit <= 0) return 'Deposit amount must be greater than zero.';
  if (difference(deposit, first) <= TOLERANCE) return null;
  return `Deposit (${quotationMoney(quotation, deposit)}) cannot exceed the first installment (${quotationMoney(quotation, first)}). Adjust the schedule first.`;
}

/** The checks that a refusal names, over those that were shown; null for a failure that names none. */
export function refusedChecks(errors: unknown, shown: ConversionPreflight | undefined): ConversionPreflight | null {
  const { blockers, warnings, margin } = (errors ?? {}) as Partial<ConversionPreflight>;
  if (!Array.isArray(blockers) || blockers.length === 0) return null;
  return {
    canConvert: false,
    blockers,
    warnings: warnings ?? shown?.warnings ?? [],
    advisories: shown?.advisories ?? [],
    margin: margin ?? shown?.margin ?? null,
  };
}

import { round2 } from '@/core/money/moneyRounding';
import {
  bandsOf,
  type CancellationRule,
  type ChargeBand,
  MAX_DAYS,
} from '@/quotation/document/cancellation/cancellationBands';

export type BandEntry = {
  daysProblem: 'range' | 'taken' | null;
  chargeIsWrong: boolean;
  /** The band that the figures make among the others, once both are in order. */
  band: ChargeBand | null;
};

/** Judges the two figures as they are typed, against the policy's other rules. */
export function readBandEntry(daysText: string, chargeText: string, others: readonly CancellationRule[]): BandEntry {
  const days = /^\d+$/.test(daysText.trim()) ? Number(daysText) : Number.NaN;
  const charge = Number.parseFloat(chargeText);
  const isTaken = others.some(({ daysBeforeDeparture }) => daysBeforeDeparture === days);
  const daysProblem = days <= MAX_DAYS ? (isTaken ? 'taken' : null) : 'range';
  const chargeIsWrong = !(charge >= 0 && charge <= 100);
  if (daysProblem || chargeIsWrong) return { daysProblem, chargeIsWrong, band: null };

  const bands = bandsOf([...others, { daysBeforeDeparture: days, cancellationCharge: round2(charge) }]);
  return { daysProblem, chargeIsWrong, band: bands.find(({ index }) => index === others.length) ?? null };
}

/*
 * Puts a transport line into words: its title, its facts, what one unit is and how its selling
 * price comes about. The basis goes through basisOf wherever a whole line is at hand, so that a
 * shared line reads as sold per person in each of those texts; describeBasis has only a stored key
 * and cannot know.
 */
import { moneyLocale } from '@/core/money/moneyLocale';
import { plural } from '@/core/text/plural';

import { toNum } from '../line/toNum';
import { describeDaySpan } from './daySpan';
import { getBasis, getMode } from './getMode';
import { isFleet, isSic, lineDays, type TransportDetails } from './TransportLine';
import { routeText } from './TransportRoute';
import { PRICING_BASES, type PricingBasis, TRANSFER_TYPES } from './transportVocabulary';

/** A shared line is sold by the seat, whatever basis it was stored with. */
export function basisOf(line: TransportDetails): PricingBasis {
  return isSic(line) ? PRICING_BASES.per_person : getBasis(line.pricingBasis);
}

function countedBasis(quantity: number, { label }: PricingBasis): string {
  return `${quantity} × ${label.toLowerCase()}`;
}

/** "2 × per vehicle", or "flat rate" for a group. */
export function describeBasis(quantity: unknown, basisKey: string | null | undefined): string {
  // A quantity that is missing, 0 or no number reads as 1.
  const basis = getBasis(basisKey);
  return basis.key === 'per_group' ? 'flat rate' : countedBasis(Number(quantity) || 1, basis);
}

export function lineTitle(line: TransportDetails): string {
  const mode = getMode(line.mode);
  const unnamed = mode.fromFleet ? 'Select a vehicle' : mode.label;
  // A name of blanks counts as none, so the service's name or the prompt shows instead.
  return line.vehicleName.trim() || line.serviceName?.trim() || unnamed;
}

/** What one price buys: "vehicle", or "person · 3 days" at a day rate. */
export function unitLabel(line: TransportDetails): string {
  const { unit } = basisOf(line);
  const days = lineDays(line);
  // Only a day rate's price grows with the days, so other strategies show the bare unit.
  return line.strategyType === 'dayRate' && days > 1 ? `${unit} · ${days} days` : unit;
}

/** "2 × per vehicle · 3 days". */
export function pricingNote(line: TransportDetails): string {
  const note = countedBasis(line.quantity, basisOf(line));
  const days = lineDays(line);
  return days > 1 ? `${note} · ${days} days` : note;
}

export function lineFacts(line: TransportDetails): string[] {
  const basis = basisOf(line);
  const facts = [
    isFleet(line) ? '' : getMode(line.mode).short,
    isSic(line) ? TRANSFER_TYPES.sic.label : '',
    routeText(line.route),
    describeDaySpan(line.validityStartDay, line.validityEndDay),
    basis.key === 'per_group' ? 'Flat for the group' : countedBasis(line.quantity, basis),
  ];
  // Facts that don't apply are empty texts up to here, which keeps the order fixed.
  return facts.filter(Boolean);
}

/**
 * The locale is read once, as the module loads.
 */
const KILOMETRES = new Intl.NumberFormat(moneyLocale());

/** How the selling price comes about: "₹1,500/day × 3 days", "1,200 km @ ₹15/km" or the service's name. */
export function describeUnitPrice(
  line: (TransportDetails & { chargeableKm?: number }) | null | undefined,
  formatAmount: (amount: number) => string = String,
): string | null {
  if (!line) return null;
  if (line.strategyType === 'dayRate') {
    const rate = toNum(line.sellingRatePerDay);
    const days = lineDays(line);
    return rate > 0 ? `${formatAmount(rate)}/day × ${plural(days, 'day')}` : null;
  }
  if (line.strategyType === 'customRates') {
    // The billed distance goes before the entered one: 100 km entered but 750 charged reads as 750
    // km. A chargeable distance of 0 counts too, and gives null.
    const km = toNum(line.chargeableKm ?? line.estimatedKm);
    const rate = toNum(line.sellingPricePerKm);
    return km > 0 && rate > 0 ? `${KILOMETRES.format(km)} km @ ${formatAmount(rate)}/km` : null;
  }
  // Flat lines end here as well as service lines, and give null unless they carry a service name.
  return line.serviceName || null;
}

import { diffCalendarDays } from '@/core/dates/calendarDays';
import { type DateValue, daysFrom, readDate, todayKey } from '@/core/dates/dayKey';
import { round2 } from '@/core/money/moneyRounding';
import { toNum } from '@/models/line/toNum';

import { enabledPlan, isMoney, type PlanState } from './SupplierPaymentPlan';
import type { SupplierService, SupplierWorkOrder } from './SupplierWorkOrder';
import { supplierMoney } from './supplierVocabulary';

/** A service can be reconfirmed from this many days before it starts. */
const RECONFIRM_DAYS = 3;

/** Calendar days from today to an instant, such as a cutoff. For what is always a day there is `daysFrom`. */
export const daysTo = (value: DateValue, now: Date): number | null => diffCalendarDays(value, todayKey(now));

/** Earliest first, and what has no date last. */
export function compareDates(a: DateValue, b: DateValue): number {
  const timeOf = (value: DateValue) => readDate(value)?.getTime() ?? Number.MAX_SAFE_INTEGER;
  return timeOf(a) - timeOf(b);
}

export const isLive = ({ status }: { status?: string | null }): boolean => status !== 'cancelled';

export const liveServices = ({ services }: SupplierWorkOrder): SupplierService[] => (services ?? []).filter(isLive);

export const serviceDateOf = ({ dates }: SupplierService): string | null =>
  dates?.serviceDate || dates?.checkIn || dates?.startDate || null;

export const serviceEndOf = ({ dates }: SupplierService): string | null =>
  dates?.checkOut || dates?.endDate || dates?.serviceDate || dates?.startDate || null;

export const firstDateOf = (wo: SupplierWorkOrder): string | null =>
  liveServices(wo).map(serviceDateOf).sort(compareDates)[0] || wo.tripStartDate || null;

export function serviceCostOf({ pricing, quantity, duration }: SupplierService): number {
  const cost = toNum(pricing?.costPrice);
  return pricing?.isPricePerUnit ? round2(cost * (quantity || 1) * (duration || 1)) : cost;
}

/** As the service states it, else the sum of all lines, the cancelled ones too. */
export function costOf({ totalCostPrice, services }: SupplierWorkOrder): number {
  if (typeof totalCostPrice === 'number') return totalCostPrice;
  return round2((services ?? []).reduce((sum, service) => sum + serviceCostOf(service), 0));
}

export const currencyOf = ({ services }: SupplierWorkOrder, plan: PlanState): string | null =>
  (plan !== 'unknown' && plan?.currency) ||
  services?.find(({ pricing }) => pricing?.currency)?.pricing?.currency ||
  null;

/** "₹9,225 paid", or nothing when nothing was. */
export function paidWords(wo: SupplierWorkOrder, plan: PlanState): string {
  const paid = enabledPlan(plan)?.paidTotal;
  return isMoney(paid) ? `${supplierMoney(paid, currencyOf(wo, plan))} paid` : '';
}

export const referenceOf = (wo: SupplierWorkOrder): string =>
  [wo, ...(wo.services ?? [])].map(({ confirmationNumber }) => confirmationNumber?.trim()).find(Boolean) ?? '';

/** Why the work order is in its status. */
export function lastReason({ status, rejectionReason, cancelReason, statusHistory }: SupplierWorkOrder): string {
  if (status === 'rejected' && rejectionReason) return rejectionReason;
  if (status === 'cancelled' && cancelReason) return cancelReason;
  const noted = (statusHistory ?? []).filter((change) => change.status === status && change.notes?.trim());
  return noted.at(-1)?.notes?.trim() ?? '';
}

export const servicesNamed = (services: readonly SupplierService[]): string =>
  services.length === 1 ? (services[0]?.serviceName ?? '') : `${services.length} services`;

export const servicesLine = (wo: SupplierWorkOrder): string => servicesNamed(liveServices(wo));

/** What the supplier's contact lacks before they can be asked. */
export function missingContact({ isInternalService, primaryContact }: SupplierWorkOrder): string | null {
  const hasName = !!primaryContact?.name?.trim();
  const hasPhone = !!primaryContact?.phone?.trim();
  if (isInternalService || (hasName && hasPhone)) return null;
  if (hasName) return 'a contact phone number';
  return hasPhone ? 'a contact name' : 'a contact name and phone number';
}

export const servicesToReconfirm = ({ services }: SupplierWorkOrder): SupplierService[] =>
  (services ?? []).filter(({ status, requiresReconfirmation }) => status === 'confirmed' && requiresReconfirmation);

/** Due from three days before a service starts, and through its first day. */
export function reconfirmationDue(wo: SupplierWorkOrder, now: Date): SupplierService[] {
  return servicesToReconfirm(wo).filter((service) => {
    const days = daysFrom(serviceDateOf(service), now);
    return !service.reconfirmedAt && days !== null && days >= 0 && days <= RECONFIRM_DAYS;
  });
}

export const tripOrder = (orders: readonly SupplierWorkOrder[]): SupplierWorkOrder[] =>
  [...orders].sort(
    (a, b) =>
      Number(isLive(b)) - Number(isLive(a)) ||
      compareDates(firstDateOf(a), firstDateOf(b)) ||
      (a.supplierName ?? '').localeCompare(b.supplierName),
  );

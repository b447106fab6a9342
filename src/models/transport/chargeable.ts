import type { PartyCounts } from '../line/PartyCounts';

export type ChargeableDistance = {
  km: number;
  /** The least that the vehicle bills over the days, however short the drive. */
  floor: number;
  floorApplied: boolean;
};

export function chargeableKm(estimatedKm: unknown, minKmPerDay: unknown, days: unknown): ChargeableDistance {
  const estimate = Math.max(0, Number(estimatedKm) || 0);
  const floor = Math.max(0, Number(minKmPerDay) || 0) * Math.max(1, Number(days) || 1);
  return { km: Math.max(estimate, floor), floor, floorApplied: floor > estimate };
}

/** The travellers that pay for a seat, at least 1. Infants never do. */
export function partyOf(pax: Partial<PartyCounts> | null | undefined): number {
  return Math.max(1, (Number(pax?.adults) || 0) + (Number(pax?.children) || 0));
}

/** @public */
export function nonNegative(typed: string): string {
  return typed.replace(/^-+/, '');
}

/** Seats as typed, or null when there are none. */
export function toCapacity(typed: string | number | null | undefined): number | null {
  const seats = Math.floor(Math.abs(Number(typed ?? '')));
  return Number.isFinite(seats) && seats >= 1 ? seats : null;
}

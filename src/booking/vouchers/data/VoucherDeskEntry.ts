import type { Stored } from '@/core/values/Stored';
import type { VoucherAudience, VoucherDelivery } from '@/records/bookings/BookingVoucher';

export type VoucherKind = 'accommodation' | 'transportation' | 'additional' | 'itinerary';

export type ServiceLine = { serviceType: VoucherKind; serviceId: string };

/** Names one copy, to download or to void. */
export type VoucherRef = ServiceLine & { revision?: number; audience: VoucherAudience; voucherNumber: string | null };

/** Why the voucher policy is not met. Unless `overridable` is false, a written reason overcomes it. */
export type VoucherBlocker = Stored<{ code: string; message: string; overridable: boolean }>;

export type VoucherContact = Stored<{ name: string; email: string }>;

export type VoucherSupplier = Stored<{
  name: string;
  status: string;
  confirmationNumber: string;
  contact: VoucherContact;
}>;

/** The service's check of one line against the voucher policy. */
export type ServiceEligibility = Stored<{
  serviceType: string;
  serviceId: string;
  blockers: readonly VoucherBlocker[];
  hardBlocked: boolean;
  guestCopy: Stored<{ state: string }>;
  supplierCopy: Stored<{ state: string }>;
  supplier: VoucherSupplier & Stored<{ found: boolean }>;
}>;

export type VoucherEligibility = Stored<{
  services: readonly ServiceEligibility[];
  contacts: Stored<{ guest: VoucherContact }>;
}>;

export type VoucherCopy = {
  audience: VoucherAudience;
  /** A stale copy no longer matches the booking, and must be reissued before it is sent. */
  state: 'current' | 'stale';
  voucherNumber: string | null;
  revision: number;
  issuedAt: string | null;
  issuedWithOverride: boolean;
  overrideReason: string;
  /** The copy on every line has a recorded send. */
  delivered: boolean;
  delivery: VoucherDelivery | null;
  ref: VoucherRef;
};

export type DeskStatus = 'blocked' | 'ready' | 'stale' | 'unsent' | 'sent';

export type EntryFacts =
  | { kind: 'accommodation'; place: string; startDate: string | null; endDate: string | null; nights: number }
  | {
      kind: 'transportation';
      supplierKey: string;
      movementCount: number;
      firstDay: number | null;
      lastDay: number | null;
      vehicles: string[];
    }
  | { kind: 'additional'; category: string; place: string; startDate: string | null }
  | { kind: 'itinerary'; dayCount: number };

/** One thing that takes a voucher. A transport supplier stands for all of its movements. */
export type VoucherDeskEntry = EntryFacts & {
  key: string;
  title: string;
  lines: ServiceLine[];
  blockers: VoucherBlocker[];
  hardBlocked: boolean;
  needsReason: boolean;
  copyAudiences: readonly VoucherAudience[];
  /** Only those that have been issued. */
  copies: Partial<Record<VoucherAudience, VoucherCopy>>;
  supplier: VoucherSupplier;
  status: DeskStatus;
};

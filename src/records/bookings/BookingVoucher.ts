import type { Stored } from '@/core/values/Stored';

export type VoucherAudience = 'guest' | 'supplier';

export type VoucherDelivery = Stored<{ channel: string; to: string; sentAt: string; legacy: boolean }>;

/** One revision of one audience's copy, as it is stored on a booking's line. */
export type BookingVoucher = Stored<{
  _id: string;
  /** Shared by all revisions, and by the two copies that were issued together. */
  voucherNumber: string;
  revision: number;
  audience: VoucherAudience;
  status: 'issued' | 'superseded' | 'void' | (string & {});
  voidReason: string;
  issuedWithOverride: boolean;
  overrideReason: string;
  issuedAt: string;
  deliveries: readonly VoucherDelivery[];
  isStale: boolean;
  /** What older vouchers have for the revision, the status, the time of issue and their one delivery. */
  version: number;
  isActive: boolean;
  generatedAt: string;
  sentAt: string;
  sentVia: string;
  sentTo: string;
}>;

export const isLive = ({ status, isActive }: BookingVoucher): boolean =>
  status ? status === 'issued' : isActive !== false;

export const revisionOf = ({ revision, version }: BookingVoucher): number => Number(revision || version || 1);

export const audienceOf = ({ audience }: BookingVoucher): VoucherAudience => audience || 'guest';

export const issuedAtOf = ({ issuedAt, generatedAt }: BookingVoucher): string | null => issuedAt || generatedAt || null;

import { formatMoney } from '@/core/money/formatMoney';
import type { StatusMeta } from '@/records/bookings/bookingStatus';

import type { SupplierWorkOrder } from './SupplierWorkOrder';

/** The bookings whose suppliers can be worked. */
export const SUPPLIER_DESK_STATUSES: readonly string[] = ['confirmed', 'pending', 'ongoing', 'completed'];

const STATUS_WORDS: Readonly<Record<string, StatusMeta>> = {
  draft: { label: 'Not asked yet', tone: 'neutral' },
  requested: { label: 'Waiting for reply', tone: 'info' },
  'on-hold': { label: 'On hold', tone: 'warning' },
  confirmed: { label: 'Confirmed', tone: 'success' },
  rejected: { label: 'Declined', tone: 'danger' },
  cancelled: { label: 'Cancelled', tone: 'neutral' },
};

export const supplierStatusWords = ({ status }: SupplierWorkOrder): StatusMeta =>
  STATUS_WORDS[status] ?? { label: status, tone: 'neutral' };

const TYPE_WORDS: Readonly<Record<string, string>> = {
  hotel: 'Hotel',
  dmc: 'DMC',
  transport: 'Transport',
  airline: 'Airline',
  activity: 'Activity',
  guide: 'Guide',
  restaurant: 'Restaurant',
};

export const typeWords = ({ supplierType, customSupplierType }: SupplierWorkOrder): string =>
  (supplierType === 'other' && customSupplierType?.trim()) || TYPE_WORDS[supplierType ?? ''] || 'Supplier';

const LIVE = ['draft', 'requested', 'on-hold', 'confirmed', 'rejected'];

/** The statuses in which each write is allowed. */
const ACTS = {
  request: ['draft', 'on-hold', 'rejected'],
  confirm: ['draft', 'requested', 'on-hold'],
  reject: ['draft', 'requested', 'on-hold'],
  hold: ['draft', 'requested'],
  cancel: LIVE,
  reconfirm: ['confirmed'],
  update: LIVE,
};

export type SupplierWrite = keyof typeof ACTS;

export const can = ({ status }: SupplierWorkOrder, write: SupplierWrite): boolean => ACTS[write].includes(status);

export const supplierMoney = (amount: number | null | undefined, currency: string | null | undefined): string =>
  formatMoney(amount ?? 0, currency || 'INR');

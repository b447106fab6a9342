import type { Stored } from '@/core/values/Stored';

export type SupplierInstalment = { installmentId: string; label: string; balance: number } & Stored<{
  dueDate: string;
  amount: number;
  paidAmount: number;
  status: 'paid' | 'waived' | 'cancelled' | (string & {});
  isOverdue: boolean;
  isDueSoon: boolean;
  currency: string;
  paidInFullAt: string;
  waiveReason: string;
}>;

/** When one supplier is paid. */
export type SupplierPaymentPlan = { supplierId: string } & Stored<{
  enabled: boolean;
  currency: string;
  installments: readonly SupplierInstalment[];
  paidTotal: number;
  outstanding: number;
  overdueAmount: number;
  /** The plan no longer matches the work order's cost. */
  drift: Stored<{ message: string }>;
}>;

/** A work order's plan, null for none, and "unknown" while the schedule has never arrived. */
export type PlanState = SupplierPaymentPlan | null | 'unknown';

export type CurrencyTotals = Record<'outstanding' | 'paid' | 'scheduled' | 'overdue', number>;

export type DueInstalment = SupplierInstalment & { supplierId: string; supplierName: string };

/** What the agency owes the suppliers of a booking, as the service has worked it out. */
export type SupplierPaymentSchedule = Stored<{
  plans: readonly SupplierPaymentPlan[];
  upcoming: readonly DueInstalment[];
  needsPlan: readonly { supplierId: string; supplierName: string; costedTotal: number; currency?: string | null }[];
  byCurrency: Readonly<Record<string, CurrencyTotals>>;
  counts: Stored<{ overdueInstalments: number; dueThisWeek: number }>;
}>;

export type PaymentTemplate = { key: string; label: string; summary?: string; isStandardTerm?: boolean };

type PlannedInstalment = { sequence: number; label: string; amount: number } & Stored<{
  dueDate: string;
  /** What the date is counted from. */
  anchorLabel: string;
  unresolved: boolean;
}>;

/** A plan worked out from a template, before it is saved. */
export type PlanPreview = Stored<{
  currency: string;
  installments: readonly PlannedInstalment[];
  scheduledTotal: number;
  warnings: readonly { message: string }[];
}>;

/** An amount up to a cent is a trace of rounding. */
export const isMoney = (amount: number | null | undefined): boolean => (amount ?? 0) > 0.01;

export const enabledPlan = (plan: PlanState): SupplierPaymentPlan | null =>
  plan !== 'unknown' && plan?.enabled ? plan : null;

/** Without a schedule nothing is known of any plan. Of two plans for one work order the later one counts. */
export function planOf(schedule: SupplierPaymentSchedule | null | undefined, workOrderId: string): PlanState {
  if (schedule === undefined) return 'unknown';
  return schedule?.plans?.filter(({ supplierId }) => supplierId === workOrderId).at(-1) ?? null;
}

export const isOwed = ({ status, balance }: SupplierInstalment): boolean =>
  status !== 'waived' && status !== 'cancelled' && isMoney(balance);

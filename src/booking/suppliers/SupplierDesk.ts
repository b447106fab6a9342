import type { SupplierAct } from './acts/SupplierAct';
import type { SupplierPaymentSchedule } from './orders/SupplierPaymentPlan';
import type { SupplierWorkOrder } from './orders/SupplierWorkOrder';
import type { SupplierPermissions } from './orders/useSupplierPermissions';

/** What the pages of the supplier desk draw from. */
export interface SupplierDesk {
  orders: readonly SupplierWorkOrder[];
  /** The last one that arrived, if any has. */
  schedule: SupplierPaymentSchedule | null | undefined;
  /** What the user sees of the payment plans is old, or nothing. */
  hasScheduleFailed: boolean;
  rereadSchedule: () => void;
  perms: SupplierPermissions;
  now: Date;
  /** Opens a supplier's sheet, or at once the sheet of an act on them. */
  open: (supplierId: string, act?: SupplierAct) => void;
}

import type { SupplierInstalment } from '../orders/SupplierPaymentPlan';
import type { StepKind, SupplierStep } from '../orders/supplierSteps';
import type { SupplierPermissions } from '../orders/useSupplierPermissions';

type PlainAct = 'ask' | 'hotel' | 'reply' | 'reconfirm' | 'log' | 'plan' | 'details' | 'cancel';

/** What can be opened on a work order. */
export type SupplierAct = { kind: PlainAct } | { kind: 'pay'; instalment: SupplierInstalment };

const SETTLED_BY: Record<StepKind, PlainAct> = {
  contact: 'details',
  reference: 'details',
  ask: 'ask',
  resource: 'ask',
  confirm: 'reply',
  chase: 'reply',
  held: 'reply',
  pay: 'plan',
  plan: 'plan',
  reconfirm: 'reconfirm',
};

export const actForStep = ({ kind, instalment }: SupplierStep): SupplierAct =>
  instalment ? { kind: 'pay', instalment } : { kind: SETTLED_BY[kind] };

export const mayAct = ({ kind }: SupplierAct, { pay, manage }: SupplierPermissions): boolean =>
  kind === 'pay' ? pay : manage;

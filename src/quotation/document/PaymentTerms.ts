import type { StoredInstallment } from './schedule/scheduleDueDays';

/** How and when a quotation is paid. */
export type PaymentTerms = {
  /** "installments" for a schedule; older terms say "partial" or "full_advance". */
  structure: string;
  /** In per cent. */
  advancePercentage: number;
  advanceAmount: string;
  balanceDueDate: string | null;
  balanceAmount: string;
  installments: StoredInstallment[];
  acceptedMethods: string[];
  /** HTML. */
  bankDetails: string;
};

export function defaultPaymentTerms(): PaymentTerms {
  return {
    structure: 'partial',
    advancePercentage: 30,
    advanceAmount: '0',
    balanceDueDate: null,
    balanceAmount: '0',
    installments: [],
    acceptedMethods: ['bank_transfer', 'upi'],
    bankDetails: '',
  };
}

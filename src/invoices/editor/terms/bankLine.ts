import { joined } from '@/core/text/joined';
import type { BankDetails } from '@/records/invoices/Invoice';

/** "Malabar Bank · Blue Lagoon Journeys · •••• 5520". */
export const bankLine = (bank: BankDetails | null | undefined): string =>
  joined(
    [bank?.bankName, bank?.accountName, bank?.accountNumber && `•••• ${String(bank.accountNumber).slice(-4)}`],
    ' · ',
  );

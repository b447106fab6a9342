import { findCreated } from '@/core/api/findCreated';
import { readData, readList } from '@/core/api/readData';
import { round2 } from '@/core/money/moneyRounding';
import { toNumber } from '@/core/money/toNumber';

import type { Stored } from '@/core/values/Stored';
import { type Invoice, type InvoicePayment, refId } from './Invoice';
import { invoiceMoney } from './invoiceMoney';
import { invoicePath } from './invoiceQueries';

// What a write leaves behind, by which it is known when its answer is lost. All reads go past the cache: against an
// old copy, an earlier payment of the same amount would pass for this one.

/** Gives the check whether a payment like this one has come in from now on. */
export async function watchPayment(id: string, { amount, method }: { amount: number; method: string }) {
  const countAlike = async () => {
    const answer = await readData<Stored<{ payments: InvoicePayment[] }> | null>(invoicePath(id, '/payments'));
    return (answer?.payments ?? []).filter((paid) => paid.method === method && round2(Number(paid.amount)) === amount)
      .length;
  };
  const before = await countAlike();
  return async () => (await countAlike()) > before;
}

/** Gives the check whether this amount, to the cent, has been credited from now on. */
export async function watchCredit(id: string, { amount }: { amount: number }) {
  const readCredited = async () => invoiceMoney(await readData<Invoice>(invoicePath(id))).credited;
  const before = await readCredited();
  return async () => {
    const risen = round2((await readCredited()) - before);
    return risen > 0 && round2(Math.abs(risen - amount)) <= 0.01;
  };
}

/** Gives the check whether the document has gone out from now on. */
export async function watchSending(id: string) {
  const readSentAt = async () => (await readData<Invoice>(invoicePath(id))).sentAt || null;
  const before = await readSentAt();
  return async () => (await readSentAt()) !== before;
}

const billed = ({ customerId, bookingId, items }: Invoice) =>
  JSON.stringify([
    refId(customerId),
    refId(bookingId),
    items?.map(({ description, qty, unitPrice }) => [description, toNumber(qty), round2(Number(toNumber(unitPrice)))]),
  ]);

/** Gives the search for a draft with this customer and these lines, made from now on. */
export const findDraft = (written: Invoice) =>
  findCreated(
    () => readList<Invoice>('/invoices', { customerId: refId(written.customerId), status: 'draft', limit: 50 }),
    (stored) => billed(stored) === billed(written),
  );

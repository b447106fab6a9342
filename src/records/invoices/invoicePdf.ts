import { api } from '@/core/api/api';
import { pollJob } from '@/core/api/pollJob';
import { numberedPdfName } from '@/core/files/fileNames';
import { kv, remember } from '@/core/store/kv';

import type { Invoice, InvoicePdf, InvoicePdfJob } from './Invoice';
import { invoicePath, listInvoicePdfs } from './invoiceQueries';

const START_TIMEOUT = 90_000;
const PATIENCE = { attempts: 15, intervalMs: 2000 };

export const invoicePdfName = ({ _id, invoiceNumber }: Pick<Invoice, '_id' | 'invoiceNumber'>): string =>
  numberedPdfName('Invoice', invoiceNumber || _id || '');

const hasAddress = (pdf: InvoicePdf | undefined) => !!(pdf?.url || pdf?.viewUrl);

const isOver = ({ status }: InvoicePdfJob) => status === 'ready' || status === 'failed';

const newestPdf = async (id: string) => (await listInvoicePdfs(id).catch(() => []))[0];

/** Fails with the error of the first request, or with a text for the user. */
export async function generateInvoicePdf(id: string): Promise<InvoicePdf> {
  const { data: start } = await api.post<InvoicePdfJob>(invoicePath(id, '/pdf'), {}, { timeout: START_TIMEOUT });
  if (start.status === 'ready' && hasAddress(start)) return start;
  if (!start.cacheKey) throw new Error("Couldn't start generating the PDF for this invoice.");

  const job = await pollJob(invoicePath(id, `/pdf-status/${encodeURIComponent(start.cacheKey)}`), isOver, PATIENCE);
  if (!job)
    throw new Error('The PDF is taking longer than usual. It is still being generated — try again in a moment.');
  if (job.status === 'failed') {
    throw new Error(
      "The invoice PDF couldn't be generated. Try again, and if it keeps failing the PDF service needs attention.",
    );
  }
  return (await newestPdf(id)) ?? job;
}

/** By document that this phone has changed: its newest file from before, once that is known. */
const storedAs = (id: string) => `invoice.oldPdf.${id}`;
const UNKNOWN = '?';

/** To be called as a write is sent: its answer may be lost. It outlives the app, which Android can end at any time. */
export function noteChange(...ids: (string | null | undefined)[]): void {
  for (const id of ids) if (id) remember(storedAs(id), UNKNOWN);
}

function isFromBefore(id: string, newest: InvoicePdf | undefined): boolean {
  const file = `${newest?.cacheKey} ${newest?.generatedAt}`;
  const old = kv.getString(storedAs(id));
  if (old === UNKNOWN) remember(storedAs(id), file);
  return old === UNKNOWN || old === file;
}

/** The newest file, or a new one: also where this phone has changed the document since. */
export async function resolveInvoicePdf(id: string): Promise<InvoicePdf> {
  const files = await listInvoicePdfs(id).catch(() => null);
  const newest = files?.[0];
  const isCurrent = files && !isFromBefore(id, newest);
  return isCurrent && newest && hasAddress(newest) ? newest : generateInvoicePdf(id);
}

/*
 * Lets PDFs of an invoice be asked for, followed and opened. No job runs in the background:
 * `askForPdf` notes the time and the printed lines, and `jobsOf` works out each state from the
 * time passed since. The key made there carries the file's place in the list, which the public
 * route reads back to find the lines.
 */
import { Hono } from 'hono';

import { PERMISSIONS } from '@/core/roles/roles';
import type { InvoicePdf, InvoicePdfJob } from '@/records/invoices/Invoice';

import { answer, found } from '../answers';
import { smallPdf } from '../storage/smallPdf';
import { type Area, type Call, type Env, nowOf, recordsOf } from '../World';
import { seedInvoices } from './invoiceSeeds';
import { invoiceOf, ONE_INVOICE } from './invoices';
import { printedLines } from './printedLines';
import type { StoredInvoice } from './StoredInvoice';

const DRAWING_MS = 1500;
/** Longer than the app waits. */
const SLOW_DRAWING_MS = 45_000;

/** Newest first. */
function jobsOf(c: Call, { _id, pdfs = [], pdfTrouble }: StoredInvoice): (InvoicePdfJob & InvoicePdf)[] {
  const drawing = pdfTrouble === 'slow' ? SLOW_DRAWING_MS : DRAWING_MS;
  return pdfs.map(({ askedAt: generatedAt, lines }, i) => {
    // Counted from the oldest, so a key keeps its file when newer ones are put in front: of three
    // files the newest ends in 3, the oldest in 1.
    const cacheKey = `${_id}-${pdfs.length - i}`;
    // Time is checked before trouble, so a failing job also shows as processing for its first 1500
    // ms.
    if (c.get('world').now().getTime() - Date.parse(generatedAt) < drawing) return { status: 'processing', cacheKey };
    if (pdfTrouble === 'failing') return { status: 'failed', cacheKey };
    const url = new URL(`/offers/invoices/${_id}/${cacheKey}`, c.req.url).href;
    return { status: 'ready', cacheKey, url, viewUrl: url, generatedAt, size: smallPdf(lines).length };
  });
}

export function askForPdf(c: Call, invoice: StoredInvoice): void {
  // The lines are taken now, at the time of asking. The newest goes first, which `jobsOf` and the
  // key lookup both rely on.
  invoice.pdfs = [{ askedAt: nowOf(c), lines: printedLines(invoice) }, ...(invoice.pdfs ?? [])];
}

/** An invoice's PDFs. The state of a job stands at the top of the answer. */
export const invoiceFiles: Area = (app) => {
  app.get(`${ONE_INVOICE}/pdfs`, (c) => {
    const files = jobsOf(c, invoiceOf(c)).flatMap(({ status, ...file }) => (status === 'ready' ? file : []));
    return answer(c, files);
  });

  app.post(`${ONE_INVOICE}/pdf`, (c) => {
    const invoice = invoiceOf(c, PERMISSIONS.INVOICE_UPDATE);
    askForPdf(c, invoice);
    return c.json({ ...jobsOf(c, invoice)[0] }, 202);
  });

  app.get(`${ONE_INVOICE}/pdf-status/:key`, (c) => {
    const job = jobsOf(c, invoiceOf(c)).find(({ cacheKey }) => cacheKey === c.req.param('key'));
    return c.json(found(job, 'PDF'));
  });
};

/** The files themselves, which are opened without an account. */
export const invoicePdfs = new Hono<Env>().get('/invoices/:id/:key', (c) => {
  const invoice = recordsOf(c.get('world'), seedInvoices).find(({ _id }) => _id === c.req.param('id'));
  // Undoes the numbering of `jobsOf`: with three files, a key ending in 3 reads `at(-3)`, the
  // newest. The split expects an id without a hyphen.
  const pdf = invoice?.pdfs?.at(-Number(c.req.param('key').split('-')[1]));
  return pdf ? c.body(smallPdf(pdf.lines), 200, { 'content-type': 'application/pdf' }) : c.body(null, 404);
});

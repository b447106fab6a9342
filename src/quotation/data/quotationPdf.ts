import { api } from '@/core/api/api';
import { type Patience, pollJob } from '@/core/api/pollJob';
import { quotationPath } from './quotationQueries';

/** How far the service is with a PDF. */
export type PdfStatus = {
  status: 'ready' | 'processing' | 'not_generated' | 'failed' | 'not_found' | (string & {});
  url?: string | null;
  /** Names the job while it runs. */
  cacheKey?: string | null;
  error?: string | null;
};

export type ReadyPdf = PdfStatus & { url: string };

const GENERATE_TIMEOUT = 90_000;

const isReady = (pdf: PdfStatus): pdf is ReadyPdf => pdf.status === 'ready' && !!pdf.url;

/** The latest PDF, without making one. */
export async function peekPdf(id: string): Promise<PdfStatus> {
  return (await api.get(quotationPath(id, '/pdf/cached'))).data;
}

/** `currency` is "customer" or "base", `template` the id of a PDF template. */
export async function generatePdf(
  id: string,
  { currency, template }: { currency?: string; template?: string } = {},
): Promise<ReadyPdf> {
  const body = { ...(currency && { currency }), ...(template && { template }) };
  const { data: pdf } = await api.post<PdfStatus>(quotationPath(id, '/pdf'), body, { timeout: GENERATE_TIMEOUT });
  if (isReady(pdf)) return pdf;
  if (!pdf.cacheKey) throw new Error('The PDF could not be started.');
  return waitForPdf(id, pdf.cacheKey);
}

const isOver = (pdf: PdfStatus) => isReady(pdf) || pdf.status === 'failed' || pdf.status === 'not_found';

/** Fails with a text for the user. */
export async function waitForPdf(
  id: string,
  cacheKey: string,
  { attempts = 48, intervalMs = 2500 }: Partial<Patience> = {},
): Promise<ReadyPdf> {
  const path = quotationPath(id, `/pdf-status/${encodeURIComponent(cacheKey)}`);
  const pdf = await pollJob(path, isOver, { attempts, intervalMs });
  if (!pdf) throw new Error('PDF generation is taking longer than expected. Please try again.');
  if (!isReady(pdf)) throw new Error(pdf.error || 'PDF generation failed. Please try again.');
  return pdf;
}

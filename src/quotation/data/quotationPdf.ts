import { api } from '@/core/api/api';
import { tokenStore } from '@/core/store/tokenStore';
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

const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/** A request that fails costs an attempt, no more: the PDF is made all the same. */
async function statusOf(id: string, cacheKey: string): Promise<PdfStatus | undefined> {
  try {
    return (await api.get(quotationPath(id, `/pdf-status/${encodeURIComponent(cacheKey)}`))).data;
  } catch {
    return undefined;
  }
}

/** Fails with a text for the user. After a sign-out nobody waits any more: no request is made and nothing comes back. */
export async function waitForPdf(
  id: string,
  cacheKey: string,
  { attempts = 48, intervalMs = 2500 }: { attempts?: number; intervalMs?: number } = {},
): Promise<ReadyPdf> {
  const session = tokenStore.session();
  const nobody = new Promise<never>(() => {});
  for (let attempt = 0; attempt < attempts; attempt += 1) {
    await pause(intervalMs);
    if (session !== tokenStore.session()) return nobody;
    const pdf = await statusOf(id, cacheKey);
    if (session !== tokenStore.session()) return nobody;
    if (pdf && isReady(pdf)) return pdf;
    if (pdf?.status === 'failed' || pdf?.status === 'not_found') {
      throw new Error(pdf.error || 'PDF generation failed. Please try again.');
    }
  }
  throw new Error('PDF generation is taking longer than expected. Please try again.');
}

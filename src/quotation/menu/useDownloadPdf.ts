import { useQueryClient } from '@tanstack/react-query';
import { failureText } from '@/core/api/apiErrors';
import { refresh } from '@/core/api/refresh';
import { formatDateTime } from '@/core/dates/formatDate';
import { savePdf } from '@/core/files/savePdf';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { useSubmit } from '@/ui/act/useSubmit';
import { useStillInFront } from '@/ui/overlay/useStillInFront';
import { findOldPdf, type OldPdf } from '../data/oldPdf';
import { pdfFileName } from '../data/pdfFileName';
import type { QuotationRecord } from '../data/QuotationRecord';
import { peekPdf, waitForPdf } from '../data/quotationPdf';
import { quotationKeys } from '../data/quotationQueries';

const tellWait = () => snackbar('This PDF is being generated right now — hang on...');

/** The address of the latest PDF, waiting for one that is being made; null where none was ever asked for. */
async function latestPdfUrl(id: string): Promise<string | null> {
  const { status, cacheKey, url } = await peekPdf(id);
  if (status === 'not_generated') return null;
  if (status === 'processing') {
    if (!cacheKey) throw new Error('No cacheKey received from server');
    tellWait();
    return (await waitForPdf(id, cacheKey, { attempts: 30, intervalMs: 2000 })).url;
  }
  if (!url) throw new Error(`Unexpected status: ${status}`);
  return url;
}

/**
 * Hands the quotation's latest PDF to the phone's share sheet. One from before the last change is made anew by whoever may
 * share the quotation; all others read which one they get.
 */
export function useDownloadPdf(quotation: QuotationRecord, mayShare: boolean, onNotGenerated: () => void) {
  const client = useQueryClient();
  const { busy, submit } = useSubmit();
  const isWanted = useStillInFront();

  const renew = async (old: OldPdf) => {
    tellWait();
    const pdf = await old.renew().catch(() => null);
    refresh(client, quotationKeys.pdfs(quotation._id));
    return pdf;
  };
  /** False where there is nothing to download. */
  const fetchAndSave = async () => {
    const url = await latestPdfUrl(quotation._id);
    if (url === null) return false;
    const old = await findOldPdf(quotation._id);
    const renewed = old && mayShare ? await renew(old) : null;
    const isShared = await savePdf(renewed?.url ?? old?.pdf.url ?? url, pdfFileName(quotation), isWanted);
    if (old && !renewed) {
      snackbar(`${joined(['Quotation PDF', formatDateTime(old.pdf.generatedAt)], ' of ')} ready`);
    } else snackbar(isShared ? 'Quotation downloaded successfully' : 'The quotation’s PDF is ready');
    return true;
  };
  const download = async () => {
    const done = await submit(() =>
      fetchAndSave().catch((error) => snackbar(failureText(error, 'Failed to download PDF'))),
    );
    if (done?.answer === false) onNotGenerated();
  };

  return { download, downloading: busy };
}

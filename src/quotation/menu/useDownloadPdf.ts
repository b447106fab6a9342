import { failureText } from '@/core/api/apiErrors';
import { savePdf } from '@/core/files/savePdf';
import { snackbar } from '@/core/snackbar/snackbar';
import { useSubmit } from '@/ui/act/useSubmit';
import { useStillInFront } from '@/ui/overlay/useStillInFront';
import { pdfFileName } from '../data/pdfFileName';
import type { QuotationRecord } from '../data/QuotationRecord';
import { peekPdf, waitForPdf } from '../data/quotationPdf';

/** The address of the latest PDF, waiting for one that is being made; null where none was ever asked for. */
async function latestPdfUrl(id: string): Promise<string | null> {
  const { status, cacheKey, url } = await peekPdf(id);
  if (status === 'not_generated') return null;
  if (status === 'processing') {
    if (!cacheKey) throw new Error('No cacheKey received from server');
    snackbar('This PDF is being generated right now — hang on...');
    return (await waitForPdf(id, cacheKey, { attempts: 30, intervalMs: 2000 })).url;
  }
  if (!url) throw new Error(`Unexpected status: ${status}`);
  return url;
}

/** Hands the quotation's latest PDF to the phone's share sheet. */
export function useDownloadPdf(quotation: QuotationRecord, onNotGenerated: () => void) {
  const { busy, submit } = useSubmit();
  const isWanted = useStillInFront();

  /** False where there is nothing to download. */
  const fetchAndSave = async () => {
    const url = await latestPdfUrl(quotation._id);
    if (url === null) return false;
    const isShared = await savePdf(url, pdfFileName(quotation), isWanted);
    snackbar(isShared ? 'Quotation downloaded successfully' : 'The quotation’s PDF is ready');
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

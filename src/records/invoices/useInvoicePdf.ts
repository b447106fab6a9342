/*
 * Fetches the PDF of an invoice and hands it to the viewer or to a download. Both actions pass
 * through `run`, which takes the lock, waits for `findPdf`, calls the action's own step and
 * reports a failure. Whether the user is still there is asked after the wait, and decides between
 * opening the PDF and merely saying that it is ready.
 */
import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { isAxiosError } from 'axios';
import { useRef, useState } from 'react';

import { apiErrorMessage, failureText } from '@/core/api/apiErrors';
import { refresh } from '@/core/api/refresh';
import { formatDateTime } from '@/core/dates/formatDate';
import { savePdf } from '@/core/files/savePdf';
import { viewPdf } from '@/core/files/viewPdf';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';

import { useStillInFront } from '@/ui/overlay/useStillInFront';
import type { Invoice, InvoicePdf } from './Invoice';
import { invoiceKeys } from './invoiceKeys';
import { invoicePdfName, resolveInvoicePdf } from './invoicePdf';
import { invoicePdfsQuery } from './invoiceQueries';

export type InvoicePdfAction = 'view' | 'download';

const NOT_OPENED = "Couldn't open the PDF for this invoice.";

/**
 * Who may generate gets the PDF from `resolveInvoicePdf`; others can only pick from the stored
 * ones, and an empty list ends in the error below.
 */
async function findPdf(client: QueryClient, id: string, canGenerate: boolean): Promise<InvoicePdf> {
  if (canGenerate) {
    const pdf = await resolveInvoicePdf(id);
    // The cached list may lack the PDF that was just resolved.
    refresh(client, invoiceKeys.pdfs(id));
    return pdf;
  }
  // With `staleTime: 0` a cached list is not accepted as an answer. The first entry is taken, so
  // the list has to come newest first.
  const [newest] = await client.fetchQuery({ ...invoicePdfsQuery(id), staleTime: 0 });
  if (newest) return newest;
  throw new Error('No PDF has been generated for this invoice yet. Ask an accountant or admin to generate it.');
}

/**
 * Opens or downloads the newest PDF, one action at a time. Neither rejects: a failure goes to the snackbar. The service
 * may take half a minute: nothing is opened over what the user has gone on to.
 */
export function useInvoicePdf(
  invoice: Pick<Invoice, '_id' | 'invoiceNumber'>,
  { canGenerate }: { canGenerate: boolean },
) {
  const client = useQueryClient();
  const theme = useTheme();
  const [busy, setBusy] = useState<InvoicePdfAction | null>(null);
  // A ref changes at once, while `busy` changes with the next render: a quick second press would
  // still see the old `busy`.
  const running = useRef(false);
  const isWanted = useStillInFront();
  const tellReady = () => snackbar(`The PDF of ${invoice.invoiceNumber || 'the invoice'} is ready`);

  const run = async (action: InvoicePdfAction, handOver: (pdf: InvoicePdf) => Promise<void>) => {
    if (running.current) return;
    running.current = true;
    setBusy(action);
    // The catch stands after `handOver`, so a failed lookup and a failed opening are reported
    // alike, and the lock is released below after either.
    await findPdf(client, invoice._id ?? '', canGenerate)
      .then(handOver)
      .catch((error) => snackbar(isAxiosError(error) ? apiErrorMessage(error) : failureText(error, NOT_OPENED)));
    running.current = false;
    setBusy(null);
  };

  const view = () =>
    run('view', async (pdf) => {
      // `||` also passes over an empty address. Downloading prefers the other one of the two.
      const address = pdf.viewUrl || pdf.url;
      if (!address) throw new Error(NOT_OPENED);
      if (isWanted()) await viewPdf(address, theme);
      else tellReady();
    });

  const download = () =>
    run('download', async (pdf) => {
      const address = pdf.url || pdf.viewUrl;
      if (!address) throw new Error("Couldn't download the PDF for this invoice.");
      // A change that was made elsewhere can't be seen: the user must know which copy it is.
      const copy = joined(['Invoice PDF', formatDateTime(pdf.generatedAt)], ' of ');
      // `isWanted` is passed uncalled, so that it can be asked once the file is there and not
      // before the wait.
      if (await savePdf(address, invoicePdfName(invoice), isWanted)) snackbar(`${copy} ready`);
      else tellReady();
    });

  return { view, download, busy };
}

import { shareDownload } from './shareDownload';

/** Quotations, vouchers and invoices share one cache folder. */
export const savePdf = (url: string, name: string, isWanted?: () => boolean): Promise<boolean> =>
  shareDownload(url, { folder: 'quotations', name, mimeType: 'application/pdf', title: name, isWanted });

import { numberedPdfName } from '@/core/files/fileNames';

import type { QuotationRecord } from './QuotationRecord';

export const pdfFileName = ({ metadata, _id }: QuotationRecord): string =>
  numberedPdfName('Quotation', metadata?.quotationNumber || _id);

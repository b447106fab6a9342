/*
 * Lists the saved templates of one category and hands the chosen one to the caller, without
 * changing the invoice itself. The category decides the wording, the templates that are read and
 * the preview: a bank account shows its bank line, any other template the start of its text.
 */
import { htmlToText } from '@/core/text/htmlPlainLines';
import { categoryOf, INVOICE_MASTERS } from '@/quotation/editors/library/contentLibraries';
import { TemplateSheet } from '@/quotation/editors/library/TemplateSheet';
import { type InvoiceTemplate, useInvoiceTemplates } from '@/records/invoices/invoiceEditorQueries';

import { bankLine } from './bankLine';

/**
 * Counted in characters of the plain text. The HTML is converted before the cut, so no tag can be
 * cut in half.
 */
const PREVIEW_LENGTH = 160;

export interface InvoiceTemplateSheetProps {
  /**
   * Compared with "bank_details" for the preview, and also the key under which the templates are
   * read and the label is found.
   */
  category: string;
  /** The caller closes the sheet. */
  onPick: (template: InvoiceTemplate) => void;
  onClose: () => void;
}

export function InvoiceTemplateSheet({ category, onPick, onClose }: InvoiceTemplateSheetProps) {
  const read = useInvoiceTemplates(category);
  // A category that the masters don't list still opens, under this general label.
  const label = categoryOf(category, INVOICE_MASTERS)?.label ?? 'Saved';
  return (
    <TemplateSheet
      label={label}
      intro={`Saved in the invoice Content Library on the web. Picking one replaces the ${label.toLowerCase()} on this invoice.`}
      read={read}
      empty={{
        title: `No saved ${label.toLowerCase()} yet`,
        text: 'An owner, admin or accountant adds them in Invoices → Content Library on the web.',
      }}
      preview={({ bankData, content }) =>
        category === 'bank_details' ? bankLine(bankData) : htmlToText(content).slice(0, PREVIEW_LENGTH)
      }
      spoken={({ title, isDefault }, preview) => `${title || 'Untitled'}${isDefault ? ', default' : ''}. ${preview}`}
      onPick={onPick}
      onClose={onClose}
    />
  );
}

import { useQueryClient } from '@tanstack/react-query';
import { Text } from 'react-native';

import { snackbar } from '@/core/snackbar/snackbar';
import type { Invoice } from '@/records/invoices/Invoice';
import { invoiceKeys } from '@/records/invoices/invoiceKeys';
import { generateInvoicePdf, invoicePdfName } from '@/records/invoices/invoicePdf';
import { useInvoicePdfs } from '@/records/invoices/invoiceQueries';
import { GeneratingPdf, PdfList } from '@/ui/share/PdfList';
import { ShareButton } from '@/ui/share/ShareButton';
import type { SharePage } from '@/ui/share/SharePages';
import type { Share } from '@/ui/share/useShareSheet';
import { Section } from '@/ui/sheet/share/Section';

export function usePdfPage(share: Share, invoice: Invoice): SharePage {
  const client = useQueryClient();
  const id = invoice._id ?? '';
  const { data, error, refetch } = useInvoicePdfs(id);

  const generate = () =>
    share.run('generate', async () => {
      await generateInvoicePdf(id);
      await client.invalidateQueries({ queryKey: invoiceKeys.pdfs(id) });
      snackbar('PDF generated');
    });

  const body = (
    <>
      <Section
        title="New PDF"
        subtitle="Your branding, the items, the tax breakdown, the bank details and the terms — as the invoice reads now."
      >
        {share.running === 'generate' ? (
          <GeneratingPdf />
        ) : (
          <Text className="type-body-sm text-caption">
            Generate again after an edit — a PDF is a copy of the invoice at the moment it was made.
          </Text>
        )}
      </Section>
      <PdfList
        share={share}
        list={{ data, error, refetch }}
        fileName={invoicePdfName(invoice)}
        emptyDetail="Generate the first PDF of this invoice."
      />
    </>
  );
  const actions = (
    <ShareButton share={share} action="generate" label="Generate PDF" loadingLabel="Generating…" onPress={generate} />
  );
  return { body, actions };
}

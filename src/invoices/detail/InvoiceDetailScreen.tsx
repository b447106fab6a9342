import { useQueryClient } from '@tanstack/react-query';
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { refresh } from '@/core/api/refresh';
import { joined } from '@/core/text/joined';
import { bookingKeys } from '@/records/bookings/bookingQueries';
import { billedTo, type Invoice, refId } from '@/records/invoices/Invoice';
import { invoiceKeys } from '@/records/invoices/invoiceKeys';
import { invoiceMoney } from '@/records/invoices/invoiceMoney';
import { useInvoice } from '@/records/invoices/invoiceQueries';
import { DetailGate } from '@/ui/detail/screen/DetailGate';
import { DetailScreen } from '@/ui/detail/screen/DetailScreen';
import { HeroBadge } from '@/ui/detail/screen/HeroBadge';
import { HeroFact, HeroHeading } from '@/ui/detail/screen/HeroHeading';
import { usePanelTop } from '@/ui/detail/screen/usePanelTop';
import { useLeave } from '@/ui/screen/useLeave';

import { instalmentText, invoiceBadge, isBookingLinked, moneyText } from '../balance/invoiceFigures';
import { InvoiceSheetHost } from '../menu/InvoiceSheetHost';
import { type InvoiceSheetRequest, useInvoiceActions } from '../menu/useInvoiceActions';
import { ItemsTab } from './ItemsTab';
import { stateLine, statusIcon } from './invoiceState';
import { OverviewTab } from './OverviewTab';
import { PaymentsTab } from './PaymentsTab';
import { TermsTab } from './TermsTab';

const TABS = [
  { key: 'overview', label: 'Overview' },
  { key: 'items', label: 'Items & pricing' },
  { key: 'payments', label: 'Payments' },
  { key: 'terms', label: 'Terms & notes' },
] as const;

type Tab = (typeof TABS)[number]['key'];

const LIST = '/more/invoices';

export function InvoiceDetailScreen() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return (
    <DetailGate id={id} read={useInvoice(id)} parent={LIST} title="Invoice">
      {(invoice) => <InvoiceDetail invoice={invoice} />}
    </DetailGate>
  );
}

function InvoiceDetail({ invoice }: { invoice: Invoice }) {
  const client = useQueryClient();
  const panelTop = usePanelTop();
  const [tab, setTab] = useState<Tab>('overview');
  const [request, setRequest] = useState<InvoiceSheetRequest | null>(null);
  const { acts, actions, openEditor, openShare, openPayment, openCredit, pdf } = useInvoiceActions(invoice, {
    onSheet: setRequest,
    onDeleted: useLeave(LIST),
  });

  const renderPage = (key: Tab) => {
    switch (key) {
      case 'overview':
        return (
          <OverviewTab
            invoice={invoice}
            acts={acts}
            onShare={openShare}
            onPayment={openPayment}
            onCredit={openCredit}
            onEdit={openEditor}
            onViewPdf={pdf.view}
            pdfBusy={pdf.busy !== null}
          />
        );
      case 'items':
        return <ItemsTab invoice={invoice} />;
      case 'payments':
        return <PaymentsTab invoice={invoice} acts={acts} onPayment={openPayment} />;
      case 'terms':
        return <TermsTab invoice={invoice} />;
    }
  };

  return (
    <DetailScreen
      head={{ emblem: 'receipt-long' }}
      badges={<HeroBadge of="Status" {...invoiceBadge(invoice)} icon={statusIcon(invoice)} />}
      heading={<InvoiceHeading invoice={invoice} />}
      edit={acts.edit ? { label: 'Edit invoice', onPress: openEditor } : undefined}
      menu={{ items: actions }}
      tabs={TABS}
      tab={tab}
      onTabChange={setTab}
      renderPage={renderPage}
      version={[invoice, acts, pdf.busy]}
      onRefresh={() =>
        refresh(client, invoiceKeys.payments(invoice._id ?? ''), bookingKeys.detail(refId(invoice.bookingId) ?? ''))
      }
    >
      {request && (
        <InvoiceSheetHost invoice={invoice} request={request} panelTop={panelTop} onClose={() => setRequest(null)} />
      )}
    </DetailScreen>
  );
}

function InvoiceHeading({ invoice }: { invoice: Invoice }) {
  const { total, fullyPaid } = invoiceMoney(invoice);
  const identity = [
    invoice.invoiceNumber || 'Invoice',
    billedTo(invoice) || 'No customer',
    isBookingLinked(invoice) && instalmentText(invoice),
  ];
  return (
    <HeroHeading isAmount overline={joined(identity, ' · ')} title={moneyText(invoice, total)}>
      <HeroFact icon={fullyPaid ? 'checkmark-circle-outline' : 'time-outline'} text={stateLine(invoice)} />
    </HeroHeading>
  );
}

import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useLocalSearchParams } from 'expo-router';

import { idFromLink } from '@/core/navigation/idFromLink';
import { useMySettings } from '@/core/settings/useMySettings';
import { invoiceEditorKeys } from '@/records/invoices/invoiceKeys';
import { useCanManageInvoices } from '@/records/invoices/useInvoicePermissions';
import { EditorGate } from '@/ui/composer/EditorGate';

import { InvoiceEditor } from './InvoiceEditor';
import { prepareNewInvoice } from './prepareNewInvoice';

const REFUSAL = {
  title: 'Your role cannot raise invoices',
  description: 'Ask an owner, admin or accountant to raise it, or to change your role.',
};

export function NewInvoiceRoute() {
  const bookingId = idFromLink(useLocalSearchParams<{ bookingId?: string }>().bookingId) ?? '';
  const { create } = useCanManageInvoices();
  const client = useQueryClient();
  const settings = useMySettings();
  // Once for each opening, so that the next number is never an old one.
  const prepared = useQuery({
    queryKey: invoiceEditorKeys.prepare(bookingId),
    queryFn: () => prepareNewInvoice(client, { currency: settings.data?.currency || 'INR', bookingId }),
    enabled: create && settings.data !== undefined,
    staleTime: 0,
    gcTime: 0,
    retry: false,
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });
  return (
    <EditorGate title="New invoice" refusal={!create && REFUSAL} reads={[settings, prepared]} record={prepared.data}>
      {({ form, notes }) => <InvoiceEditor initial={form} notes={notes} />}
    </EditorGate>
  );
}

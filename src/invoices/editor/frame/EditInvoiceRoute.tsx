import { useLocalSearchParams } from 'expo-router';

import { useMySettings } from '@/core/settings/useMySettings';
import { useInvoice } from '@/records/invoices/invoiceQueries';
import { useCanManageInvoices } from '@/records/invoices/useInvoicePermissions';
import { EditorGate } from '@/ui/composer/EditorGate';

import { formFromInvoice } from '../form/formFromInvoice';
import { InvoiceEditor } from './InvoiceEditor';

const REFUSAL = {
  title: 'Your role cannot edit invoices',
  description: 'Ask an owner, admin or accountant to make the change, or to change your role.',
};

export function EditInvoiceRoute() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const { update } = useCanManageInvoices();
  const read = useInvoice(id);
  // Without the settings India's tax rules hold: their failure keeps nobody out.
  const { isPending } = useMySettings();
  return (
    <EditorGate
      title="Edit invoice"
      refusal={!update && REFUSAL}
      reads={[read]}
      record={read.data}
      ready={!isPending && !read.isFetching}
    >
      {(invoice) => <InvoiceEditor key={invoice._id} initial={formFromInvoice(invoice)} />}
    </EditorGate>
  );
}

import type { ComponentType } from 'react';

import { Callout } from '@/ui/act/Callout';

import { DetailsTab } from '../details/DetailsTab';
import { isLocked } from '../form/InvoiceForm';
import type { InvoiceTab } from '../form/invoiceEditorTables';
import { ItemsTab } from '../items/ItemsTab';
import { PdfTab } from '../pdf/PdfTab';
import { TermsTab } from '../terms/TermsTab';
import type { InvoiceTabProps } from './InvoiceTabProps';
import { LockNotice } from './LockNotice';

const PAGES: Record<InvoiceTab, { Tab: ComponentType<InvoiceTabProps>; canLock: boolean }> = {
  'Invoice Details': { Tab: DetailsTab, canLock: true },
  'Items & Pricing': { Tab: ItemsTab, canLock: true },
  'Terms & Notes': { Tab: TermsTab, canLock: false },
  'PDF Settings': { Tab: PdfTab, canLock: false },
};

/** A tab under the notices that hold for the whole invoice. */
export function InvoicePage({ tab, notes, ...props }: InvoiceTabProps & { tab: InvoiceTab; notes: readonly string[] }) {
  const { Tab, canLock } = PAGES[tab];
  const { loaded } = props.form;
  return (
    <>
      {canLock && loaded && isLocked({ loaded }) && <LockNotice status={loaded.status} paid={loaded.paid > 0} />}
      {notes.map((note) => (
        <Callout key={note} tone="warning" icon="information-circle">
          {note}
        </Callout>
      ))}
      {props.links.linking && (
        <Callout tone="suggest" icon="link-outline">
          Filling in what the booking already says…
        </Callout>
      )}
      <Tab {...props} />
    </>
  );
}

import { plural } from '@/core/text/plural';
import { ReasonSheet } from '@/ui/act/ReasonSheet';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';

import { supplierApi } from '../orders/supplierApi';
import { type SupplierActProps, useRun } from './useRun';

/** Cancels a work order, after warning of what that does not undo. */
export function CancelSheet(props: SupplierActProps) {
  const { wo, onClose } = props;
  const act = useRun(props);
  const confirmed = (wo.services ?? []).filter(({ status }) => status === 'confirmed').length;

  const cancel = (reason: string) =>
    act.run(() => supplierApi.cancel(wo._id, reason), {
      success: `${wo.supplierName} cancelled`,
      failure: 'The supplier could not be cancelled.',
    });

  return (
    <ReasonSheet
      act={act}
      title={`Cancel ${wo.supplierName}?`}
      closeLabel="Keep"
      onClose={onClose}
      field={{ look: 'row', heading: 'Why', placeholder: 'e.g. Customer changed hotels' }}
      hints={{
        missing: 'Say why it is being cancelled.',
        given:
          'A cancelled supplier cannot be reopened. If the trip still needs the service, remove it under Edit booking and add another.',
      }}
      primary={{ label: 'Cancel supplier', loadingLabel: 'Cancelling…', onPress: cancel }}
    >
      {(confirmed > 0 || !!wo.hasInvoice) && (
        <RowGroup title="Before you cancel">
          {confirmed > 0 && (
            <NoticeRow
              tone="warning"
              icon="warning-amber"
              text={`${plural(confirmed, 'service is', 'services are')} already confirmed`}
              supporting="This records your decision — tell the supplier yourself; a penalty may apply under their terms."
            />
          )}
          {!!wo.hasInvoice && (
            <NoticeRow
              tone="warning"
              icon="receipt-long"
              text="They have invoiced you"
              supporting="Cancelling does not void the invoice — settle it on the web."
            />
          )}
        </RowGroup>
      )}
    </ReasonSheet>
  );
}

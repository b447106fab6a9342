import { formatDateTime } from '@/core/dates/formatDate';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import type { SupplierWorkOrder } from '../orders/SupplierWorkOrder';
import { supplierError } from '../orders/supplierApi';
import { useContactLog } from '../orders/supplierQueries';
import { activityOf } from './supplierSheetTexts';

export function SupplierActivity({ wo, onLog }: { wo: SupplierWorkOrder; onLog?: () => void }) {
  const log = useContactLog(wo._id);
  const lines = activityOf(wo, log.data);
  return (
    <RowGroup title="Activity" action={onLog && { label: 'Log a contact', onPress: onLog }}>
      {log.isError && (
        <NoticeRow
          tone="error"
          icon="error-outline"
          text={supplierError(log.error, 'The contact log could not be loaded.')}
          action={{ label: 'Try again', onPress: () => log.refetch() }}
        />
      )}
      {lines.map(({ key, time, icon, title, detail }) => (
        <ValueRow key={key} icon={icon} label={formatDateTime(time)} value={title} valueLines={2} supporting={detail} />
      ))}
      {lines.length === 0 && !log.isError && (
        <NoticeRow
          icon="history"
          text={log.isPending ? 'Loading…' : 'Nothing recorded yet'}
          supporting="Status changes and the contacts you log appear here."
        />
      )}
    </RowGroup>
  );
}

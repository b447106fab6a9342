import { formatDate } from '@/core/dates/formatDate';
import { ToneBadge } from '@/ui/badges/ToneBadge';

import type { QuotationRecord } from '../data/QuotationRecord';
import { staffOf } from '../data/quotationPeople';
import { AuthorCard } from './AuthorCard';

export function PreparedBySection({ quotation }: { quotation: QuotationRecord }) {
  const { workflow, createdAt, updatedAt, pdfSettings } = quotation;
  const created = formatDate(createdAt);
  return (
    <AuthorCard
      title="Prepared by"
      author={staffOf(workflow?.createdBy)}
      written={created && `Created ${created}`}
      editor={staffOf(workflow?.updatedBy)}
      editedAt={updatedAt}
    >
      {pdfSettings?.showPreparedBy === false && (
        <ToneBadge icon="eye-off-outline" label="Not shown on the customer PDF" tone="warning" size="sm" />
      )}
    </AuthorCard>
  );
}

import { apiErrorMessage } from '@/core/api/apiErrors';
import { Callout } from '@/ui/act/Callout';
import { PageLoader } from '@/ui/states/PageLoader';

/** The body of a sheet until its quotation has been read. */
export function QuotationPending({ isPending, error }: { isPending: boolean; error: unknown }) {
  if (isPending) return <PageLoader label="Loading quotation…" />;
  return <Callout tone="error">{error ? apiErrorMessage(error) : 'This quotation could not be loaded.'}</Callout>;
}

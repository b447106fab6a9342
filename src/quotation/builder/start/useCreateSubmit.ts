import { useEffect, useEffectEvent } from 'react';

import { isBeingCreated, useCreateQuotation } from '@/quotation/data/builder/builderWrites';
import type { AgencyContext } from '@/quotation/draft/AgencyContext';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';
import { useEditorSave } from '@/ui/composer/useEditorSave';

import type { BuilderSubmit } from '../frame/BuilderScreen';
import { isNewDraft } from './startDraft';

const NOT_LINKED = 'Quotation created, but it could not be linked to the enquiry. Link it from the lead on the web.';

/** By now the user may have gone on to another quotation, which must stay. */
function discardCreated(draft: QuotationDraft): void {
  if (!isNewDraft(draft)) return;
  if (useBuilder.getState().editing) useBuilder.setState({ parked: null });
  else useBuilder.getState().discard();
}

/**
 * Creates the quotation and opens it. Leaving asks nothing, for the draft stays on the phone. Taken up again while it is
 * still being created, it takes no input and waits for that call.
 */
export function useCreateSubmit(draft: QuotationDraft, agency: AgencyContext): BuilderSubmit {
  const { mutateAsync: create } = useCreateQuotation();
  const { save, pending, errorLines, clearErrors } = useEditorSave();
  const run = (written: QuotationDraft) =>
    save(async () => {
      const { quotation, message, leadLinked } = await create({ draft: written, agency });
      discardCreated(written);
      return {
        message: leadLinked === false ? NOT_LINKED : message || 'Quotation created',
        open: quotation?._id ? `/quotations/${quotation._id}` : undefined,
      };
    });
  const join = useEffectEvent(() => {
    if (isBeingCreated(draft)) void run(draft);
  });
  useEffect(() => join(), []);

  return {
    label: 'Create quotation',
    loadingLabel: 'Creating…',
    verb: 'creating',
    pending,
    errorLines,
    clearErrors,
    run,
  };
}

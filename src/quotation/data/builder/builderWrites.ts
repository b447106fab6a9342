import { useMutation, useQueryClient } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { KEY_ROOTS, refresh, useWrite } from '@/core/api/refresh';
import type { QuotationPayload } from '../../document/buildQuotationPayload';
import type { AgencyContext } from '../../draft/AgencyContext';
import type { QuotationDraft } from '../../draft/QuotationDraft';
import { createPayload } from '../../draft/toQuotationState';
import type { QuotationRecord } from '../QuotationRecord';
import { quotationKeys, quotationPath } from '../quotationQueries';
import { builderKeys } from './builderKeys';

const UPDATE_TIMEOUT = 60_000;

type Answer = { data: QuotationRecord; message?: string };

export type NewQuotation = { draft: QuotationDraft; agency: AgencyContext };

export type CreatedQuotation = {
  quotation: QuotationRecord;
  message?: string;
  /** Null when there was no enquiry to link it to. */
  leadLinked: boolean | null;
};

/** The quotation exists by now, so a link that fails must not look like a failed create. */
function linkToLead(leadId: string, { _id, metadata }: QuotationRecord): Promise<boolean> {
  const link = { quotationId: _id, quotationRef: metadata?.quotationNumber ?? '' };
  return api.post(`/leads/${encodeURIComponent(leadId)}/quotations`, link).then(
    () => true,
    () => false,
  );
}

async function createQuotation({ draft, agency }: NewQuotation): Promise<CreatedQuotation> {
  const { data: quotation, message } = (await api.post<Answer>('/quotations', createPayload(draft, agency))).data;
  const leadLinked = draft.leadId && quotation?._id ? await linkToLead(draft.leadId, quotation) : null;
  return { quotation, message, leadLinked };
}

export function useCreateQuotation() {
  const client = useQueryClient();
  return useMutation({
    mutationFn: createQuotation,
    onSuccess: (_, { draft }) => {
      refresh(
        client,
        quotationKeys.lists(),
        KEY_ROOTS.customers,
        KEY_ROOTS.dashboard,
        builderKeys.destinations,
        builderKeys.number,
      );
      if (draft.leadId) refresh(client, KEY_ROOTS.leads);
    },
  });
}

/** What changed, and the version of the quotation that it was changed on. */
export type QuotationUpdate = { payload: Partial<QuotationPayload>; baseEditRevision: number; baseStatus: string };

export type QuotationUpdateRequest = QuotationUpdate['payload'] & Omit<QuotationUpdate, 'payload'>;

export const useUpdateQuotation = (quotationId: string) =>
  useWrite(
    async ({ payload, baseEditRevision, baseStatus }: QuotationUpdate) => {
      const request: QuotationUpdateRequest = { ...payload, baseEditRevision, baseStatus };
      return (await api.patch<Answer>(quotationPath(quotationId), request, { timeout: UPDATE_TIMEOUT })).data;
    },
    [KEY_ROOTS.quotations, KEY_ROOTS.customers, KEY_ROOTS.dashboard, builderKeys.destinations],
  );

import { useMutation, useQueryClient } from '@tanstack/react-query';
import { api } from '@/core/api/api';
import { findCreated } from '@/core/api/findCreated';
import { readData } from '@/core/api/readData';
import { KEY_ROOTS, refresh, useWrite } from '@/core/api/refresh';
import { rereadIfLost } from '@/core/api/rereadIfLost';
import { type SendOnce, sendingOnce } from '@/core/api/useSendOnce';
import { round2 } from '@/core/money/moneyRounding';
import { toNumber } from '@/core/money/toNumber';
import type { QuotationPayload } from '../../document/buildQuotationPayload';
import type { AgencyContext } from '../../draft/AgencyContext';
import type { QuotationDraft } from '../../draft/QuotationDraft';
import { createPayload } from '../../draft/toQuotationState';
import type { QuotationRecord } from '../QuotationRecord';
import { quotationKeys, quotationPath } from '../quotationQueries';
import { builderKeys } from './builderKeys';

const UPDATE_TIMEOUT = 60_000;

type Answer = { data: QuotationRecord; message?: string };

type NewQuotation = { draft: QuotationDraft; agency: AgencyContext };

type CreatedQuotation = {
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

const outline = ({ metadata, tripDetails, packageOptions }: QuotationRecord | QuotationPayload) =>
  JSON.stringify([
    metadata?.subject,
    tripDetails?.destinations,
    packageOptions?.map(({ pricing }) => round2(toNumber(pricing?.totalAmount))),
  ]);

async function quotationsFor({ metadata: { customerId } }: QuotationPayload) {
  const asked = { customerId, limit: 20, sortOrder: 'desc' };
  return (await readData<{ quotations: QuotationRecord[] }>('/quotations', asked)).quotations;
}

/** The draft outlives its builder, and so does the doubt whether it has been created. */
let tried: { startedAt: QuotationDraft['startedAt']; sendOnce: SendOnce<CreatedQuotation> } | undefined;

function createQuotation({ draft, agency }: NewQuotation): Promise<CreatedQuotation> {
  const payload = createPayload(draft, agency);
  const find = findCreated(
    () => quotationsFor(payload),
    (stored) => outline(stored) === outline(payload),
  );
  const linked = async ({ data: quotation, message }: Answer) => {
    const leadLinked = draft.leadId && quotation?._id ? await linkToLead(draft.leadId, quotation) : null;
    return { quotation, message, leadLinked };
  };
  if (tried?.startedAt !== draft.startedAt) tried = { startedAt: draft.startedAt, sendOnce: sendingOnce() };
  return tried.sendOnce({
    // The payload holds the moment of the press.
    body: draft,
    send: async () => linked((await api.post<Answer>('/quotations', payload)).data),
    findStored: () => find().then((data) => data && linked({ data })),
  });
}

export function useCreateQuotation() {
  const client = useQueryClient();
  const reread = ({ draft }: NewQuotation) => {
    refresh(client, quotationKeys.lists(), KEY_ROOTS.customers, KEY_ROOTS.dashboard);
    refresh(client, builderKeys.destinations, builderKeys.number);
    if (draft.leadId) refresh(client, KEY_ROOTS.leads);
  };
  return useMutation({
    mutationFn: async (written: NewQuotation) => createQuotation(written).catch(rereadIfLost(() => reread(written))),
    onSuccess: (_, written) => reread(written),
  });
}

/** What changed, and the version of the quotation that it was changed on. */
export type QuotationUpdate = { payload: Partial<QuotationPayload>; baseEditRevision: number; baseStatus: string };

type QuotationUpdateRequest = QuotationUpdate['payload'] & Omit<QuotationUpdate, 'payload'>;

export const useUpdateQuotation = (quotationId: string) =>
  useWrite(
    async ({ payload, baseEditRevision, baseStatus }: QuotationUpdate) => {
      const request: QuotationUpdateRequest = { ...payload, baseEditRevision, baseStatus };
      return (await api.patch<Answer>(quotationPath(quotationId), request, { timeout: UPDATE_TIMEOUT })).data;
    },
    [KEY_ROOTS.quotations, KEY_ROOTS.leads, KEY_ROOTS.customers, KEY_ROOTS.dashboard, builderKeys.destinations],
  );

import { useMutation, useQueryClient } from '@tanstack/react-query';
import { api } from '@/core/api/api';
import { findCreated } from '@/core/api/findCreated';
import { readData } from '@/core/api/readData';
import { KEY_ROOTS, refresh, useWrite } from '@/core/api/refresh';
import { isAnswerLost, rereadIfLost } from '@/core/api/rereadIfLost';
import { type SendOnce, sendingOnce } from '@/core/api/useSendOnce';
import { round2 } from '@/core/money/moneyRounding';
import { toNumber } from '@/core/money/toNumber';
import { kv, remember } from '@/core/store/kv';
import type { Stored } from '@/core/values/Stored';
import { entriesOf } from '@/models/line/entriesOf';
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

type LinkingLead = Stored<{ quotations: readonly (Stored<{ quotationId: string }> | null)[] }>;

/** The quotation exists by now, so a link that fails must not look like a failed create. */
function linkToLead(leadId: string, { _id, metadata }: QuotationRecord): Promise<boolean> {
  const path = `/leads/${encodeURIComponent(leadId)}`;
  const link = { quotationId: _id, quotationRef: metadata?.quotationNumber ?? '' };
  const send = async () => !!(await api.post(`${path}/quotations`, link));
  const isLinked = async () => {
    const { lead } = await readData<{ lead: LinkingLead }>(path);
    return entriesOf(lead.quotations).some(({ quotationId }) => quotationId === _id);
  };
  return send()
    .catch(async (error: unknown) => isAnswerLost(error) && ((await isLinked()) || send()))
    .catch(() => false);
}

const outline = ({ metadata, tripDetails, packageOptions }: QuotationRecord | QuotationPayload) =>
  JSON.stringify([
    metadata?.subject,
    tripDetails?.destinations,
    packageOptions?.map(({ pricing }) => round2(Number(toNumber(pricing?.totalAmount)))),
  ]);

async function quotationsFor({ metadata: { customerId } }: QuotationPayload) {
  const asked = { customerId, limit: 20, sortOrder: 'desc' };
  return (await readData<{ quotations: QuotationRecord[] }>('/quotations', asked)).quotations;
}

/** The draft outlives its builder, and so do the call that creates it and the doubt whether it has been created. */
let tried:
  | {
      startedAt: QuotationDraft['startedAt'];
      sendOnce: SendOnce<CreatedQuotation>;
      running?: Promise<CreatedQuotation>;
    }
  | undefined;

/** By a call that a builder has started, and may have been closed on since. */
export const isBeingCreated = ({ startedAt }: Pick<QuotationDraft, 'startedAt'>): boolean =>
  tried?.startedAt === startedAt && tried.running !== undefined;

/** Outlives the app, which can be ended before the answer comes. */
const SENT_KEY = 'quotation-builder.sent';

/** For a draft that is taken up again: it was sent, and the phone doesn't know what became of it. */
export const mayBeStored = ({ startedAt }: Pick<QuotationDraft, 'startedAt'>): boolean =>
  !isBeingCreated({ startedAt }) && kv.getString(SENT_KEY) === startedAt;

async function post(payload: QuotationPayload, { startedAt }: QuotationDraft): Promise<Answer> {
  remember(SENT_KEY, startedAt);
  try {
    return (await api.post<Answer>('/quotations', payload)).data;
  } catch (error) {
    if (!isAnswerLost(error)) kv.remove(SENT_KEY);
    throw error;
  }
}

function send({ draft, agency }: NewQuotation, sendOnce: SendOnce<CreatedQuotation>): Promise<CreatedQuotation> {
  const payload = createPayload(draft, agency);
  const find = findCreated(
    () => quotationsFor(payload),
    (stored) => outline(stored) === outline(payload),
  );
  const linked = async ({ data: quotation, message }: Answer) => {
    const leadLinked = draft.leadId && quotation?._id ? await linkToLead(draft.leadId, quotation) : null;
    return { quotation, message, leadLinked };
  };
  return sendOnce({
    // The payload holds the moment of the press.
    body: draft,
    send: async () => linked(await post(payload, draft)),
    findStored: () => find().then((data) => data && linked({ data })),
  });
}

/** One draft makes one quotation: who asks for it meanwhile gets the answer of the call that runs. */
function createQuotation(written: NewQuotation): Promise<CreatedQuotation> {
  const { startedAt } = written.draft;
  if (tried?.startedAt !== startedAt) tried = { startedAt, sendOnce: sendingOnce() };
  const trying = tried;
  trying.running ??= send(written, trying.sendOnce).finally(() => {
    trying.running = undefined;
  });
  return trying.running;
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

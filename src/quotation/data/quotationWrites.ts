import { type QueryClient, type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import type { ConversionAnswer, ConversionPayload } from './ConversionPayload';
import type { QuotationRecord } from './QuotationRecord';
import { quotationKeys, quotationPath } from './quotationQueries';
import type {
  AcceptBody,
  DeclineBody,
  ExtendBody,
  FollowUpBody,
  ReopenBody,
  ReplyBody,
  SendBody,
  WriteAnswer,
} from './workflowBodies';

const SEND_TIMEOUT = 60_000;

const DASHBOARD = ['dashboard'];

/** Not waited for: the write is done, whatever becomes of the reads after it. */
function refresh(client: QueryClient, keys: readonly QueryKey[]): void {
  for (const queryKey of keys) void client.invalidateQueries({ queryKey });
}

function useWrite<Argument, Answer>(send: (argument: Argument) => Promise<{ data: Answer }>, keys: QueryKey[]) {
  const client = useQueryClient();
  return useMutation({
    mutationFn: async (argument: Argument) => (await send(argument)).data,
    onSuccess: () => refresh(client, keys),
  });
}

/** A step between the agency and the customer. */
const useWorkflowStep = <Body>(id: string, step: string, timeout?: number) =>
  useWrite(
    (body: Body) => api.post<WriteAnswer>(quotationPath(id, step), body, { timeout }),
    [
      quotationKeys.detail(id),
      quotationKeys.messages(id),
      quotationKeys.pdfs(id),
      quotationKeys.shareLink(id),
      quotationKeys.lists(),
      DASHBOARD,
    ],
  );

export const useSend = (id: string) => useWorkflowStep<SendBody>(id, '/send', SEND_TIMEOUT);
export const useFollowUp = (id: string) => useWorkflowStep<FollowUpBody>(id, '/follow-up');
export const useLogReply = (id: string) => useWorkflowStep<ReplyBody>(id, '/customer-reply');
export const useAccept = (id: string) => useWorkflowStep<AcceptBody>(id, '/accept');
export const useDecline = (id: string) => useWorkflowStep<DeclineBody>(id, '/decline');
export const useExtend = (id: string) => useWorkflowStep<ExtendBody>(id, '/extend-validity');
export const useReopen = (id: string) => useWorkflowStep<ReopenBody>(id, '/reopen');

export const useConvert = (id: string) =>
  useWrite(
    (body: ConversionPayload) => api.post<ConversionAnswer>(quotationPath(id, '/convert'), body),
    [quotationKeys.detail(id), quotationKeys.lists(), ['bookings'], DASHBOARD],
  );

/** Called with the quotation's id, like `useDeleteQuotation`: a list has many. */
export const useDuplicateQuotation = () =>
  useWrite(
    (id: string) => api.post<{ data: QuotationRecord }>(quotationPath(id, '/duplicate')),
    [quotationKeys.lists(), DASHBOARD],
  );

export function useDeleteQuotation() {
  const client = useQueryClient();
  return useMutation({
    mutationFn: async (id: string): Promise<WriteAnswer> => (await api.delete(quotationPath(id))).data,
    onSuccess: (_, id) => {
      // Read again it would only be missing.
      client.removeQueries({ queryKey: quotationKeys.detail(id) });
      refresh(client, [quotationKeys.lists(), DASHBOARD]);
    },
  });
}

/** Called with the id of the change request. */
export const useResolveChangeRequest = (id: string) =>
  useWrite(
    (requestId: string) =>
      api.patch<WriteAnswer>(quotationPath(id, `/change-requests/${encodeURIComponent(requestId)}/resolve`)),
    [quotationKeys.detail(id), quotationKeys.lists()],
  );

import { type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query';
import { isAxiosError } from 'axios';

import { api } from '@/core/api/api';
import { AnswerError } from '@/core/api/apiErrors';
import { changeInLists } from '@/core/api/pagedLists';
import { KEY_ROOTS, refresh, useWrite } from '@/core/api/refresh';
import { rereadIfLost } from '@/core/api/rereadIfLost';
import { useSendOnce, watchedAttempt } from '@/core/api/useSendOnce';
import { entriesOf } from '@/models/line/entriesOf';
import type { ConversionAnswer, ConversionPayload } from './ConversionPayload';
import type { QuotationRecord } from './QuotationRecord';
import { fetchMessages, fetchQuotation, quotationKeys, quotationPath } from './quotationQueries';
import type {
  AcceptancePayload,
  DeclineBody,
  ExtendBody,
  FollowUpBody,
  QuotationSendBody,
  ReopenBody,
  ReplyBody,
  WriteAnswer,
} from './workflowBodies';

const SEND_TIMEOUT = 60_000;

/** Where else a quotation's progress shows: on its enquiry, on its customer and in the figures. */
const FOLLOWERS = [KEY_ROOTS.leads, KEY_ROOTS.customers, KEY_ROOTS.dashboard];

const useAnswer = <Argument, Answer>(send: (argument: Argument) => Promise<{ data: Answer }>, keys: QueryKey[]) =>
  useWrite(async (argument: Argument) => (await send(argument)).data, keys);

function useReread(id: string): () => void {
  const client = useQueryClient();
  return () => refresh(client, quotationKeys.detail(id), quotationKeys.lists());
}

/** Refusals that may come of an old copy: the quotation has changed since the phone read it, or is gone. */
const OUTDATED = [404, 409, 422];

const rereadIfOutdated =
  (reread: () => void) =>
  (error: unknown): never => {
    if (isAxiosError(error) && OUTDATED.includes(error.response?.status ?? 0)) reread();
    throw error;
  };

/** After a refusal the quotation is read again, so that its sheet shows what the service has gone by. */
function useJudgedStep<Body, Answer>(id: string, send: (body: Body) => Promise<{ data: Answer }>, keys: QueryKey[]) {
  const reread = useReread(id);
  return useAnswer(
    (body: Body) => send(body).catch(rereadIfOutdated(reread)),
    [quotationKeys.detail(id), quotationKeys.lists(), ...keys, ...FOLLOWERS],
  );
}

/** A step between the agency and the customer. */
const useStep = <Body>(id: string, send: (body: Body) => Promise<{ data: WriteAnswer }>) =>
  useJudgedStep(id, send, [quotationKeys.messages(id), quotationKeys.pdfs(id), quotationKeys.shareLink(id)]);

const useWorkflowStep = <Body>(id: string, step: string) =>
  useStep(id, (body: Body) => api.post<WriteAnswer>(quotationPath(id, step), body));

/** Gives the check whether the quotation has been mailed to these addresses from now on. */
async function watchMail(id: string, recipients: readonly string[] = []) {
  const readDelivery = async () => (await fetchQuotation(id)).quotation.workflow?.delivery;
  const before = (await readDelivery())?.sendCount ?? 0;
  return async () => {
    const delivery = await readDelivery();
    const reached = delivery?.recipients?.map((address) => address.toLowerCase()) ?? [];
    return (
      (delivery?.sendCount ?? 0) > before &&
      delivery?.channel === 'email' &&
      recipients.every((address) => reached.includes(address.toLowerCase()))
    );
  };
}

/** A mail goes out with this call, and must not go out twice. The other channels only record what the user did. */
export function useSend(id: string) {
  const sendOnce = useSendOnce<{ data: WriteAnswer }>();
  return useStep(id, (body: QuotationSendBody) => {
    const send = (): Promise<{ data: WriteAnswer }> =>
      api.post(quotationPath(id, '/send'), body, { timeout: SEND_TIMEOUT });
    if (body.channel !== 'email') return send();
    return sendOnce(watchedAttempt({ body, send, watch: () => watchMail(id, body.recipients), stored: { data: {} } }));
  });
}

/** Gives the check whether the customer has been chased from now on. */
async function watchFollowUps(id: string) {
  const readCount = async () => (await fetchQuotation(id)).quotation.workflow?.followUp?.count ?? 0;
  const before = await readCount();
  return async () => (await readCount()) > before;
}

/** Gives the check whether a reply in these words has come in from now on: the customer may write one meanwhile. */
async function watchReplies(id: string, { note, asChangeRequest }: ReplyBody) {
  const readRequests = async () => entriesOf((await fetchQuotation(id)).quotation.changeRequests);
  const readAlike = async () =>
    asChangeRequest
      ? (await readRequests()).filter(({ message }) => message?.includes(note))
      : (await fetchMessages(id)).filter(({ description }) => description?.includes(note));
  const before = await readAlike().catch((error: unknown) => {
    // What was said can be entered also by who is refused the conversation: it is then not known again.
    if (isAxiosError(error) && error.response) return null;
    throw error;
  });
  return async () => !!before && (await readAlike()).some(({ _id }) => !before.some((one) => one._id === _id));
}

/** What is entered stands for something that happened once. */
function useEntry<Body extends object>(
  id: string,
  step: string,
  watch: (id: string, body: Body) => Promise<() => Promise<boolean>>,
) {
  const sendOnce = useSendOnce<{ data: WriteAnswer }>();
  const reread = useReread(id);
  return useStep(id, (body: Body) => {
    const send = (): Promise<{ data: WriteAnswer }> => api.post(quotationPath(id, step), body);
    const watchHere = () => watch(id, body).catch(rereadIfOutdated(reread));
    return sendOnce(watchedAttempt({ body, send, watch: watchHere, stored: { data: {} } }));
  });
}

export const useFollowUp = (id: string) => useEntry<FollowUpBody>(id, '/follow-up', watchFollowUps);
export const useLogReply = (id: string) => useEntry<ReplyBody>(id, '/customer-reply', watchReplies);
export const useAccept = (id: string) => useWorkflowStep<AcceptancePayload>(id, '/accept');
export const useDecline = (id: string) => useWorkflowStep<DeclineBody>(id, '/decline');
export const useExtend = (id: string) => useWorkflowStep<ExtendBody>(id, '/extend-validity');
export const useReopen = (id: string) => useWorkflowStep<ReopenBody>(id, '/reopen');

export const useConvert = (id: string) =>
  useJudgedStep(id, (body: ConversionPayload) => api.post<ConversionAnswer>(quotationPath(id, '/convert'), body), [
    KEY_ROOTS.bookings,
  ]);

/** For an act that ends a quotation: fails where the customer has accepted it since it was shown. */
export function useAcceptanceCheck({ _id, status }: QuotationRecord) {
  const reread = useReread(_id);
  return useMutation({
    mutationFn: async () => {
      const { quotation } = await fetchQuotation(_id).catch(rereadIfOutdated(reread));
      if (quotation.status !== 'accepted' || status === 'accepted') return;
      reread();
      throw new AnswerError('This quotation has been accepted meanwhile. Nothing was changed.');
    },
  });
}

/** Called with the quotation's id, like `useDeleteQuotation`: a list has many. */
export const useDuplicateQuotation = () =>
  useAnswer(
    (id: string) => api.post<{ data: QuotationRecord }>(quotationPath(id, '/duplicate')),
    [quotationKeys.lists(), KEY_ROOTS.customers, KEY_ROOTS.dashboard],
  );

export function useDeleteQuotation() {
  const client = useQueryClient();
  const rereadLists = () => refresh(client, quotationKeys.lists(), ...FOLLOWERS);
  return useMutation({
    mutationFn: async (id: string): Promise<WriteAnswer> =>
      (await api.delete(quotationPath(id)).catch(rereadIfLost(rereadLists))).data,
    onSuccess: (_, id) => {
      // Read again it would only be missing.
      client.removeQueries({ queryKey: quotationKeys.detail(id) });
      changeInLists(client, quotationKeys.lists(), id);
      rereadLists();
    },
  });
}

/** Called with the id of the change request. */
export const useResolveChangeRequest = (id: string) =>
  useAnswer(
    (requestId: string) =>
      api.patch<WriteAnswer>(quotationPath(id, `/change-requests/${encodeURIComponent(requestId)}/resolve`)),
    [quotationKeys.detail(id), quotationKeys.lists()],
  );

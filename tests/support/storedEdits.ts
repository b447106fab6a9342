import { PASSWORD } from '@service/agency/staff';
import { createService } from '@service/createService';
import { idOf } from '@service/ids';
import { AGENCY_CONTEXT } from '@service/quotations/quotationDrafts';
import { type SeededQuotation, seedQuotations } from '@service/quotations/quotationSeeds';
import { newWorld, recordsOf } from '@service/World';
import axios from 'axios';

import { beginEdit } from '@/quotation/builder/session/beginEdit';
import { editPayload } from '@/quotation/builder/session/editPayload';
import type { QuotationDetail } from '@/quotation/data/quotationQueries';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';

import { callService } from './callService';
import { withValue } from './withValue';

const api = axios.create({ baseURL: '/api/v1', headers: { 'x-app-version': '9.9.9' } });

/** A draft for Bali with two packages, flights and a list of travellers. */
export const DRAFT = idOf('quotation', 41);

let quotations: SeededQuotation[];
export const allHeld = () => quotations;
export const held = (id = DRAFT) => quotations.find(({ _id }) => _id === id) as SeededQuotation;

export async function newAgency() {
  const world = newWorld();
  callService(createService({ world }), api);
  quotations = recordsOf(world, seedQuotations);
  const { data } = await api.post('/auth/login', { email: 'priya@bluelagoon.example', password: PASSWORD });
  api.defaults.headers.common.Authorization = `Bearer ${data.data.tokens.accessToken}`;
}

export async function read(id = DRAFT): Promise<QuotationDetail> {
  const { data, capabilities } = (await api.get(`/quotations/${id}`)).data;
  return { quotation: data, capabilities };
}

export async function open(id = DRAFT, packageId?: number) {
  const { quotation, capabilities } = await read(id);
  return beginEdit(quotation, capabilities, AGENCY_CONTEXT, { packageId });
}

export type Edit = Awaited<ReturnType<typeof open>>;
export type Change = (draft: QuotationDraft) => QuotationDraft;

export const set =
  (path: string, value: unknown): Change =>
  (draft) =>
    withValue(draft, path, value);

export async function send({ draft, session }: Edit) {
  const { payload } = editPayload(draft, session, AGENCY_CONTEXT);
  await api.patch(`/quotations/${session.quotationId}`, {
    ...payload,
    baseEditRevision: session.editRevision,
    baseStatus: session.status,
  });
}

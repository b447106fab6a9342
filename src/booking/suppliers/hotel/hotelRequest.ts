import { api } from '@/core/api/api';
import type { CalendarDayKey } from '@/core/dates/dayKey';
import { joined } from '@/core/text/joined';
import type { Stored } from '@/core/values/Stored';

import { supplierPath } from '../orders/supplierApi';

export type HotelRequestOptions = {
  /** Null lets the service propose one. */
  kind: string | null;
  includeRates: boolean;
  includeGuestContact: boolean;
  respondBy: CalendarDayKey;
  note: string;
};

type Issue = { code: string; message: string };

/** A request to a hotel as the service has composed it. */
export type HotelRequestPreview = Stored<{
  kind: string;
  kinds: readonly { id: string; label: string }[];
  options: Stored<{ respondBy: CalendarDayKey }>;
  recipient: Stored<{ name: string; emails: readonly string[] }>;
  supplierName: string;
  bookingNumber: string;
  blockers: readonly Issue[];
  warnings: readonly Issue[];
  /** The e-mail also marks the work order as requested. */
  marksRequested: boolean;
  email: Stored<{ subject: string; html: string }>;
  whatsapp: Stored<{ text: string; phone: string }>;
}>;

export const REQUEST_KINDS: Readonly<Record<string, { description: string; sendLabel: string }>> = {
  new: { description: 'Asks the hotel to block the rooms and send a confirmation number.', sendLabel: 'Send request' },
  amendment: {
    description: 'Replaces everything sent before. Say what changed in the note.',
    sendLabel: 'Send amendment',
  },
  reconfirmation: {
    description: 'Before arrival: asks the hotel to reconfirm with the rooming list.',
    sendLabel: 'Send reconfirmation',
  },
  cancellation: {
    description: 'Asks the hotel to cancel and send a cancellation reference. No rates or names.',
    sendLabel: 'Send cancellation',
  },
};

/** The options as the service takes them, in a query or a body. */
export const previewParams = ({ kind, respondBy, note, ...switches }: HotelRequestOptions) => ({
  kind: kind || undefined,
  ...switches,
  respondBy: respondBy || undefined,
  note: note.trim() || undefined,
});

type RequestParams = ReturnType<typeof previewParams>;

/** Gives what the service says of the request. */
async function post(id: string, way: string, body: object): Promise<string> {
  const { message, data } = (await api.post(supplierPath(id, `/hotel-request/${way}`), body)).data;
  return joined([message, ...(data?.notes ?? [])], ' ');
}

export const hotelRequestApi = {
  preview: async (id: string, params: RequestParams, signal: AbortSignal): Promise<HotelRequestPreview | null> =>
    (await api.get(supplierPath(id, '/hotel-request'), { params, signal })).data.data ?? null,
  send: (id: string, body: RequestParams & { to: string[]; cc: string[] }) => post(id, 'send', body),
  record: (id: string, body: RequestParams) => post(id, 'record', { channel: 'whatsapp', ...body }),
};

import { api } from '@/core/api/api';

/** Of the records that a route can show, how many are opened. */
const MOST_STATUSES = 6;
const MOST_WITHOUT_STATUS = 3;

/** What a parameter other than a record's id can be. */
const VALUES: Record<string, readonly string[]> = {
  report: ['revenue', 'collections', 'quotations', 'enquiries', 'engagement'],
};

/** Where a kind of record is listed, unless under its plural. */
const LISTS: Record<string, string> = { '/customers': '/customers/all-customers' };

type Listed = { _id: string; status?: string };

/** The lists are wrapped in several ways. */
function listIn(body: unknown): Listed[] | undefined {
  if (Array.isArray(body)) return body[0]?._id ? body : undefined;
  return body && typeof body === 'object' ? Object.values(body).map(listIn).find(Boolean) : undefined;
}

/** Of each status the record with the most in it. An editor starts with a draft, where everything may be changed. */
async function recordIds(route: string): Promise<string[]> {
  const noun = route.split('/').findLast((word) => !/^(edit|\[.*)$/.test(word));
  const plural = `/${noun?.replace(/s?$/, 's')}`;
  const { data } = await api.get(LISTS[plural] ?? plural, { params: { limit: 100 } });
  const weight = (record: Listed) =>
    JSON.stringify(record).length + (route.includes('/edit/') && record.status === 'draft' ? 1e6 : 0);
  const records = (listIn(data) ?? []).sort((a, b) => weight(b) - weight(a));
  const kindOf = ({ _id, status }: Listed) => status ?? _id;
  return records
    .filter((record, index) => records.findIndex((other) => kindOf(other) === kindOf(record)) === index)
    .slice(0, records[0]?.status ? MOST_STATUSES : MOST_WITHOUT_STATUS)
    .map(({ _id }) => _id);
}

/** The route with seeded values in place of its parameter. */
export async function addressesOf(route: string): Promise<string[]> {
  const [slot, name = ''] = /\[(\w+)\]/.exec(route) ?? [];
  if (!slot) return [route];
  const values = name === 'id' ? await recordIds(route) : VALUES[name];
  if (!values?.length) throw new Error(`Nothing to put for ${slot} in ${route}`);
  return values.map((value) => route.replace(slot, value));
}

import { HTTPException } from 'hono/http-exception';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

import { type PermissionKey, roleHasPermission } from '@/core/roles/roles';

import type { Call } from './World';

/** The usual answer: the payload under `data`. */
export const answer = (c: Call, data: unknown, status: ContentfulStatusCode = 200) =>
  c.json({ success: true, data }, status);

/** Ends the call with an error body; `more` holds `code`, `data`, `errors` or `details`. */
export function refuse(status: ContentfulStatusCode, message: string, more: Record<string, unknown> = {}): never {
  throw new HTTPException(status, { res: Response.json({ success: false, message, ...more }, { status }) });
}

export function need(c: Call, permission: PermissionKey): void {
  if (!roleHasPermission(c.get('user').role, permission)) refuse(403, 'You do not have permission to do this.');
}

export const isOwnerOrAdmin = (c: Call) => ['owner', 'admin'].includes(c.get('user').role);

export function found<T>(record: T | undefined, name: string): T {
  return record ?? refuse(404, `${name} not found`);
}

export const pageOf = <T>(c: Call, records: readonly T[], fallbackLimit: number) => {
  const page = Math.max(1, Number(c.req.query('page')) || 1);
  const limit = Math.max(1, Number(c.req.query('limit')) || fallbackLimit);
  const pages = Math.max(1, Math.ceil(records.length / limit));
  return { page, limit, pages, total: records.length, items: records.slice((page - 1) * limit, page * limit) };
};

/** Answers a page as `data` beside `meta` (bookings, hotels, vehicles, seasons); `more` joins the `meta`. */
export function answerPage<T>(c: Call, records: readonly T[], fallbackLimit = 20, more: Record<string, unknown> = {}) {
  const { items, ...meta } = pageOf(c, records, fallbackLimit);
  return c.json({ success: true, data: items, meta: { ...meta, ...more } });
}

/** For an answer put together by the caller (quotations, leads, customers): a page, and the `pagination` beside it. */
export function paginationPage<T>(c: Call, records: readonly T[]) {
  const { items, page, limit, pages, total } = pageOf(c, records, 20);
  const nextPage = page < pages ? page + 1 : null;
  return { items, pagination: { currentPage: page, totalPages: pages, totalCount: total, limit, nextPage } };
}

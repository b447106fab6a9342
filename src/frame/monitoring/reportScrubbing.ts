import type { Breadcrumb, Event } from '@/platform/crashReports';

/** In this order: a long number goes before the phone pattern can take it, a bearer token before the web token. */
const PATTERNS: readonly [RegExp, string][] = [
  [/\bBearer\s+[A-Za-z0-9._~+/=-]+/gi, 'Bearer [token]'],
  [/\beyJ[\w-]{8,}\.[\w-]{8,}\.[\w-]{8,}\b/g, '[jwt]'],
  [/\b(?:Expo(?:nent)?PushToken\[[^\]]+\]|[\w-]+:APA91b[\w-]+)/g, '[push-token]'],
  [/[a-z0-9._%+-]+@[a-z0-9.-]+\.[a-z]{2,}/gi, '[email]'],
  [/\b(?:\d[ -]?){12,18}\d\b/g, '[number]'],
  [/\+?(?:\d[ ()-]*){9,14}\d/g, '[phone]'],
  [/\b[a-z]{1,2}\d{6,9}\b/gi, '[id]'],
  [/\b[a-z]{5}\d{4}[a-z]\b/gi, '[id]'],
];

const DROPPED_KEYS = new Set([
  'authorization',
  'cookie',
  'set-cookie',
  'password',
  'refreshtoken',
  'accesstoken',
  'token',
  'data',
  'body',
  'request_body',
  'response_body',
  'passportnumber',
  'documentnumber',
]);

const MAX_DEPTH = 6;
const MAX_ENTRIES = 50;

export const scrubText = (text: string): string =>
  PATTERNS.reduce((result, [pattern, replacement]) => result.replace(pattern, replacement), text);

/** What follows a "?" or "#" may name people. */
const scrubUrl = (url: string): string => url.replace(/[?#].*$/s, '');

export function scrubValue(value: unknown, depth = 0): unknown {
  if (typeof value === 'string') return scrubText(value);
  if (typeof value !== 'object' || value === null) return value;
  if (depth > MAX_DEPTH) return '[truncated]';
  if (Array.isArray(value)) return value.slice(0, MAX_ENTRIES).map((entry) => scrubValue(entry, depth + 1));
  const kept = Object.entries(value).filter(([key]) => !DROPPED_KEYS.has(key.toLowerCase()));
  return Object.fromEntries(
    kept.map(([key, entry]) => [
      key,
      key === 'url' && typeof entry === 'string' ? scrubUrl(entry) : scrubValue(entry, depth + 1),
    ]),
  );
}

export function scrubBreadcrumb(breadcrumb: Breadcrumb): Breadcrumb {
  const { message, data } = breadcrumb;
  return {
    ...breadcrumb,
    ...(typeof message === 'string' && { message: scrubText(message) }),
    ...(data && {
      data: {
        ...(data.method && { method: data.method }),
        ...(typeof data.url === 'string' && { url: scrubUrl(data.url) }),
        ...('status_code' in data && { status_code: data.status_code }),
      },
    }),
  };
}

export function scrubEvent<T extends Event>(event: T): T {
  const { message, request, user, exception, breadcrumbs, extra } = event;
  return {
    ...event,
    ...(typeof message === 'string' && { message: scrubText(message) }),
    ...(request && { request: request.url ? { url: scrubUrl(request.url) } : {} }),
    ...(user && { user: user.id ? { id: user.id } : {} }),
    ...(exception?.values && {
      exception: {
        ...exception,
        values: exception.values.map((entry) =>
          typeof entry.value === 'string' ? { ...entry, value: scrubText(entry.value) } : entry,
        ),
      },
    }),
    ...(breadcrumbs && { breadcrumbs: breadcrumbs.map(scrubBreadcrumb) }),
    ...(extra && { extra: scrubValue(extra) }),
  };
}

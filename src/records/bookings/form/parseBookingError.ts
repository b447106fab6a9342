// The app does not use it yet: why a booking could not be saved.
import { isAxiosError } from 'axios';

import { apiErrorBody, apiErrorMessage } from '@/core/api/apiErrors';

const FALLBACK = 'Unable to update the booking. Please try again or contact support.';

function refusalText(reason: string): string {
  if (/permission|Insufficient/.test(reason)) {
    return 'You do not have permission to update this booking. Please contact your administrator.';
  }
  if (reason.includes('suspended')) return 'Your account has been suspended. Please contact your administrator.';
  if (reason.includes('inactive')) return 'Your account is inactive. Please contact support.';
  return 'You are not authorised to do this. Please check your permissions.';
}

function invalidText(errors: unknown, message: string): string {
  const entries = typeof errors === 'object' && errors !== null ? Object.values(errors).flat() : [];
  const texts = entries.map((entry) => (typeof entry === 'string' ? entry : entry?.message)).filter(Boolean);
  if (texts.length > 0) return `Please fix the following: ${texts.join(', ')}`;
  return message || 'Please check your booking details and try again.';
}

/** The text of a failure that no call made, unless it is the HTTP client's own. */
function ownText(error: unknown): string {
  const text = error instanceof Error ? error.message : '';
  return text.startsWith('Request failed with status code') ? '' : text;
}

/** What to tell the user when a booking could not be saved. */
export function parseBookingError(error: unknown): string {
  if (!isAxiosError(error)) return ownText(error) || FALLBACK;
  const body: { message?: string; msg?: string; errors?: unknown } = apiErrorBody(error) ?? {};
  const message = body.message || body.msg || '';
  switch (error.response?.status) {
    case 401:
      return 'Your session has expired. Please log in again to continue.';
    case 403:
      return refusalText(message);
    case 404:
      return 'This booking was not found. It may have been deleted or you may not have access to it.';
    case 422:
      return invalidText(body.errors, message);
    case 500:
      return 'Something went wrong on our end. Please try again in a moment.';
    default:
      return message || apiErrorMessage(error, FALLBACK);
  }
}

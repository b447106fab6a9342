import { isAxiosError } from 'axios';
import { isEmailAddress } from '@/core/contact/emailAddresses';
import { capitalised } from '@/core/text/capitalised';

export interface LoginFieldErrors {
  email?: string;
  password?: string;
}

/** What the banner of the sign-in screen tells. */
export interface LoginProblem {
  kind: 'error' | 'info';
  message: string;
  /** Leads to the password reset, and empties the password field. */
  offerReset?: boolean;
}

const UNKNOWN = 'Something went wrong. Try again.';

export function validateLogin(email: string, password: string): LoginFieldErrors {
  const errors: LoginFieldErrors = {};
  const address = email.trim();
  if (!address) errors.email = 'Enter your email address';
  else if (!isEmailAddress(address)) errors.email = 'Enter a valid email address';
  if (!password) errors.password = 'Enter your password';
  return errors;
}

/** One text for each way a sign-in can fail; the first that fits wins. */
export function loginProblem(error: unknown): LoginProblem {
  if (!isAxiosError(error)) return { kind: 'error', message: UNKNOWN };
  if (!error.response) {
    return { kind: 'error', message: "Can't reach Kesmora. Check your connection and try again." };
  }
  const { status } = error.response;
  const body = error.response.data ?? {};
  const message: string = body.message || '';

  if (status === 401 && /invalid email or password/i.test(message)) {
    return { kind: 'error', message: 'The email or password you entered is incorrect.', offerReset: true };
  }
  const provider = status === 401 && /uses (\w+) sign-in/i.exec(message)?.[1];
  if (provider) {
    return {
      kind: 'info',
      message: `This account signs in with ${capitalised(provider.toLowerCase())}, which the app doesn't support yet. Use the web for now.`,
    };
  }
  if (status === 423) {
    const until = body.errors?.account || '';
    const locked = `Too many attempts, so this account is locked for now. ${until}`.trim();
    return { kind: 'error', message: locked, offerReset: true };
  }
  if (status === 429) return { kind: 'error', message: 'Too many attempts. Wait a minute, then try again.' };
  if (body.code === 'EMAIL_NOT_VERIFIED') {
    return {
      kind: 'info',
      message: 'Confirm your email address first. Open the link we emailed you when you signed up, then sign in here.',
    };
  }
  if (status === 403 && message) return { kind: 'info', message };
  if (status === 400) return { kind: 'error', message: 'Enter your email address and password.' };
  return { kind: 'error', message: message || UNKNOWN };
}

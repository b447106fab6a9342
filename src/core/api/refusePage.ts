import { AxiosError, type AxiosResponseTransformer } from 'axios';

/**
 * A hotel's or an airport's network answers every call with its sign-in page, under any status. Where JSON is expected
 * that is no answer: nothing was saved, and nobody was signed out. A call for a page names its `responseType`.
 */
export const refusePage: AxiosResponseTransformer = function (data: unknown, headers) {
  const expectsJson = (this.responseType ?? 'json') === 'json';
  const isPage = /html/i.test(String(headers.get('content-type'))) || (typeof data === 'string' && /^\s*</.test(data));
  if (expectsJson && isPage) throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, this);
  return data;
};

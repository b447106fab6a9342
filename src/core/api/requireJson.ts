import { AxiosError, type AxiosResponseTransformer } from 'axios';

/**
 * Runs after the parsing. A success without JSON is no answer: it comes from a hotel's network, a gateway or a line that
 * was cut, and nobody knows whether anything was saved. A call for a text or a file names its `responseType`.
 */
export const requireJson: AxiosResponseTransformer = function (data: unknown, _headers, status = 0) {
  const expectsJson = (this.responseType ?? 'json') === 'json' && status >= 200 && status < 300;
  const mayBeEmpty = status === 204 || this.method === 'delete';
  if (expectsJson && (data === '' ? !mayBeEmpty : typeof data === 'string')) {
    throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, this);
  }
  return data;
};

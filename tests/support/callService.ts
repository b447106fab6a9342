import { DROPPED } from '@service/controls';
import type { createService } from '@service/createService';
import axios, { AxiosError, type InternalAxiosRequestConfig } from 'axios';

type Answering = Pick<ReturnType<typeof createService>, 'fetch'>;

/** Lets every axios call of a test reach the given service without a socket. */
export function callService(service: Answering, ...clients: { defaults: { adapter?: unknown } }[]): void {
  const adapter = async (config: InternalAxiosRequestConfig) => {
    const url = axios.getUri({
      ...config,
      url: new URL((config.baseURL ?? '') + config.url, 'http://service').href,
      baseURL: '',
    });
    const request = new Request(url, {
      method: config.method?.toUpperCase(),
      headers: Object.entries(config.headers.toJSON()).map(([name, value]): [string, string] => [name, String(value)]),
      body: config.data as string | undefined,
      signal: config.signal as AbortSignal | undefined,
    });
    const answer = await service.fetch(request);
    if (answer.headers.has(DROPPED)) throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);
    const data = config.responseType === 'arraybuffer' ? Buffer.from(await answer.arrayBuffer()) : await answer.text();
    const response = {
      data,
      status: answer.status,
      statusText: '',
      headers: Object.fromEntries(answer.headers),
      config,
    };
    if (config.validateStatus?.(answer.status) ?? true) return response;
    throw new AxiosError(`Request failed with status code ${answer.status}`, undefined, config, undefined, response);
  };
  for (const client of [axios, ...clients]) client.defaults.adapter = adapter;
}

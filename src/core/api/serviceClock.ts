import type { AxiosHeaders, AxiosResponse } from 'axios';

/** How far the service's clock is ahead of the phone's, in milliseconds. */
let ahead = 0;

/** Every answer says when it was made. */
export function noteServiceTime(answer: AxiosResponse): AxiosResponse {
  const time = Date.parse(String((answer.headers as AxiosHeaders).get('date')));
  if (!Number.isNaN(time)) ahead = time - Date.now();
  return answer;
}

/** Now, as the service dates its records: the phone's own clock may be minutes off. */
export const serviceNow = (): number => Date.now() + ahead;

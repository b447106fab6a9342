import { api } from './api';
import { whileSignedIn } from './whileSignedIn';

export type Patience = { attempts: number; intervalMs: number };

const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/**
 * Waits, then asks how far a job is, until it `isOver`; undefined when the attempts run out. A request that fails
 * costs an attempt, no more. After a sign-out nobody waits any more: no request is made and nothing comes back.
 */
export async function pollJob<Job>(
  path: string,
  isOver: (job: Job) => boolean,
  { attempts, intervalMs }: Patience,
): Promise<Job | undefined> {
  for (let attempt = 0; attempt < attempts; attempt += 1) {
    await whileSignedIn(pause(intervalMs));
    const answer = await whileSignedIn(api.get<Job>(path).catch(() => undefined));
    if (answer?.data && isOver(answer.data)) return answer.data;
  }
  return undefined;
}

import { openLink } from './openLink';

export interface HandOver {
  record: () => Promise<unknown>;
  /** Words a failure of `record`. */
  notRecorded: (error: unknown) => string;
  link: string;
}

/** No message leaves the phone unrecorded: rejects when the record fails, else says whether the other app opened. */
export async function recordThenOpen({ record, notRecorded, link }: HandOver): Promise<boolean> {
  try {
    await record();
  } catch (error) {
    throw new Error(notRecorded(error));
  }
  return openLink(link);
}

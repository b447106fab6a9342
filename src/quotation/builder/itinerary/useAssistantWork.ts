import { create } from 'zustand';
import { onWipe } from '@/core/session/wipeLocalData';

export type AssistantWork = {
  isWriting: boolean;
  writingError: string | null;
  /** A drawing that failed as a whole, and the days that it was for. */
  drawingError: { keys: string[]; text: string } | null;
  /** The user's own photos that are on their way to the service, one entry each. */
  uploads: readonly object[];
};

const IDLE: AssistantWork = { isWriting: false, writingError: null, drawingError: null, uploads: [] };

/** For each draft, by its start. A tab far from the front is unmounted, and must not start a second paid job on its return. */
const useWork = create<Record<string, AssistantWork>>(() => ({}));

onWipe(() => useWork.setState({}, true));

export const useAssistantWork = (startedAt: string): AssistantWork => useWork((work) => work[startedAt] ?? IDLE);

export const assistantWork = (startedAt: string): AssistantWork => useWork.getState()[startedAt] ?? IDLE;

export const setAssistantWork = (startedAt: string, fields: Partial<AssistantWork>): void =>
  useWork.setState({ [startedAt]: { ...assistantWork(startedAt), ...fields } });

/** Notes that a photo for the draft is on its way, until the function that it gives is called. */
export function noteUpload(startedAt: string): () => void {
  const upload = {};
  setAssistantWork(startedAt, { uploads: [...assistantWork(startedAt).uploads, upload] });
  return () =>
    setAssistantWork(startedAt, { uploads: assistantWork(startedAt).uploads.filter((other) => other !== upload) });
}

import { create } from 'zustand';
import { onWipe } from '@/core/session/wipeLocalData';

export type AssistantWork = {
  isWriting: boolean;
  writingError: string | null;
  /** A drawing that failed as a whole, and the days that it was for. */
  drawingError: { keys: string[]; text: string } | null;
};

const IDLE: AssistantWork = { isWriting: false, writingError: null, drawingError: null };

/** For each draft, by its start. A tab far from the front is unmounted, and must not start a second paid job on its return. */
const useWork = create<Record<string, AssistantWork>>(() => ({}));

onWipe(() => useWork.setState({}, true));

export const useAssistantWork = (startedAt: string): AssistantWork => useWork((work) => work[startedAt] ?? IDLE);

export const assistantWork = (startedAt: string): AssistantWork => useWork.getState()[startedAt] ?? IDLE;

export const setAssistantWork = (startedAt: string, fields: Partial<AssistantWork>): void =>
  useWork.setState({ [startedAt]: { ...assistantWork(startedAt), ...fields } });

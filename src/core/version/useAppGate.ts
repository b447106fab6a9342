import { create } from 'zustand';

interface Outdated {
  /** Empty when the refusal did not name it. */
  minVersion: string;
  updateUrl: string | null;
}

interface AppGate {
  outdated: Outdated | null;
  setOutdated: (outdated: Outdated) => void;
}

/** Up once the service has refused this version; only a new start, after an update, lowers it. */
export const useAppGate = create<AppGate>((set) => ({
  outdated: null,
  setOutdated: (outdated) => set({ outdated }),
}));

import { create } from 'zustand';

import { onWipe } from '@/core/session/wipeLocalData';

/** The filter of the leads list, kept outside it: a count on the dashboard opens the list with its own. */
export const useLeadFilter = create<{ filter: string; turn: number }>(() => ({ filter: '', turn: 0 }));

export const setLeadFilter = (filter: string): void => useLeadFilter.setState({ filter });

/** Begins the list anew, without what was searched for in it before. */
export const startLeadList = (filter: string): void =>
  useLeadFilter.setState(({ turn }) => ({ filter, turn: turn + 1 }));

onWipe(() => setLeadFilter(''));

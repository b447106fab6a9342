import { create } from 'zustand';

import { onWipe } from '@/core/session/wipeLocalData';

interface LeadFilter {
  filter: string;
  /** The user's own, while that of a count on the dashboard is in its place. */
  own: string | null;
  turn: number;
}

/** The filter of the leads list, kept outside it: a count on the dashboard opens the list with its own. */
export const useLeadFilter = create<LeadFilter>(() => ({ filter: '', own: null, turn: 0 }));

export const setLeadFilter = (filter: string): void => useLeadFilter.setState({ filter, own: null });

/** Begins the list anew for a count on the dashboard, without what was searched for in it before. */
export const startLeadList = (filter: string): void =>
  useLeadFilter.setState((before) => ({ filter, own: before.own ?? before.filter, turn: before.turn + 1 }));

/** A count's filter lasts for the one visit that it opened. */
export const endLeadVisit = (): void =>
  useLeadFilter.setState(({ filter, own }) => ({ filter: own ?? filter, own: null }));

onWipe(() => setLeadFilter(''));

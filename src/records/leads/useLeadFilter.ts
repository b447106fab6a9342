import { create } from 'zustand';

import { onWipe } from '@/core/session/wipeLocalData';

/** The filter of the leads list, kept outside it: a count on the dashboard opens the list with its own. */
export const useLeadFilter = create<{ filter: string }>(() => ({ filter: '' }));

export const setLeadFilter = (filter: string): void => useLeadFilter.setState({ filter });

onWipe(() => setLeadFilter(''));

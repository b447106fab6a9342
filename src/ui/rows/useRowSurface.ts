import { createContext, use } from 'react';

export type RowSurfaceClass = 'bg-surface' | 'bg-surface-container';

export const RowSurface = createContext<RowSurfaceClass>('bg-surface');

/** The background class of a row in the group around it; a row of one's own appends it to its classes. */
export const useRowSurface = (): RowSurfaceClass => use(RowSurface);

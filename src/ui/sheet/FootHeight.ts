import { createContext } from 'react';

/** Takes the height of the footer that the sheet's body brings. */
export const FootHeight = createContext<(height: number) => void>(() => {});

import { createContext } from 'react';

/** False on an editor's page that is only kept ready beside the one in front: what is costly to mount can wait. */
export const PageInFront = createContext(true);

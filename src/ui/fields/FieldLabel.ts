import { createContext } from 'react';

/** The visible label above a control, for screen readers too unless the control has its own. */
export const FieldLabel = createContext<string | undefined>(undefined);

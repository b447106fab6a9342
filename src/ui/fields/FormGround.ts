import { createContext } from 'react';

import type { ColourRole } from '@/core/theme/palette';

/** The colour that a part of a form stands on, as the sheet or the card around it tells. A screen tells none. */
export const FormGround = createContext<ColourRole | null>(null);

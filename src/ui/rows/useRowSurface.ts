import { use } from 'react';

import { FormGround } from '@/ui/fields/FormGround';

/** The background class of a row in the group around it; a row of one's own appends it to its classes. */
export const useRowSurface = (): 'bg-surface' | 'bg-surface-container' =>
  use(FormGround) === 'surfaceContainer' ? 'bg-surface-container' : 'bg-surface';

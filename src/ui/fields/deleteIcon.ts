import type { IconName } from '@/ui/icons/Icon';

/** The glyph of every control that deletes or removes. */
export const DELETE_ICON: IconName = 'trash-outline';

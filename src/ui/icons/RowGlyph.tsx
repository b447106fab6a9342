import { Icon, type IconName } from './Icon';
import { MaterialIcon, type MaterialIconName } from './MaterialIcon';

/** Rows draw Material icons, and one of the other font where they say so. */
export type RowGlyphName = MaterialIconName | { ion: IconName };

export const RowGlyph = ({ icon, ...look }: { icon: RowGlyphName; size?: number; color: string }) =>
  typeof icon === 'string' ? <MaterialIcon name={icon} {...look} /> : <Icon name={icon.ion} {...look} />;

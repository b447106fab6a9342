import type { MaterialIconsIconName } from '@react-native-vector-icons/material-icons';
import glyphs from '@react-native-vector-icons/material-icons/glyphmaps/MaterialIcons.json';

/** The service writes icon names with "_", the font's table with "-"; `fallback` when the font has no such icon. */
export function materialIcon(name: string | null | undefined, fallback: MaterialIconsIconName): MaterialIconsIconName {
  const glyph = (name ?? '').trim().replaceAll('_', '-');
  return Object.hasOwn(glyphs, glyph) ? (glyph as MaterialIconsIconName) : fallback;
}

import type { ActionItem } from './ActionItem';

/** The entries of a menu, one group after another, with a divider above each group but the first. */
export const menuGroups = (...groups: readonly (readonly (ActionItem | false | null)[])[]): ActionItem[] =>
  groups
    .map((group) => group.filter((item) => item !== null && item !== false))
    .filter((group) => group.length > 0)
    .flatMap((group, place) => group.map((item, i) => ({ ...item, groupStart: place > 0 && i === 0 })));

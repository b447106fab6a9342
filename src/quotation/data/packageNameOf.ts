import type { PackageOptionForm } from '../document/PackageOption';

/** How menus and pages name a package. Cards and pickers call an unnamed one an option: see `packageName`. */
export const packageNameOf = ({ optionName }: PackageOptionForm, index: number): string =>
  optionName?.trim() || `Package ${index + 1}`;

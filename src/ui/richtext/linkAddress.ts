/** A browser passes over these characters when it reads an address, so they must not hide its scheme. */
const PASSED_OVER = /[^!-\uffff]/g;

/**
 * Whether an address only leads somewhere. Formatted texts reach customers' pages: a link there must never run, command
 * another app or open the phone's files.
 */
export const isSafeLink = (address: string): boolean =>
  !/^(?:javascript|vbscript|data|intent|file|content):/i.test(address.replace(PASSED_OVER, ''));

/** The address of a link as typed: a web page unless it names another scheme; empty where that is not safe. */
export function linkAddress(typed: string): string {
  const address = typed.trim();
  if (!isSafeLink(address)) return '';
  // A host with a port names no scheme.
  return /^[a-z][a-z\d+-]*:/i.test(address) ? address : `https://${address}`;
}

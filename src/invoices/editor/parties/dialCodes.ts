/** The names under which people write a country into an address, by its dial code. */
const COUNTRIES: Readonly<Record<string, readonly string[]>> = {
  91: ['india', 'in', 'bharat'],
  971: ['united arab emirates', 'uae', 'u.a.e.'],
  1: ['united states', 'united states of america', 'usa', 'us', 'u.s.a.', 'canada', 'ca'],
  44: ['united kingdom', 'uk', 'great britain', 'england'],
  65: ['singapore', 'sg'],
  61: ['australia', 'au'],
  64: ['new zealand'],
  94: ['sri lanka'],
  977: ['nepal'],
  975: ['bhutan'],
  880: ['bangladesh'],
  960: ['maldives'],
  66: ['thailand'],
  60: ['malaysia'],
  62: ['indonesia'],
  84: ['vietnam'],
  63: ['philippines'],
  81: ['japan'],
  82: ['south korea'],
  86: ['china'],
  852: ['hong kong'],
  966: ['saudi arabia'],
  974: ['qatar'],
  968: ['oman'],
  973: ['bahrain'],
  965: ['kuwait'],
  27: ['south africa'],
  254: ['kenya'],
  255: ['tanzania'],
  20: ['egypt'],
  90: ['turkey'],
  33: ['france'],
  49: ['germany'],
  39: ['italy'],
  34: ['spain'],
  31: ['netherlands'],
  41: ['switzerland'],
  353: ['ireland'],
  351: ['portugal'],
  30: ['greece'],
};

const CODES = Object.keys(COUNTRIES);
const NATIONAL_DIGITS = 10;
/** How long a number can be that begins like its own country's dial code without having it, where that isn't ten. */
const LONGEST_AT_HOME: Readonly<Record<string, number>> = {
  ...{ 960: 7, 64: 8, 65: 8, 852: 8, 965: 8, 968: 8, 973: 8, 974: 8, 975: 8 },
  ...{ 20: 9, 27: 9, 31: 9, 33: 9, 34: 9, 41: 9, 60: 9, 61: 9, 66: 9, 84: 9, 94: 9 },
  ...{ 254: 9, 255: 9, 351: 9, 353: 9, 966: 9, 971: 9 },
  ...{ 39: 11, 49: 11, 86: 11 },
};
const ITALY = '39';

export function dialCodeForCountry(country: unknown): string | null {
  if (typeof country !== 'string') return null;
  const name = country.toLowerCase().replace(/\s+/g, ' ').trim();
  return CODES.find((code) => COUNTRIES[code]?.includes(name)) ?? null;
}

function hasDialCode(digits: string, ownCode: string | null): boolean {
  const longest = LONGEST_AT_HOME[ownCode ?? ''] ?? NATIONAL_DIGITS;
  if (ownCode && digits.startsWith(ownCode) && digits.length > longest) return true;
  // Indonesia's mobiles begin like a Japanese number.
  if (ownCode === '62' && digits.startsWith('8')) return false;
  // Many a country's own numbers begin with a 1: elsewhere an American one is known by its plus alone.
  const codes = [ownCode, ...CODES.filter((code) => code !== '1')];
  return codes.some((code) => code && digits.startsWith(code) && digits.length - code.length >= NATIONAL_DIGITS);
}

/** The digits of a number, with the dial code in front where it lacks one and one is known. */
export function normalizeMobile(
  phone: unknown,
  { dialCode, country }: { dialCode?: string | null; country?: string | null } = {},
): string | null {
  const text = String(phone ?? '').trim();
  const digits = text.replace(/\D/g, '');
  if (!digits) return null;
  const code = dialCode || dialCodeForCountry(country);
  if (!code || text.startsWith('+') || hasDialCode(digits, code)) return digits;
  // The trunk 0 is dialled at home only, except in Italy.
  return code + (code === ITALY ? digits : digits.replace(/^0/, ''));
}

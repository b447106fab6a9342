export type Country = {
  /** ISO 3166-1 alpha-2, in capitals. */
  code: string;
  name: string;
  dialCode: string;
  flag: string;
  /** How national numbers are grouped: every "X" takes a digit. */
  format: string;
};

// Offered first come the countries that most customers are from; the rest follow by name.
const ROWS = [
  ['US', 'United States', '+1', '(XXX) XXX-XXXX'],
  ['GB', 'United Kingdom', '+44', 'XXXX XXXXXX'],
  ['IN', 'India', '+91', 'XXXXX XXXXX'],
  ['CA', 'Canada', '+1', '(XXX) XXX-XXXX'],
  ['AU', 'Australia', '+61', 'XXXX XXX XXX'],
  ['DE', 'Germany', '+49', 'XXX XXXXXXX'],
  ['FR', 'France', '+33', 'X XX XX XX XX'],
  ['AE', 'United Arab Emirates', '+971', 'XX XXX XXXX'],
  ['SG', 'Singapore', '+65', 'XXXX XXXX'],
  ['AF', 'Afghanistan', '+93', 'XXX XXX XXXX'],
  ['AL', 'Albania', '+355', 'XXX XXX XXX'],
  ['DZ', 'Algeria', '+213', 'XXX XX XX XX'],
  ['AR', 'Argentina', '+54', 'XX XXXX-XXXX'],
  ['AM', 'Armenia', '+374', 'XX XXXXXX'],
  ['AT', 'Austria', '+43', 'XXX XXXXXXX'],
  ['AZ', 'Azerbaijan', '+994', 'XX XXX XX XX'],
  ['BH', 'Bahrain', '+973', 'XXXX XXXX'],
  ['BD', 'Bangladesh', '+880', 'XXXX-XXXXXX'],
  ['BY', 'Belarus', '+375', 'XX XXX-XX-XX'],
  ['BE', 'Belgium', '+32', 'XXX XX XX XX'],
  ['BR', 'Brazil', '+55', 'XX XXXXX-XXXX'],
  ['BG', 'Bulgaria', '+359', 'XXX XXX XXX'],
  ['KH', 'Cambodia', '+855', 'XX XXX XXX'],
  ['CL', 'Chile', '+56', 'X XXXX XXXX'],
  ['CN', 'China', '+86', 'XXX XXXX XXXX'],
  ['CO', 'Colombia', '+57', 'XXX XXX XXXX'],
  ['CR', 'Costa Rica', '+506', 'XXXX XXXX'],
  ['HR', 'Croatia', '+385', 'XX XXX XXXX'],
  ['CY', 'Cyprus', '+357', 'XX XXXXXX'],
  ['CZ', 'Czech Republic', '+420', 'XXX XXX XXX'],
  ['DK', 'Denmark', '+45', 'XX XX XX XX'],
  ['EG', 'Egypt', '+20', 'XXX XXX XXXX'],
  ['EE', 'Estonia', '+372', 'XXXX XXXX'],
  ['FI', 'Finland', '+358', 'XX XXX XXXX'],
  ['GE', 'Georgia', '+995', 'XXX XX XX XX'],
  ['GR', 'Greece', '+30', 'XXX XXX XXXX'],
  ['HK', 'Hong Kong', '+852', 'XXXX XXXX'],
  ['HU', 'Hungary', '+36', 'XX XXX XXXX'],
  ['IS', 'Iceland', '+354', 'XXX XXXX'],
  ['ID', 'Indonesia', '+62', 'XXX-XXX-XXXX'],
  ['IR', 'Iran', '+98', 'XXX XXX XXXX'],
  ['IQ', 'Iraq', '+964', 'XXX XXX XXXX'],
  ['IE', 'Ireland', '+353', 'XX XXX XXXX'],
  ['IL', 'Israel', '+972', 'XX-XXX-XXXX'],
  ['IT', 'Italy', '+39', 'XXX XXX XXXX'],
  ['JP', 'Japan', '+81', 'XX-XXXX-XXXX'],
  ['JO', 'Jordan', '+962', 'X XXXX XXXX'],
  ['KZ', 'Kazakhstan', '+7', 'XXX XXX XX XX'],
  ['KE', 'Kenya', '+254', 'XXX XXXXXX'],
  ['KW', 'Kuwait', '+965', 'XXXX XXXX'],
  ['LV', 'Latvia', '+371', 'XX XXX XXX'],
  ['LB', 'Lebanon', '+961', 'XX XXX XXX'],
  ['LT', 'Lithuania', '+370', 'XXX XXXXX'],
  ['LU', 'Luxembourg', '+352', 'XXX XXX XXX'],
  ['MY', 'Malaysia', '+60', 'XX-XXXX XXXX'],
  ['MV', 'Maldives', '+960', 'XXX-XXXX'],
  ['MT', 'Malta', '+356', 'XXXX XXXX'],
  ['MX', 'Mexico', '+52', 'XXX XXX XXXX'],
  ['MD', 'Moldova', '+373', 'XXXX XXXX'],
  ['MC', 'Monaco', '+377', 'XX XX XX XX'],
  ['MA', 'Morocco', '+212', 'XXX-XXXXXX'],
  ['NP', 'Nepal', '+977', 'XX-XXXX-XXXX'],
  ['NL', 'Netherlands', '+31', 'XX XXXX XXXX'],
  ['NZ', 'New Zealand', '+64', 'XX XXX XXXX'],
  ['NG', 'Nigeria', '+234', 'XXX XXX XXXX'],
  ['NO', 'Norway', '+47', 'XXX XX XXX'],
  ['OM', 'Oman', '+968', 'XXXX XXXX'],
  ['PK', 'Pakistan', '+92', 'XXX XXXXXXX'],
  ['PS', 'Palestine', '+970', 'XXX XXX XXX'],
  ['PE', 'Peru', '+51', 'XXX XXX XXX'],
  ['PH', 'Philippines', '+63', 'XXX XXX XXXX'],
  ['PL', 'Poland', '+48', 'XXX XXX XXX'],
  ['PT', 'Portugal', '+351', 'XXX XXX XXX'],
  ['QA', 'Qatar', '+974', 'XXXX XXXX'],
  ['RO', 'Romania', '+40', 'XXX XXX XXX'],
  ['RU', 'Russia', '+7', 'XXX XXX-XX-XX'],
  ['SA', 'Saudi Arabia', '+966', 'XX XXX XXXX'],
  ['RS', 'Serbia', '+381', 'XX XXX XXXX'],
  ['SK', 'Slovakia', '+421', 'XXX XXX XXX'],
  ['SI', 'Slovenia', '+386', 'XX XXX XXX'],
  ['ZA', 'South Africa', '+27', 'XX XXX XXXX'],
  ['KR', 'South Korea', '+82', 'XX-XXXX-XXXX'],
  ['ES', 'Spain', '+34', 'XXX XX XX XX'],
  ['LK', 'Sri Lanka', '+94', 'XX XXX XXXX'],
  ['SE', 'Sweden', '+46', 'XX-XXX XX XX'],
  ['CH', 'Switzerland', '+41', 'XX XXX XX XX'],
  ['TW', 'Taiwan', '+886', 'XXXX XXXX'],
  ['TH', 'Thailand', '+66', 'XX XXX XXXX'],
  ['TR', 'Turkey', '+90', 'XXX XXX XXXX'],
  ['UA', 'Ukraine', '+380', 'XX XXX XX XX'],
  ['VN', 'Vietnam', '+84', 'XXX XXX XXXX'],
  ['YE', 'Yemen', '+967', 'XXX XXX XXX'],
] as const;

/** The flag emoji is the code spelt in regional-indicator letters, which begin at U+1F1E6. */
function flagOf(code: string): string {
  return String.fromCodePoint(...[...code].map((letter) => 0x1f1e6 + letter.charCodeAt(0) - 65));
}

export const COUNTRIES: readonly Country[] = ROWS.map(([code, name, dialCode, format]) => {
  return { code, name, dialCode, flag: flagOf(code), format };
});

export const COUNTRIES_ALPHABETICAL: readonly Country[] = [...COUNTRIES].sort((a, b) => (a.name < b.name ? -1 : 1));

export function countryByCode(code: string | null | undefined): Country | null {
  const wanted = (code ?? '').toUpperCase();
  return COUNTRIES.find((country) => country.code === wanted) ?? null;
}

export function countryByName(name: string | null | undefined): Country | null {
  const wanted = (name ?? '').trim().toLowerCase();
  return COUNTRIES.find((country) => country.name.toLowerCase() === wanted) ?? null;
}

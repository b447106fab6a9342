import { COUNTRIES_ALPHABETICAL } from '@/core/countries/countries';
import type { Jurisdiction } from '@/core/settings/MySettings';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';

/** The agency's country first; none where the place of supply makes no difference to its tax. */
export function supplyCountries(jurisdiction: Jurisdiction | null): ChoiceOption[] {
  const home = jurisdiction?.countryCode;
  if (!home || !jurisdiction.features?.placeOfSupply) return [];
  const abroad = COUNTRIES_ALPHABETICAL.filter(({ code }) => code !== home);
  return [
    { value: home, label: `${homeName(jurisdiction)} (your country)` },
    ...abroad.map(({ code, name }) => ({ value: code, label: name })),
  ];
}

const homeName = ({ countryName }: Jurisdiction) => countryName || 'your country';

export function supplyNote(jurisdiction: Jurisdiction, supplyCountry: string): string {
  return supplyCountry && supplyCountry !== jurisdiction.countryCode
    ? `Supplied outside ${homeName(jurisdiction)}: no ${jurisdiction.tax?.label || 'tax'}.`
    : `Taxed as supplied in ${homeName(jurisdiction)}.`;
}

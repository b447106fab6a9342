export const fontKey = (name: string) => name.toLowerCase().replaceAll(' ', '-');

const SCRIPTS = [
  ...['Arabic', 'Armenian', 'Balinese', 'Bengali', 'Devanagari', 'Ethiopic', 'Georgian', 'Gujarati', 'Gurmukhi'],
  ...['Hebrew', 'Javanese', 'Kannada', 'Khmer', 'Lao', 'Malayalam', 'Myanmar', 'Oriya', 'Sinhala', 'Tamil', 'Telugu'],
  ...['Thai', 'Tibetan', 'JP', 'KR', 'SC', 'TC', 'HK', 'Ahom', 'Dogra', 'Grantha', 'Khojki', 'Makasar'],
];

/** Fonts that stand in no group and are found only by a search: more of them than one search shows. */
export const FURTHER_FONTS = SCRIPTS.flatMap((script) => [
  `${fontKey(`Noto Sans ${script}`)}|Noto Sans ${script}|s`,
  `${fontKey(`Noto Serif ${script}`)}|Noto Serif ${script}|r`,
]);

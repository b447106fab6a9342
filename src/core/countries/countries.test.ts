import { COUNTRIES, COUNTRIES_ALPHABETICAL, countryByCode, countryByName } from './countries';
import { countryByDialCode, formatPhoneNumber } from './formatPhoneNumber';

test('every country can be told apart by code and by name', () => {
  expect(new Set(COUNTRIES.map(({ code }) => code)).size).toBe(92);
  expect(new Set(COUNTRIES.map(({ name }) => name.toLowerCase())).size).toBe(92);
  expect(COUNTRIES_ALPHABETICAL.map(({ code }) => code).join(' ')).toMatch(/^AF AL DZ .* TR UA AE GB US VN YE$/);
  expect(countryByCode('in')).toMatchObject({ name: 'India', flag: '🇮🇳' });
  expect(countryByCode(' IN')).toBeNull();
  expect(countryByName('  india ')?.code).toBe('IN');
  expect(countryByName('UK')).toBeNull();
  expect(countryByName('')).toBeNull();
});

test.each([
  ['+919876543210', '+91 98765 43210'],
  ['+1555', '+1 (555'],
  ['+1555123456789', '+1 (555) 123-456789'],
  ['+74951234567', '+7 495 123 45 67'],
  ['  +6561234567  ', '+65 6123 4567'],
  ['+880', '+880'],
  ['+91-484-2301234', '+91-484-2301234'],
  ['+91 98450 77120 / 98450 77121', '+91 98450 77120 / 98450 77121'],
  ['+919845077120 ext 12', '+919845077120 ext 12'],
  ['98765 43210', '98765 43210'],
  ['+999 123', '+999 123'],
  [null, ''],
])('%s is written %s', (phone, text) => {
  expect(formatPhoneNumber(phone)).toBe(text);
});

test('a shared prefix belongs to one country', () => {
  expect(countryByDialCode('+1')?.code).toBe('US');
  expect(countryByDialCode('+7 495')?.code).toBe('KZ');
  expect(countryByDialCode('+0')).toBeNull();
});

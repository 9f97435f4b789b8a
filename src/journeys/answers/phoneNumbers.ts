import countryNames from 'i18n-iso-countries/langs/en.json';
import {
  AsYouType,
  getCountries,
  getCountryCallingCode,
  parseDigits,
  parsePhoneNumberFromString,
  type CountryCode,
} from 'libphonenumber-js/min';

export type { CountryCode };

export interface Country {
  code: CountryCode;
  name: string;
  callingCode: string;
}

/** A number as it stands in its field: in groups, without the calling code. */
export interface TypedNumber {
  country: CountryCode;
  value: string;
}

export const DEFAULT_COUNTRY: CountryCode = 'US';
const POPULAR_COUNTRIES: readonly CountryCode[] = [DEFAULT_COUNTRY, 'CA'];

const NAMES: Partial<Record<string, string | string[]>> = countryNames.countries;

/** The popular ones first, the others by name. Two small islands have none. */
export function listCountries(): Country[] {
  const others = getCountries()
    .filter((code) => NAMES[code] && !POPULAR_COUNTRIES.includes(code))
    .map(describeCountry)
    .sort((one, other) => one.name.localeCompare(other.name));
  return [...POPULAR_COUNTRIES.map(describeCountry), ...others];
}

export function describeCountry(code: CountryCode): Country {
  const [name = code] = [NAMES[code] ?? code].flat();
  return { code, name, callingCode: `+${getCountryCallingCode(code)}` };
}

/** Groups the digits the way the country does. A number that begins with "+" and a calling code names its country. */
export function readNumber(text: string, country: CountryCode): TypedNumber {
  if (!text.trim().startsWith('+')) return { country, value: inGroups(text, country) };
  const typed = new AsYouType();
  typed.input(text);
  const named = typed.getCountry() ?? countryOf(typed.getCallingCode()) ?? country;
  return { country: named, value: inGroups(typed.getNumber()?.nationalNumber ?? '', named) };
}

function inGroups(text: string, country: CountryCode): string {
  const callingCode = `+${getCountryCallingCode(country)}`;
  return new AsYouType()
    .input(callingCode + parseDigits(text))
    .slice(callingCode.length)
    .trim();
}

/** Several countries share some codes; the popular ones come first. */
function countryOf(callingCode: string | undefined): CountryCode | undefined {
  return [...POPULAR_COUNTRIES, ...getCountries()].find((code) => getCountryCallingCode(code) === callingCode);
}

export function isValidNumber({ value, country }: TypedNumber): boolean {
  return parsePhoneNumberFromString(value, country)?.isValid() ?? false;
}

/** The calling code, a blank and the number. A zero that is dialled only inside the country is left out. */
export function toFullNumber({ value, country }: TypedNumber): string {
  const number = parsePhoneNumberFromString(value, country);
  return number?.isValid() ? number.formatInternational() : `+${getCountryCallingCode(country)} ${value}`;
}

const gdprCountries = new Set(
  // The European Union, then Iceland, Liechtenstein, Norway and the United Kingdom.
  'AT BE BG CY CZ DE DK EE ES FI FR GR HR HU IE IT LT LU LV MT NL PL PT RO SE SI SK IS LI NO GB'.split(' '),
);

export const isGdprCountry = (country: string) => gdprCountries.has(country);

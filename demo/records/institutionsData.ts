/**
 * Builds the demo's people and facilities from two text tables, and patient portals from the
 * facilities' names. Facilities are parsed first, because each person refers to them by line and
 * takes addresses and map position from them. In the combined list the people come before the
 * facilities. A portal's `iss` is derived from its name alone, and the portal routes compare it as
 * a whole string to find the hospital again.
 */
interface Address {
  address_purpose: 'LOCATION' | 'PRACTICE_LOCATION';
  address_1: string;
  address_2?: string;
  city: string;
  state: string;
  postal_code: string;
  country_code: string;
  /**
   * Set only on the addresses after a person's first: 500 plus the facility's id.
   */
  practice_location_id?: number;
}

/** A provider or a facility, with where it lies on the map. */
export interface Institution {
  id: number;
  number: string;
  entityType: 'individual' | 'institution';
  name: string;
  basic: { name: string };
  addresses: Address[];
  lat: number;
  lng: number;
}

/** Name, street, town, state, postal code, country, latitude and longitude. */
const facilityLines = `
Riverbend Cancer Center|410 Riverside Drive|Portland|OR|97205|US|45.51|-122.68
Cedar Hill Hospital|2200 Cedar Hill Road, Building C|Portland|OR|97210|US|45.54|-122.72
Eastbank Oncology Group|18 Union Street|Portland|OR|97214|US|45.52|-122.65
Willamette Valley Infusion Center|75 Court Street|Salem|OR|97301|US|44.94|-123.03
Larkspur Medical Center|900 Larkspur Way|Denver|CO|80203|US|39.73|-104.98
High Plains Cancer Institute|5 Union Street|Denver|CO|80204|US|39.74|-105.01
Harbour Street Cancer Clinic|300 Harbour Street|Toronto|ON|M5V 2T6|CA|43.64|-79.39
The Center for Breast Health, Reconstructive Surgery and Survivorship at Old Waterworks|1 Northwest Twenty-Third Avenue|Portland|OR|97205|US|45.53|-122.7
`;

/** Name, then the facilities (by their line) where they practise; the first is their main address. */
const peopleLines = `
Marianne Okoye, MD|1
Daniel Whitcombe, MD|1 2
Priya Raman, MD, PhD|2 1 3
Elena Sorensen, NP|1
Marcus Feld, MD|3
Hannah Lindqvist, DO|4
Samuel Adeyemi, MD|5 6
Grace Whitfield, MD|6
Olivier Tremblay, MD|7
Tara Nakamura, PA-C|2
Jonathan Bell, MD|4 1
Ruth Castellanos, RN|3
Peter Whitmore, MD|8
`;

/**
 * Trimming drops the line breaks just inside the backticks. Without it an empty first line would
 * become a nameless facility and shift all the line numbers that people refer to.
 */
const lines = (text: string) => text.trim().split('\n');

const facilities: Institution[] = lines(facilityLines).map((line, index) => {
  const [name = '', address_1 = '', city = '', state = '', postal_code = '', country_code = '', lat, lng] = line.split('|');
  const address: Address = { address_purpose: 'LOCATION', address_1, city, state, postal_code, country_code };
  const number = String(1_700_000_001 + index);
  const names = { name, basic: { name } };
  return { id: 1 + index, number, entityType: 'institution', ...names, addresses: [address], lat: Number(lat), lng: Number(lng) };
});

const people: Institution[] = lines(peopleLines).map((line, index) => {
  const [name = '', places = ''] = line.split('|');
  // Places count from 1, hence the minus 1: `2 1 3` gives Cedar Hill, Riverbend and Eastbank, in
  // that order. A number without a facility is dropped.
  const workplaces = places.split(' ').flatMap((place) => facilities[Number(place) - 1] ?? []);
  const addresses = workplaces.flatMap(({ id, addresses: [address] }, position): Address[] => {
    if (!address) return [];
    // The first workplace shares the facility's own address object; later ones are copied, so the
    // facility keeps its `LOCATION`. For `1 2` the second address gets the id 502.
    return [position ? { ...address, address_purpose: 'PRACTICE_LOCATION', practice_location_id: 500 + id } : address];
  });
  const { lat = 0, lng = 0 } = workplaces[0] ?? {};
  const number = String(1_800_000_001 + index);
  // Starting at 101 keeps these ids apart from those of the facilities, which count up from 1, as
  // long as there are no more than 100 facilities.
  return { id: 101 + index, number, entityType: 'individual', name, basic: { name }, addresses, lat, lng };
});

export const institutions: readonly Institution[] = [...people, ...facilities];

interface PortalHospital {
  name: string;
  iss: string;
}

/**
 * Each run of other characters becomes one plus: `Cedar Hill Hospital` gives
 * `site=cedar+hill+hospital`. Names that differ only in case or punctuation would share an `iss`,
 * and a lookup would find the first.
 */
const portalHospital = (name: string): PortalHospital => ({
  name,
  // With characters that have a meaning in addresses, as real ones have them.
  iss: `https://records.example.org/fhir/r4?site=${name.toLowerCase().replace(/\W+/g, '+')}&unit=1#main`,
});

/** Hospitals whose patient portal can be connected. */
export const portalHospitals: readonly PortalHospital[] = facilities.map(({ name }) => portalHospital(name));

/**
 * Ten places, ten patrons and ten kinds give 10 × 10 × 10 = 1000 different names, from `Alder
 * Bridge Hospital` to `Juniper Valley Institute`.
 */
const places = 'Alder Birch Clearwater Dunmore Eagle Fairview Glenwood Harbor Ironwood Juniper'.split(' ');
const patrons = 'Bridge Creek Falls Grove Heights Lake Meadow Point Ridge Valley'.split(' ');
const kinds = ['Hospital', 'Medical Center', 'Cancer Center', 'Clinic', 'Health', 'Oncology', 'Infirmary', 'Care', 'Physicians', 'Institute'];

/** As many as a whole country has. */
export const thousandPortalHospitals: readonly PortalHospital[] = places.flatMap((place) =>
  patrons.flatMap((patron) => kinds.map((kind) => portalHospital(`${place} ${patron} ${kind}`))),
);

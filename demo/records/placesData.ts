/**
 * Lists the streets that can be suggested, by copying the fields of a town into each of its
 * streets. All streets of a town therefore share one postal code and one point on the map. A
 * street's position in the list is part of its `place_id`.
 */
export interface Street {
  name: string;
  /** Absent outside towns. */
  city?: string;
  /**
   * Given for the countryside only, where suggestions show it in place of the city.
   */
  county?: string;
  state: string;
  zip: string;
  country: 'US' | 'CA';
  lat: number;
  lng: number;
}

type Town = Omit<Street, 'name'>;

const portland: Town = { city: 'Portland', state: 'OR', zip: '97205', country: 'US', lat: 45.52, lng: -122.69 };
const salem: Town = { city: 'Salem', state: 'OR', zip: '97301', country: 'US', lat: 44.94, lng: -123.03 };
const denver: Town = { city: 'Denver', state: 'CO', zip: '80203', country: 'US', lat: 39.73, lng: -104.98 };
const toronto: Town = { city: 'Toronto', state: 'ON', zip: 'M5V 2T6', country: 'CA', lat: 43.64, lng: -79.39 };
const countryside: Town = { county: 'Wheeler County', state: 'OR', zip: '97830', country: 'US', lat: 44.73, lng: -120.03 };

/**
 * The order here sets the index of each street: Portland's four take 0 to 3, so Salem's Maple
 * Street is 4.
 */
const namesByTown: [Town, string[]][] = [
  [portland, ['Maple Street', 'Hawthorn Lane', 'Riverside Drive', 'Northwest Twenty-Third Avenue at the Old Waterworks']],
  [salem, ['Maple Street', 'Orchard Road', 'Court Street']],
  [denver, ['Maple Avenue', 'Larkspur Way', 'Union Street']],
  [toronto, ['Maple Crescent', 'Harbour Street', 'King Street West']],
  [countryside, ['Old Mill Road']],
];

export const streets: Street[] = namesByTown.flatMap(([town, names]) => names.map((name) => ({ name, ...town })));

/** Where the device seems to be by its network. */
export const networkLocation = { lat: portland.lat, lng: portland.lng };

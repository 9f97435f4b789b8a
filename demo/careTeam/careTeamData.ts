/*
 * Holds the types of provider and builds the care team with which each sample account begins. The
 * teams are written down by name and looked up among the institutions, so the details of a
 * provider stay in one place. The member function joins provider, type and location, for these
 * samples as well as for entries that people add themselves.
 */
import type { Account } from '../auth/accounts';
import { institutions, type Institution } from '../records/institutionsData';

interface ProviderType {
  id: number;
  type: string;
  displayName: string;
  pluralName: string;
}

/**
 * An institution as it appears in a team: without its coordinates, but with the type in which it
 * serves this person.
 */
export interface Member extends Omit<Institution, 'lat' | 'lng'> {
  providerTypeId: number;
  practiceLocationId?: number;
}

/**
 * The ids run from 1 without a gap, and sampleCareTeam counts on that when it deals them out in
 * turn. Practice, team entries and requests refer to a type by this id.
 */
export const providerTypes: readonly ProviderType[] = [
  { id: 1, type: 'medicalOncologist', displayName: 'Medical oncologist', pluralName: 'Medical oncologists' },
  { id: 2, type: 'radiationOncologist', displayName: 'Radiation oncologist', pluralName: 'Radiation oncologists' },
  { id: 3, type: 'surgicalOncologist', displayName: 'Surgical oncologist', pluralName: 'Surgical oncologists' },
  { id: 4, type: 'primaryCare', displayName: 'Primary care provider', pluralName: 'Primary care providers' },
  { id: 5, type: 'nurse', displayName: 'Nurse or nurse navigator', pluralName: 'Nurses and nurse navigators' },
  { id: 6, type: 'other', displayName: 'Other care team member', pluralName: 'Other care team members' },
];

/** Who is what to whom: the start of a name, the type, and a place other than the main one. */
const sampleTeams: Record<string, [name: string, providerTypeId: number, practiceLocationId?: number][]> = {
  'patient@example.com': [
    ['Marianne Okoye', 1],
    ['Daniel Whitcombe', 3, 502],
    ['Elena Sorensen', 5],
    ['Elena Sorensen', 6],
    ['Priya Raman', 2],
  ],
  'caregiver@example.com': [['Marcus Feld', 1]],
  'staff@example.com': [
    ['Hannah Lindqvist', 1],
    ['Ruth Castellanos', 5],
  ],
  'rare@example.com': [
    ['Samuel Adeyemi', 1],
    ['Samuel Adeyemi', 1, 506],
    ['Grace Whitfield', 3],
  ],
  'breast.survivor@example.com': [['Priya Raman', 1]],
};

/**
 * Only individuals can be in a sample team. The order is that of the institutions and decides who
 * is found first by name.
 */
const everybody = institutions.filter(({ entityType }) => entityType === 'individual');

export function sampleCareTeam({ identity }: Account): Member[] {
  // This account gets every individual, for a long list. The types go round: index 0 gets type 1,
  // index 5 type 6, and index 6 type 1 again.
  if (identity.email === 'long@example.com') return everybody.map((one, index) => member(one, 1 + (index % providerTypes.length)));
  const team = sampleTeams[identity.email] ?? [];
  // The rest of the tuple is passed on as it stands: ['Daniel Whitcombe', 3, 502] becomes type 3
  // at location 502. A name that nobody has yields an empty array, which flatMap drops, so the
  // team is just shorter.
  return team.flatMap(([name, ...place]) => {
    const provider = everybody.find((one) => one.name.startsWith(name));
    return provider ? [member(provider, ...place)] : [];
  });
}

/** The place is there only when one was named. */
export function member({ lat: _lat, lng: _lng, ...one }: Institution, providerTypeId: number, practiceLocationId?: number): Member {
  // Spreading false adds nothing, so the key itself is absent. The test is against undefined, so a
  // location with the number 0 would be kept.
  return { ...one, providerTypeId, ...(practiceLocationId !== undefined && { practiceLocationId }) };
}

import type { CareTeamMember, ProviderType } from './careTeamService';
import { getDoctorInitials, getInitials } from './getInitials';
import { mergeCareTeamData } from './mergeCareTeamData';

const types: ProviderType[] = [
  { id: 1, type: 'nurse', displayName: 'Nurse', pluralName: 'Nurses' },
  { id: 2, type: 'other', displayName: 'Other', pluralName: 'Others' },
];
const member = (id: number, number: number | string, providerTypeId: number): CareTeamMember => ({
  id,
  number,
  providerTypeId,
  entityType: 'individual',
});

test('each provider stands there once, with all that they are; those without a number come last', () => {
  const team = [member(1, '', 1), member(2, 20, 2), member(3, 30, 9), member(4, 20, 1), member(2, 20, 2), member(5, '', 1)];
  expect(mergeCareTeamData(team, types).map((one) => [one.id, one.providerTypeDisplayNames])).toEqual([
    [2, ['Care team member', 'Nurse']],
    [3, []],
    [1, []],
    [5, []],
  ]);
});

test.each([
  ['alpha beta', 'AB'],
  ['alpha beta gamma', 'AG'],
  ['alpha', 'A'],
  ['', ''],
  ['alpha ', 'A'],
])('initials of "%s"', (name, initials) => expect(getInitials(name)).toBe(initials));

test.each([
  ['Dr. Alpha B. Gamma, MD', 'AG'],
  ['Drew Gamma, M.D.', 'DG'],
  ['Tara Nakamura, PA-C', 'TN'],
  ['MD', ''],
])('initials of the doctor "%s"', (name, initials) => expect(getDoctorInitials(name)).toBe(initials));

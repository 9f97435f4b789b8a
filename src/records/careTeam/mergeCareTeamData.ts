import type { CareTeamMember, ProviderType } from './careTeamService';

export interface MergedCareTeamMember extends CareTeamMember {
  /** What the provider is to the person, such as "Oncologist". */
  providerTypeDisplayNames: string[];
}

const GENERIC_TYPE = 'other';
const GENERIC_NAME = 'Care team member';

/** Each provider once, with all that they are to the person. Those without a number can't be told apart and come last. */
export function mergeCareTeamData(careTeam: CareTeamMember[], providerTypes: ProviderType[]): MergedCareTeamMember[] {
  const byNumber = new Map<CareTeamMember['number'], MergedCareTeamMember>();
  const unnumbered: MergedCareTeamMember[] = [];

  for (const member of careTeam) {
    if (!member.number) {
      unnumbered.push({ ...member, providerTypeDisplayNames: [] });
      continue;
    }
    const name = nameToShow(providerTypes.find(({ id }) => id === member.providerTypeId));
    const merged = byNumber.get(member.number) ?? { ...member, providerTypeDisplayNames: [] };
    if (name && !merged.providerTypeDisplayNames.includes(name)) merged.providerTypeDisplayNames.push(name);
    byNumber.set(member.number, merged);
  }
  return [...byNumber.values(), ...unnumbered];
}

function nameToShow({ type, displayName }: Partial<ProviderType> = {}): string | undefined {
  return displayName && type === GENERIC_TYPE ? GENERIC_NAME : displayName;
}

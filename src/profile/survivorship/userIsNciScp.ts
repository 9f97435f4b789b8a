import type { UserProfileData } from '#/user/userProfile';

type MaybeProfile = Partial<UserProfileData> | null | undefined;

export function userIsNciScpBreastCohort(profile: MaybeProfile): boolean {
  return profile?.cohorts?.includes('nci_scp_breast') ?? false;
}

export function userIsNciScpProstateCohort(profile: MaybeProfile): boolean {
  return profile?.cohorts?.includes('nci_scp_prostate') ?? false;
}

/** Whether a survivorship care plan takes the place of the treatment plan. */
export function userIsNciScp(profile: MaybeProfile): boolean {
  return userIsNciScpBreastCohort(profile) || userIsNciScpProstateCohort(profile);
}

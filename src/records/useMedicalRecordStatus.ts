import { UserStorage } from '#/base/storage/userStorage';
import { useUserStorageBoolean } from '#/base/storage/useUserStorage';
import type { UserProfileData } from '#/user/userProfile';
import { useUserProfile, useUserProfileQuery } from '#/user/useUserProfile';

import { useMedicalRecordSummary } from './medicalRecords';

/** How far somebody's medical records have come: read by our clinical team, asked for, or neither. */
export type MedicalRecordStatus = 'processed' | 'authorized' | 'unauthorized';

const HAS_FINISHED = 'hasOptimisticallyFinishedMedicalRecordFlow';

export function useMedicalRecordStatus(): MedicalRecordStatus {
  const profile = useUserProfile();
  const { hasAuthorizedMedicalRecords, hasProcessedMedicalRecords } = milestonesOf(profile);
  const hasFinishedHere = useUserStorageBoolean(HAS_FINISHED);
  if (hasProcessedMedicalRecords || profile.medical_records_analyzed_date) return 'processed';
  return hasFinishedHere || hasAuthorizedMedicalRecords || profile.finished_medical_flow ? 'authorized' : 'unauthorized';
}

/** Lets the person see their request as made before the server's profile says so. */
export function optimisticallyFinishMedicalRecordFlow() {
  return UserStorage.setUserBoolean(HAS_FINISHED, true);
}

/** Without a profile there are no records, whatever the cache holds. */
export function useMedicalRecordState() {
  const { data: profile, isPending: isProfilePending } = useUserProfileQuery();
  const { data: summary, isPending: isSummaryPending } = useMedicalRecordSummary();
  return {
    isLoading: isProfilePending || isSummaryPending,
    ...milestonesOf(profile ?? {}),
    medicalRecordSummary: (profile && summary) || null,
  };
}

/** What the profile alone can tell, without the summary, which is asked for every minute wherever it is watched. */
function milestonesOf({ finishedMedicalFlow, medicalRecordsAnalyzedDate }: Partial<UserProfileData>) {
  return {
    hasAuthorizedMedicalRecords: Boolean(finishedMedicalFlow),
    hasProcessedMedicalRecords: Boolean(medicalRecordsAnalyzedDate),
  };
}

import { apiClient } from '#/base/api/apiClient';

/** Stores three biomarkers of the user's cancer. Those that are absent stay as they are. */
export async function setPatientProperty(
  hormoneStatus?: unknown,
  her2Status?: unknown,
  pik3caStatus?: unknown,
): Promise<void> {
  await apiClient.put('/users/set-patient-properties', { hormoneStatus, her2Status, pik3caStatus });
}

import { apiClient } from '#/base/api/apiClient';
import { pathOf } from '#/base/api/url';
import { useQuery } from '#/base/queries/useQuery';
import { MEDICATION_STATUS_DISABLED, MEDICATION_STATUS_ENABLED } from '#/user/useUserProfile';

import { LIST_OPTIONS, recordIn } from './changes';
import { readUserMedication, stored } from './medicationReaders';
import { catalogueIdOf, withScheduling, type Stored, type UserMedication, type UserMedicationWithScheduling } from './userMedication';
import { UserRecords, type RecordChange } from './userRecords';

const PATH = 'user-medications';
const read = stored(readUserMedication);

/** What the user takes and has taken. */
class UserMedicationsService {
  private readonly records = new UserRecords<UserMedication>({
    queryKey: ['userMedications'],
    path: PATH,
    noun: 'medication',
    read,
    nameOf: ({ name }) => name,
  });

  fetchUserMedications = () => this.records.fetch('Sorry, there was an error fetching the medication');

  /** For `useSendOnce`, as the next one. */
  readonly newMedications = this.records.entries<UserMedication>({
    send: (record) => post(pathOf(PATH), record),
    isSame: isSameMedication,
    change: ({ id }, record) => this.records.put(id, pathOf(PATH, id), { ...record, id }),
  });

  readonly newMedicationsWithScheduling = this.records.entries<UserMedicationWithScheduling>({
    send: (body) => post(pathOf(PATH, 'withScheduling'), body),
    isSame: (one, { userMedication }) => isSameMedication(one, userMedication),
    change: ({ id }, { userMedication, scheduling }) =>
      this.records.put(id, pathOf(PATH, 'withScheduling', id), { userMedication: { ...userMedication, id }, scheduling }),
  });

  /** With what sends the record once. */
  addUserMedication = (sendOnce: () => Promise<Stored<UserMedication>>) => this.records.add(sendOnce);

  showUserMedication = (record: Stored<UserMedication>) => this.records.show(record);

  saveUserMedication = (record: Stored<UserMedication>, change: RecordChange<UserMedication>) => this.records.save(record, change);

  saveUserMedicationWithScheduling = (record: Stored<UserMedication>, change: RecordChange<UserMedication>) =>
    this.records.save(record, change, pathOf(PATH, 'withScheduling', record.id), withScheduling);

  /** For the journey, which has a place of its own to send it to. */
  withChange = async (record: Stored<UserMedication>, change: RecordChange<UserMedication>) =>
    withScheduling(await this.records.withChange(record, change));

  archiveUserMedication = (id: number, explanation: string) => this.records.archive(id, explanation);

  unarchiveUserMedication = (id: number) => this.records.unarchive(id);

  deleteUserMedication = (id: number) => this.records.delete(id);
}

async function post(path: string, body: unknown): Promise<Stored<UserMedication>> {
  return recordIn(read, (await apiClient.post(path, body)).data);
}

export const userMedicationsService = new UserMedicationsService();

/** Whether one is the stored form of the other. */
function isSameMedication(one: UserMedication, other: UserMedication): boolean {
  const fields = ['status', 'dosage', 'foodInfo', 'notes', 'startDate', 'endDate'] as const;
  return catalogueIdOf(one) === catalogueIdOf(other) && fields.every((field) => (one[field] ?? null) === (other[field] ?? null));
}

const NONE: Stored<UserMedication>[] = [];

export function useUserMedicationsQuery() {
  return useQuery(['userMedications'], userMedicationsService.fetchUserMedications, LIST_OPTIONS);
}

export function useUserMedications() {
  const { data: userMedications = NONE, isPending: isLoading } = useUserMedicationsQuery();
  return { userMedications, isLoading };
}

export function useArchivedUserMedications() {
  return useUserMedications().userMedications.filter(({ status }) => status === MEDICATION_STATUS_DISABLED);
}

/** The record with the id, if there is one; without an id, the other. */
export function useUserMedicationById(id: number | undefined, fallback?: UserMedication) {
  const { userMedications, isLoading } = useUserMedications();
  const userMedication = id === undefined ? fallback : userMedications.find((one) => one.id === id);
  return { userMedication, isLoading };
}

/** By the id of the catalogue: what is taken now comes before what belongs to the past. */
export function useUserMedicationByMedicationId(medicationId: number | undefined, fallback?: UserMedication) {
  const { userMedications } = useUserMedications();
  if (medicationId === undefined) return fallback;
  return currentFirst(userMedications.filter((one) => catalogueIdOf(one) === medicationId));
}

/** Those of the catalogue that the user takes now. */
export function useUserMedicationIds(): Set<number> {
  const current = useUserMedications().userMedications.filter(isCurrent);
  return new Set(current.map(catalogueIdOf).filter((id) => id !== undefined));
}

export const isCurrent = ({ status }: { status?: string }) => status === MEDICATION_STATUS_ENABLED;

export function currentFirst<Item extends { status?: string }>(records: Item[]): Item | undefined {
  return records.find(isCurrent) ?? records[0];
}

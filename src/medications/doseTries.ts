import type { Sender } from '#/base/api/useSendOnce';

import type { MedicationDose } from './userMedication';

/* Apart from what sends doses, so that a sign-out can forget them without loading it. */

export interface NewDose {
  userMedicationId: number;
  status: MedicationDose['status'];
  time: Date;
  /** Of a skipped one. */
  reason?: string;
  user_treatment_id?: number;
}

export interface Try {
  dose: NewDose;
  sender: Sender<NewDose, MedicationDose>;
  /** While it runs. */
  outcome?: Promise<MedicationDose | null>;
}

/** All since somebody signed in: others can be logged side by side with one, or before it is tried again. */
export const tries: Try[] = [];

/** For a logout. */
export function forgetDoseTries(): void {
  tries.length = 0;
}

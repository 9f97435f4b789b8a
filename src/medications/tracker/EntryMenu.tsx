import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { logAnalyticsEvent, logEvent } from '#/analytics/events';
import { logSafeMedicationDose, logSafeTreatmentDose } from '#/analytics/safeData';
import { BottomSheet } from '#/design/BottomSheet';

import { userDosesService } from '../userDosesService';
import { doseTime, type LogEntry } from './doseDays';

interface Props {
  entry: LogEntry;
  /** Gets what settles once the server has answered. */
  onDelete: (deletion: Promise<void>) => void;
  /** The menu has left the screen. */
  onHidden: () => void;
}

/** What can be done with an entry of the log. */
export function EntryMenu({ entry, onDelete, onHidden }: Props) {
  const { navigate } = useNavigation();
  const [isVisible, setIsVisible] = useState(true);

  const change =
    entry.status === 'taken'
      ? { label: 'Skip', icon: 'close-circle-outline', route: 'SkipMedication' as const }
      : { label: 'Take', icon: 'check-circle', route: 'TakeMedication' as const };

  return (
    <BottomSheet
      visible={isVisible}
      setVisibility={setIsVisible}
      hideCallback={onHidden}
      menuItems={[
        {
          identifier: change.label,
          label: change.label,
          icon: change.icon,
          testID: `DoseOptions${change.label}`,
          callback: () => {
            logDoseClick(entry, change.label);
            navigate(change.route, { dose: entry });
          },
        },
        {
          identifier: 'Delete',
          label: 'Delete',
          icon: 'delete-outline',
          testID: 'DoseOptionsDelete',
          callback: () => {
            logDoseClick(entry, 'Delete');
            onDelete(deleteEntry(entry));
          },
        },
      ]}
    />
  );
}

export function logDoseClick(entry: LogEntry, button_name: string): void {
  const isGroup = entry.kind === 'treatmentDose';
  logAnalyticsEvent('MedicationTracker-Dose-Click', {
    button_name,
    medication_name: isGroup ? entry.doses.map(({ name }) => name) : entry.name,
    selected_date: doseTime(entry),
    ...(isGroup && { treatment_name: entry.name }),
  });
}

async function deleteEntry(entry: LogEntry): Promise<void> {
  if (entry.kind === 'medicationDose') {
    logEvent('user-deleteMedicationDose', { medicationDose: logSafeMedicationDose(entry) });
    await userDosesService.deleteDose(entry.id);
  } else {
    logEvent('user-deleteRegimenDose', { treatmentDose: logSafeTreatmentDose(entry) });
    await Promise.all(entry.doses.map(({ id }) => userDosesService.deleteDose(id)));
  }
}

/*
 * Offers the options of a stored medication or regimen and carries them out. The header button and
 * the menu hold no open state themselves: the parent keeps it and gives both the setter. Archiving
 * leads to a page of its own, while unarchiving and deleting call the matching service here and
 * then leave the summary.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent, logEvent, type EventData } from '#/analytics/events';
import { logSafeUserMedication, logSafeUserTreatment } from '#/analytics/safeData';

import type { MedicationFlowSource } from '../flow/medicationFlowContext';
import type { Stored, UserMedication, UserTreatment } from '../userMedication';
import { userMedicationsService } from '../userMedicationsService';
import { userTreatmentsService } from '../userTreatmentsService';
import { MoveOrDeleteMenu } from './MoveOrDeleteMenu';
import { OptionsButton } from './OptionsButton';

interface ButtonProps {
  clickEventName: string;
  clickEventData?: EventData;
  setShowOptionsMenu: (isOpen: boolean) => void;
  disabled?: boolean;
}

/** Stands in the header of a summary. */
export function MedicationOptionsMenuButton({ clickEventName, clickEventData, setShowOptionsMenu, disabled }: ButtonProps) {
  function open() {
    logAnalyticsEvent(clickEventName, { ...clickEventData, button_name: 'medication-options-menu' });
    setShowOptionsMenu(true);
  }

  return <OptionsButton disabled={disabled} onPress={open} />;
}

interface Props {
  showOptionsMenu: boolean;
  setShowOptionsMenu: (isOpen: boolean) => void;
  /** One of the two. */
  userMedication?: Stored<UserMedication>;
  userTreatment?: Stored<UserTreatment>;
  /**
   * Told true before a change and false after it, also when the change has failed.
   */
  setIsLoading?: (isLoading: boolean) => void;
  source: MedicationFlowSource;
}

export function MedicationOptionsMenu({ userMedication, userTreatment, setIsLoading, source, ...menu }: Props) {
  const { goBack, navigate, isFocused } = useNavigation();
  // A ref changes at once, without waiting for a render, so a second tap is turned away even
  // before the page shows that it is loading.
  const isChanging = useRef(false);
  // If both were given, the medication would win; the service calls below check in the same order.
  const record = userMedication ?? userTreatment;
  // Has to stay below the hooks, since React needs the same hooks to run on every render.
  if (!record) return null;

  const safeRecords = {
    userMedication: logSafeUserMedication(userMedication),
    userTreatment: logSafeUserTreatment(userTreatment),
  };
  const logClick = (button_name: string) =>
    logAnalyticsEvent('MedicationTracker-Summary-Click', {
      button_name,
      medication_name: userMedication?.name,
      treatment_name: userTreatment?.title,
    });

  /** The services tell of a failure themselves. */
  async function changeAndLeave(change: () => Promise<unknown>) {
    // While one change runs, another unarchive or delete is dropped, not queued.
    if (isChanging.current) return;
    isChanging.current = true;
    setIsLoading?.(true);
    // The catch lets the lines below run after a failure too; without it the page would stay
    // loading and the lock would stay shut. The changes are async functions, so an error thrown
    // while logging ends up here as well.
    await change().catch(trackError);
    // The user may have moved on during the wait, and going back would then act on the wrong page.
    // A failed change leaves the page just as a successful one does.
    if (isFocused()) goBack();
    setIsLoading?.(false);
    isChanging.current = false;
  }

  // Stores nothing itself, so it needs neither the lock nor the loading state.
  function archive() {
    logClick('archive');
    navigate('ArchiveMedication', { userMedication, userTreatment, source });
  }

  const unarchive = () =>
    changeAndLeave(async () => {
      logEvent('user-unarchiveMedication', safeRecords);
      logClick('unarchive');
      if (userMedication) await userMedicationsService.unarchiveUserMedication(userMedication.id);
      else if (userTreatment) await userTreatmentsService.unarchiveUserTreatment(userTreatment.id);
    });

  // Runs only once the question is confirmed. The press on the menu entry is logged as 'delete',
  // this as 'confirm-delete', so the events tell a cancelled deletion from a real one.
  const remove = () =>
    changeAndLeave(async () => {
      logEvent('user-deleteMedication', safeRecords);
      logClick('confirm-delete');
      if (userMedication) await userMedicationsService.deleteUserMedication(userMedication.id);
      else if (userTreatment) await userTreatmentsService.deleteUserTreatment(userTreatment.id);
    });

  return (
    <MoveOrDeleteMenu
      isOpen={menu.showOptionsMenu}
      setIsOpen={menu.setShowOptionsMenu}
      record={record}
      onArchive={archive}
      onUnarchive={() => void unarchive()}
      onPressDelete={() => logClick('delete')}
      onDelete={() => void remove()}
    />
  );
}

import { useNavigation } from '@react-navigation/native';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { logSafeUserMedication, logSafeUserTreatment } from '#/analytics/safeData';
import { refetchQueries } from '#/base/queries/queryClient';
import { usePageSave } from '#/design/page/usePageSave';

import { refreshAfterMedicationChange } from '../refetchMedications';
import { MoveOrDeleteMenu } from '../summary/MoveOrDeleteMenu';
import { isUserMedication, isUserTreatment, type UserMedication, type UserTreatment } from '../userMedication';
import { userMedicationsService } from '../userMedicationsService';
import { userTreatmentsService } from '../userTreatmentsService';

interface Props {
  isOpen: boolean;
  setIsOpen: (isOpen: boolean) => void;
  /** One of the two. */
  userMedication?: UserMedication;
  userTreatment?: UserTreatment;
}

export function DetailMenu({ isOpen, setIsOpen, userMedication, userTreatment }: Props) {
  const { goBack, navigate } = useNavigation();
  const { saveAndGoOn } = usePageSave(trackError);
  const record = userMedication ?? userTreatment;
  if (!record) return null;

  const eventData = {
    isRegimen: userTreatment !== undefined,
    userMedication: logSafeUserMedication(userMedication),
    userTreatment: logSafeUserTreatment(userTreatment),
  };

  /** The lists show the change before the server has agreed. */
  function unarchive() {
    logEvent('user-unarchiveMedication', eventData);
    if (isUserMedication(userMedication)) void userMedicationsService.unarchiveUserMedication(userMedication.id);
    else if (isUserTreatment(userTreatment)) void userTreatmentsService.unarchiveUserTreatment(userTreatment.id);
    refetchQueries(['appActions']).catch(trackError);
    refetchQueries(['trackersAndReminders']).catch(trackError);
    goBack();
  }

  async function remove() {
    logEvent('user-deleteMedication', eventData);
    if (isUserMedication(userMedication)) await userMedicationsService.deleteUserMedication(userMedication.id);
    else if (isUserTreatment(userTreatment)) await userTreatmentsService.deleteUserTreatment(userTreatment.id);
    await refreshAfterMedicationChange();
  }

  return (
    <MoveOrDeleteMenu
      isOpen={isOpen}
      setIsOpen={setIsOpen}
      record={record}
      onArchive={() => navigate('ArchiveMedication', { userMedication, userTreatment })}
      onUnarchive={unarchive}
      onDelete={() => void saveAndGoOn(remove, goBack)}
    />
  );
}

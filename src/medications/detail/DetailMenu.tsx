import { useNavigation } from '@react-navigation/native';

import { logEvent } from '#/analytics/events';
import { logSafeUserMedication, logSafeUserTreatment } from '#/analytics/safeData';
import { usePageSave } from '#/design/page/usePageSave';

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
  const { saveAndGoOn } = usePageSave();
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
    goBack();
  }

  async function remove() {
    logEvent('user-deleteMedication', eventData);
    if (isUserMedication(userMedication)) await userMedicationsService.deleteUserMedication(userMedication.id);
    else if (isUserTreatment(userTreatment)) await userTreatmentsService.deleteUserTreatment(userTreatment.id);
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

/*
 * Asks when the metastatic diagnosis was made; the disease and the stored date come from the user
 * profile, during onboarding as well as later. DiagnosisDateQuestion draws the page, save hands
 * the chosen date to the mutation, and goOn opens InterestedInFeatures during onboarding or else
 * resets to home.
 */
import { useNavigation } from '@react-navigation/native';

import { removeUtcIndicatorFromDate } from '#/base/dates';
import { ProgressBar } from '#/design/ProgressBar';
import { navigationService } from '#/navigation/navigationService';
import { useAppRoute } from '#/navigation/useAppRoute';
import { useUserProfile } from '#/user/useUserProfile';

import { DiagnosisDateQuestion, type DiagnosisDateParams } from './DiagnosisDateQuestion';
import { useSetDiagnosisDate } from './setDiagnosisDate';
import { useDiseaseInTitle } from './useDiseaseInTitle';

/** When the cancer was found to have spread. */
export function MetastaticDiagnosisDate() {
  const { params } = useAppRoute<DiagnosisDateParams>();
  const { disease: slug, metastaticDiagnosisDate: storedDate } = useUserProfile();
  const { disease, nameInTitle } = useDiseaseInTitle(slug);
  const { mutateAsync } = useSetDiagnosisDate();
  const { goBack } = useNavigation();
  // Either flag is enough to take the back action away, as onBack is then undefined.
  const isBackBlocked = params.forceUserForward || params.isOnboarding;
  // When no disease is found, the optional access gives undefined and the general wording is used.
  const earlierStage = disease?.slug === 'breast_cancer' ? 'non-metastatic or DCIS' : 'non-metastatic';

  // An empty nameInTitle drops the whole "with metastatic (Stage IV)" part, so only the hint and
  // the picker label still tell which date is meant.
  return (
    <DiagnosisDateQuestion
      name="MetastaticDiagnosisDate"
      journeyStepKey="metastaticDiagnosisDate"
      title={`When were you diagnosed${nameInTitle && ` with metastatic (Stage IV) ${nameInTitle}`}?`}
      hint={`If previously diagnosed with a ${earlierStage} stage, specify the date of progression.`}
      pickerLabel="Date of metastatic diagnosis"
      pickerTestID="MetastaticDiagnosisDate"
      storedDate={removeUtcIndicatorFromDate(storedDate)}
      progressBar={<ProgressBar type="determinate" progress={0.75} />}
      onBack={isBackBlocked ? undefined : goBack}
      save={(metastaticDiagnosisDate) => mutateAsync({ metastaticDiagnosisDate })}
      goOn={() =>
        params.isOnboarding
          ? navigationService.navigateWithAction({ routeName: 'InterestedInFeatures', params: { isOnboarding: true } })
          : navigationService.resetToHome()
      }
    />
  );
}

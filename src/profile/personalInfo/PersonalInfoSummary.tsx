import { Formik } from 'formik';
import { useEffect } from 'react';

import { trackError } from '#/analytics/errors';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { PageLoadErrorState } from '#/design/feedback/DefaultError';
import { FullScreenLoadingIndicator } from '#/design/feedback/LoadingPage';
import { personalInfoSchema } from '#/design/forms/validationSchemas';
import { StandardPage } from '#/design/page/StandardPage';
import { navigationService } from '#/navigation/navigationService';
import { useUserProfileQuery } from '#/user/useUserProfile';

import { PersonalInfoForm } from './PersonalInfoForm';
import { usePersonalInfo } from './personalInfo';
import { formValuesOf } from './profileForm';

/** What people tell about themselves. Each field is saved when it is left. */
export function PersonalInfoSummary() {
  const { data: sections, error, isPending } = usePersonalInfo();
  const { data: profile, error: profileError, isPending: isProfilePending } = useUserProfileQuery();
  useAnalyticsViewEvent('View', { feature_name: 'PersonalInfo', component_name: 'Summary' });

  // Fields that were empty only because the profile is late would be saved as they are.
  if (sections && profile) {
    return (
      <Formik initialValues={formValuesOf(profile)} validationSchema={personalInfoSchema} onSubmit={() => {}}>
        <PersonalInfoForm sections={sections} />
      </Formik>
    );
  }
  if (isPending || isProfilePending) {
    return (
      <StandardPage testID="PersonalInfoSummary" standardBackBehavior disableScroll>
        <FullScreenLoadingIndicator />
      </StandardPage>
    );
  }
  return <ErrorPage error={error ?? profileError} />;
}

function ErrorPage({ error }: { error: unknown }) {
  useEffect(() => {
    trackError('Error loading personal info summary', { personalInfoError: error });
  }, [error]);
  return (
    <StandardPage testID="PersonalInfoSummary" standardBackBehavior disableScroll>
      <PageLoadErrorState
        testID="PersonalInfoSummaryPageErrorState"
        errorMessage="An error has occurred while loading this page"
        callToAction="Go back to Profile"
        retry={() => void navigationService.navigateWithAction('Profile')}
      />
    </StandardPage>
  );
}

import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';

import { DefaultError } from '#/design/feedback/DefaultError';
import { StandardPage } from '#/design/page/StandardPage';
import { useToast } from '#/design/toast/toastContext';
import type { ToastRequest } from '#/design/toast/toastService';
import { Heading } from '#/design/typography';
import { useAppRoute } from '#/navigation/useAppRoute';

import { TimelineUpdateCancelButton } from '../timeline/timelineUpdate';
import { useClinicalDetailsTimelineEdit } from './clinicalDetails';
import { EditClinicalDetailsItem } from './EditClinicalDetailsItem';

interface Params {
  /** Tells how an update has ended. */
  toast: string | ToastRequest;
  /** Makes the same toast a new one. */
  toastTimestamp: number;
}

/** What the timeline is built from. Every update of it begins and ends here. */
export function TimelineEditClinicalDetails() {
  const { toast, toastTimestamp } = useAppRoute<Params>().params;
  const { displayToast } = useToast();
  const { data: items, isError, refetch } = useClinicalDetailsTimelineEdit();
  const showToast = useEffectEvent(() => {
    if (toast) displayToast(toast);
  });
  useEffect(() => showToast(), [toast, toastTimestamp]);

  return (
    <StandardPage
      isModalPresentation
      disableTopPadding
      navBarChildren={<TimelineUpdateCancelButton />}
      testID="TimelineEditClinicalDetails"
    >
      <Heading size="medium" emphasis="high" role="heading" style={styles.heading}>
        Clinical details
      </Heading>
      {items?.map((item, index) => (
        <EditClinicalDetailsItem key={`${item.patientPropertyKey}-${index}`} {...item} />
      ))}
      {isError && !items ? <DefaultError retry={refetch} /> : null}
    </StandardPage>
  );
}

const styles = StyleSheet.create({ heading: { marginTop: 8, marginBottom: 24 } });

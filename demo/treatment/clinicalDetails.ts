import { navigate } from '../actions';
import type { Api } from '../api';
import { diseases } from './diseasesData';
import { currentDiagnosis, stageOf } from './timeline';

/** What the timeline is built from, each with the way to change it. */
export function clinicalDetailsRoutes(api: Api): void {
  api.get('/clinical-details/timeline-edit', ({ account, profile }) => {
    const date = currentDiagnosis(account)?.date;
    return [
      {
        patientPropertyKey: 'disease',
        summaryTitle: 'Cancer type',
        briefSummary: diseases('').find(({ slug }) => slug === profile.disease)?.name ?? 'Not known yet',
        action: navigate('CancerSelectionModal', { isTimelineUpdate: true }),
      },
      {
        patientPropertyKey: 'stage',
        summaryTitle: 'Stage',
        briefSummary: stageOf(account) ?? 'Not known yet',
        action: navigate('QuestionnaireLoaderModal', { questionnaireName: 'stage', isTimelineUpdate: true }),
      },
      {
        patientPropertyKey: 'date',
        summaryTitle: 'Date of diagnosis',
        briefSummary: date
          ? new Date(date).toLocaleDateString('en-US', { dateStyle: 'long', timeZone: 'UTC' })
          : 'Not known yet',
      },
    ];
  });
}

import { navigate } from '../actions';

const links = [
  ['draw', 'Sign a form', { type: 'signatureRequest', payload: { formName: 'blankForm' } }],
  ['file-sign', 'Sign a form that a link opens', navigate('SignForm', { formName: 'blankForm' })],
  ['text-box-outline', 'The summary of medical records', navigate('MedicalRecordSummary')],
  ['check-all', 'Medical records that have been read', navigate('MedicalRecordsAnalyzed')],
  ['email-outline', 'How to send us your records', navigate('MedicalRecordHelpRequestSent')],
] as const;

/** Opens pages that have no button in the app: messages and cards of the server lead there. */
export const recordCards = links.map(([icon, title, action]) => ({
  type: 'navigationListCompactCard',
  key: title,
  icon,
  title,
  action,
}));

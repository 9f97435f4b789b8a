/** Answers that the journey asks for again after a while, each moved just beyond that time. */
export const OUTDATED_EVENTS = [
  {
    eventName: 'updated-patient-status',
    days: 91,
    buttonText: 'Reset updated patient status to over 90 days ago',
    description:
      "Reset the last updated patient status date to over 90 days ago. This should trigger the patient status question in the clinical details flow unless you're in-remission.",
  },
  {
    eventName: 'updated-patient-status',
    days: 22,
    buttonText: 'Reset updated patient status to over 3 weeks ago',
    description:
      "Reset the last updated patient status date to over 3 weeks ago. This should trigger the biopsy question in the clinical details flow if you're waiting for diagnosis and have not answered the biopsy question before.",
  },
  {
    eventName: 'updated-biopsy-results-received',
    days: 8,
    buttonText: 'Reset updated biopsy results to over 1 week ago',
    description:
      "Reset the last updated biopsy results received date to over 1 week ago. This should trigger the biopsy question in the clinical details flow if you're waiting for diagnosis and have answered the biopsy question before.",
  },
  {
    eventName: 'updated-tested-for-ki67',
    days: 29,
    buttonText: 'Reset updated tested for Ki-67 to over 4 weeks ago',
    description:
      "Reset the last updated tested for Ki-67 date to over 4 weeks ago. This should trigger the Ki-67 question in the clinical details flow if you're not waiting for diagnosis and have not answered yes to the tested for Ki-67 question before.",
  },
  {
    eventName: 'updated-ki67-result',
    days: 29,
    buttonText: 'Reset updated Ki-67 result to over 4 weeks ago',
    description:
      "Reset the last updated Ki-67 result date to over 4 weeks ago. This should trigger the Ki-67 result question in the clinical details flow if you're not waiting for diagnosis and have not answered with a value to the Ki-67 result question before.",
  },
  {
    eventName: 'updated-surgery-scheduled',
    days: 15,
    buttonText: 'Reset updated surgery scheduled to over 2 weeks ago',
    description:
      'Reset the last updated surgery scheduled date to over 2 weeks ago. This should re-trigger the surgery scheduled question in the clinical details flow if you answered "No" to surgery scheduled before.',
  },
] as const;

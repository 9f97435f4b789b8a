import { useState } from 'react';

import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

export interface InFlightQuestionnaire {
  questionnaireName: string;
  part?: string | number;
  rowId?: string;
  /** Where the server leads people after it. */
  appAction?: DataDrivenAction;
  /** False until what hangs on the answers has been refreshed. */
  completed: boolean;
}

interface Submission extends Omit<InFlightQuestionnaire, 'completed' | 'rowId'> {
  rowId?: unknown;
}

/** Surveys of the partner institution have names that begin so. They end on their results. */
export const isPartnerSurvey = (questionnaireName: string) => questionnaireName.startsWith('JH');

/** Keeps the questionnaire that was submitted last, for as long as the app runs. */
export class InFlightQuestionnaireService {
  private record: InFlightQuestionnaire | undefined;

  inFlightQuestionnaire(): InFlightQuestionnaire | undefined {
    return this.record;
  }

  setInflightQuestionnaire({ rowId, ...submission }: Submission): void {
    this.record = {
      ...submission,
      rowId: rowId === undefined ? undefined : String(rowId),
      completed: isPartnerSurvey(submission.questionnaireName),
    };
  }

  completeInflightQuestionnaire(): void {
    if (this.record) this.record = { ...this.record, completed: true };
  }

  /** For a logout: the next person has not answered it. */
  clearInflightQuestionnaire(): void {
    this.record = undefined;
  }
}

export const inFlightQuestionnaireService = new InFlightQuestionnaireService();

/** The record as it was when the component was first drawn, or when the component itself last changed it. */
export function useInFlightQuestionnaire() {
  const [inFlightQuestionnaire, setState] = useState(() => inFlightQuestionnaireService.inFlightQuestionnaire());
  const readAgain = () => setState(inFlightQuestionnaireService.inFlightQuestionnaire());

  return {
    inFlightQuestionnaire,
    setInFlightQuestionnaire(submission: Submission) {
      inFlightQuestionnaireService.setInflightQuestionnaire(submission);
      readAgain();
    },
    completeInFlightQuestionnaire() {
      inFlightQuestionnaireService.completeInflightQuestionnaire();
      readAgain();
    },
  };
}

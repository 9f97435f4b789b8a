import { apiClient } from '#/base/api/apiClient';
import type { HttpResponse } from '#/base/api/http';
import { pathOf } from '#/base/api/url';
import type { Stored, UserMedication, UserMedicationWithScheduling, UserTreatment } from '#/medications/userMedication';
import type { AppRoute } from '#/navigation/useAppRoute';

import { readStateResponse, type LongitudinalJourneyStateResponse } from './types';

/** Storing a medication or a regimen along the journey moves the journey on. */
interface WithNewState {
  newState: LongitudinalJourneyStateResponse;
}
export interface StoredMedication extends WithNewState {
  userMedication: Stored<UserMedication>;
}
export interface StoredTreatment extends WithNewState {
  userTreatment: Stored<UserTreatment>;
}

/** The server's side of the journey. A failed request rejects. */
export class LongitudinalJourneyService {
  private entryPoint: AppRoute | undefined;

  async getState(summaryPageSectionKey?: string): Promise<LongitudinalJourneyStateResponse> {
    const { data } = await apiClient.get<unknown>('/longitudinal-journey/state', { params: { summaryPageSectionKey } });
    return readStateResponse(data);
  }

  /** What was left out is offered again. */
  restart(summaryPageSectionKey?: string): Promise<LongitudinalJourneyStateResponse> {
    return post('/longitudinal-journey/restart', { summaryPageSectionKey });
  }

  visitStep(stepKey?: string): Promise<LongitudinalJourneyStateResponse> {
    return post('/longitudinal-journey/visitStep', { stepKey });
  }

  visitSection(visit: { stepKey?: string; sectionKey?: string }): Promise<LongitudinalJourneyStateResponse> {
    return post('/longitudinal-journey/visitSection', visit);
  }

  saveAnswer(stepAnswer: { stepKey: string; answer?: unknown }): Promise<LongitudinalJourneyStateResponse> {
    return post('/longitudinal-journey/saveAnswer', stepAnswer, `answer to ${stepAnswer.stepKey}`);
  }

  addUserMedication(body: UserMedicationWithScheduling): Promise<StoredMedication> {
    return withStateRead(apiClient.post('longitudinal-journey/userMedication', body));
  }

  /** With what gives the medication when it is sent. */
  saveUserMedication(id: number, body: () => Promise<UserMedicationWithScheduling>): Promise<StoredMedication> {
    const record = pathOf('user-medications', id);
    return withStateRead(apiClient.put(pathOf('longitudinal-journey', 'userMedication', id), body, { record }));
  }

  addUserTreatment(body: UserTreatment): Promise<StoredTreatment> {
    return withStateRead(apiClient.post('longitudinal-journey/userTreatment', body));
  }

  saveUserTreatment(id: number, body: () => Promise<UserTreatment>): Promise<StoredTreatment> {
    const record = pathOf('user-treatments', id);
    return withStateRead(apiClient.put(pathOf('longitudinal-journey', 'userTreatment', id), body, { record }));
  }

  /** The page that shows it reads it. */
  async getPersonalInfo(): Promise<unknown> {
    return (await apiClient.get<unknown>('longitudinal-journey/personalInfo', { mayBeEmpty: true })).data;
  }

  /** The page that shows it reads it. */
  async getClinicalDetails(): Promise<unknown> {
    return (await apiClient.get<unknown>('/longitudinal-journey/clinicalDetails')).data;
  }

  // For staff, to try what months of waiting would bring.

  setMedicationsOutdated(daysAgo: number) {
    return apiClient.put('longitudinal-journey/setMedicationsOutdated', { daysAgo });
  }

  deleteUserMedications() {
    return apiClient.delete('longitudinal-journey/deleteUserMedications');
  }

  setActionableEventOutdated(eventName: string, days: number) {
    const event = encodeURIComponent(eventName);
    return apiClient.post(`/longitudinal-journey/setActionableEventOutdated/${event}/${days}`);
  }

  /** Where the user enters the journey, to be brought back there at its end. */
  setEntryPoint(route: AppRoute): void {
    this.entryPoint = route;
  }

  getEntryPoint(): AppRoute | undefined {
    return this.entryPoint;
  }

  /** For a logout: the next person was never there. */
  clearEntryPoint(): void {
    this.entryPoint = undefined;
  }
}

export const longitudinalJourneyService = new LongitudinalJourneyService();

async function post(path: string, body: object, record?: string): Promise<LongitudinalJourneyStateResponse> {
  const { data } = await apiClient.post<unknown>(path, body, { record });
  return readStateResponse(data);
}

async function withStateRead<Stored extends WithNewState>(request: Promise<HttpResponse<Stored>>): Promise<Stored> {
  const { data } = await request;
  return { ...data, newState: readStateResponse(data.newState) };
}

import { trackError } from '#/analytics/errors';
import type { EmailOptions } from '#/navigation/email';

export type ModalRequest =
  | { type: 'medication'; userMedicationId: number }
  | { type: 'moodTracker' }
  | {
      type: 'shareWithCareTeam';
      agentName?: string;
      multiAgentName?: string;
      responseId?: string | number;
      emailOptions?: EmailOptions;
      scrollToEndOnly?: boolean;
    };

export type ModalType = ModalRequest['type'];

export interface QueuedModal {
  params: ModalRequest;
  deferWhileOnRoutes: string[];
}

/** What the service reads of a navigation state. */
export interface RoutesState {
  type?: string;
  index?: number;
  routes: readonly { name: string; state?: RoutesState }[];
}

type DisplayModal = (request: ModalRequest) => void;
type DismissModal = (type?: ModalType) => void;

let markReady: (ready: true) => void;
/** Settles once the app root can show modals. */
export const modalServiceReady = new Promise<true>((resolve) => {
  markReady = resolve;
});

/** The way to the modal queue for code outside components. Holds back at most one modal until its routes are left. */
export class ModalService {
  queuedModal: QueuedModal | null = null;
  displayModalFn?: DisplayModal;
  dismissModalFn?: DismissModal;
  private emptyQueueFn?: () => void;

  updateDisplayModalFnRef(displayModal: DisplayModal) {
    this.displayModalFn = displayModal;
    markReady(true);
  }

  updateDismissModalFnRef(dismissModal: DismissModal) {
    this.dismissModalFn = dismissModal;
  }

  updateEmptyQueueFnRef(emptyQueue: () => void) {
    this.emptyQueueFn = emptyQueue;
  }

  displayModal(params: ModalRequest) {
    if (this.displayModalFn) return this.displayModalFn(params);
    trackError('displayModal was called before function could be referenced.', { params }, { reportToAmplitude: false });
  }

  dismissModal(modalType?: ModalType) {
    if (this.dismissModalFn) return this.dismissModalFn(modalType);
    trackError('dismissModal was called before function could be referenced.', { modalType }, { reportToAmplitude: false });
  }

  queueModal(params: ModalRequest, deferWhileOnRoutes: string[]) {
    this.queuedModal = { params, deferWhileOnRoutes };
  }

  clearQueuedModal() {
    this.queuedModal = null;
  }

  /** For a logout: what waits to be shown carries data of the person who leaves. */
  clearAllModals() {
    this.clearQueuedModal();
    this.emptyQueueFn?.();
  }

  /** Shows the held-back modal when the user is off the routes that it must not cover. */
  checkAndTriggerQueuedModal(state?: RoutesState) {
    const held = this.queuedModal;
    if (!held || !state || this.isAnyRouteInStack(state, held.deferWhileOnRoutes)) return;
    this.clearQueuedModal();
    this.displayModal(held.params);
  }

  /** In a stack every route counts, covered ones too; in any other navigator only the focused one. */
  isAnyRouteInStack({ type, index = -1, routes }: RoutesState, names: string[]): boolean {
    const candidates = type === 'stack' ? routes : routes.slice(index, index + 1);
    return candidates.some(({ name, state }) => names.includes(name) || (!!state && this.isAnyRouteInStack(state, names)));
  }
}

export const modalService = new ModalService();

export async function displayModalAsync(request: ModalRequest) {
  await modalServiceReady;
  modalService.displayModal(request);
}

export async function dismissModalAsync(type?: ModalType) {
  await modalServiceReady;
  modalService.dismissModal(type);
}

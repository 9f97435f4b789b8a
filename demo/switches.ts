import { randomUUID } from 'node:crypto';

import type { BooleanFeatureFlag } from '../src/base/flags/flagKeys';
import type { AppAction } from './actions';
import { Refusal } from './refusal';

/** Makes answers fail, wait or say something else, for as many requests as `times` says. */
export interface Failure {
  /** As the app asks for it ("/home/featured"); a "*" at the end stands for anything. */
  path: string;
  method?: string;
  /** 0 breaks the connection off without an answer; absent, the request is answered as usual after the delay. */
  status?: number;
  code?: string;
  message?: string;
  /** The whole answer, in place of the one that the request would get. */
  body?: unknown;
  delayMilliseconds?: number;
  /** The request is carried out all the same, and only its answer is lost. */
  isCarriedOut?: boolean;
  times: number;
}

interface Push {
  payload: { action: AppAction | AppAction[]; itbl: { messageId: string; isGhostPush: boolean } };
  /** Absent, it goes to every device. */
  deviceId?: string;
  /** Whom it is for; anybody without it. */
  email?: string;
  sentAt: number;
}

/** A device that asks for the first time gets what was sent while it started. */
const startMilliseconds = 30_000;

/** Features that everybody has though the app would hide them by itself, and one that would cover every start. */
const flagsAtStart: Readonly<Partial<Record<BooleanFeatureFlag, boolean>>> = {
  'mood-tracker-modal': false,
  'medication-scheduling': true,
  'treatment-plan-timeline': true,
  'reported-symptoms-agent': true,
  'reported-medications-agent': true,
  'single-medication-agent': true,
  'article-content-agent': true,
  'multiple-treatment-sets-agent': true,
  'single-treatment-set-agent': true,
  'help-me-ask-agent': true,
};

/** What a tester changes while the app runs. */
export class Switches {
  failures: Failure[] = [];
  maintenance = false;
  outdatedVersion = false;
  flags: Record<string, boolean | string> = { ...flagsAtStart };
  /** Makes Home as long as one likes. */
  extraHomeCards = 0;
  /** Devices that have asked for pushes, and when they last did. */
  readonly devices = new Map<string, number>();
  private pushes: Push[] = [];

  fail(failure: Omit<Failure, 'times'> & { times?: number }): void {
    this.failures.push({ times: 1, ...failure });
  }

  /** The failure that meets this request, counted as used. */
  takeFailure(method: string, path: string): Failure | undefined {
    const failure = this.failures.find((one) => isMeant(one, method, path));
    if (failure) failure.times -= 1;
    this.failures = this.failures.filter(({ times }) => times > 0);
    return failure;
  }

  sendPush(action: AppAction | AppAction[], { deviceId, email }: Pick<Push, 'deviceId' | 'email'> = {}): void {
    this.pushes.push({ payload: payloadOf(action), deviceId, email, sentAt: Date.now() });
  }

  /** What was sent since this device last asked, and what fell due for its owner since then. */
  takePushes(deviceId: string, email?: string, fallenDue: (since: number) => AppAction[] = () => []): Push['payload'][] {
    const lastAsked = this.devices.get(deviceId) ?? Date.now() - startMilliseconds;
    this.devices.set(deviceId, Date.now());
    const isMeant = (push: Push) => (push.deviceId ?? deviceId) === deviceId && (push.email ?? email) === email;
    const sent = this.pushes.filter((push) => push.sentAt >= lastAsked && isMeant(push));
    return [...sent.map(({ payload }) => payload), ...fallenDue(lastAsked).map(payloadOf)];
  }

  reset(): void {
    this.failures = [];
    this.maintenance = false;
    this.outdatedVersion = false;
    this.flags = { ...flagsAtStart };
    this.extraHomeCards = 0;
    this.pushes = [];
  }
}

const payloadOf = (action: AppAction | AppAction[]): Push['payload'] => ({
  action,
  itbl: { messageId: randomUUID(), isGhostPush: false },
});

export const maintenanceRefusal = () =>
  new Refusal(503, 'We’re making some improvements and will be back soon.', { code: 'maintenance.mode' });

function isMeant(failure: Failure, method: string, path: string): boolean {
  if (failure.method && failure.method.toUpperCase() !== method) return false;
  return failure.path.endsWith('*') ? path.startsWith(failure.path.slice(0, -1)) : path === failure.path;
}

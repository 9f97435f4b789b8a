import { useEffect } from 'react';

import { logAnalyticsEvent } from '#/analytics/events';
import { navigationService } from '#/navigation/navigationService';
import { appState } from '#/platform/appState';
import type { AppStateStatus } from '#/platform/appState/types';

/** Measures how long people stay in static content, however many of its pages they open. Draws nothing. */
export function StaticContentTimeTracker() {
  useEffect(() => {
    const stay = new StaticContentStay();
    stay.evaluate();
    const stopListening = [
      navigationService.navigationRef.addListener('state', () => stay.evaluate()),
      appState.subscribe((status) => stay.followAppState(status)),
    ];
    return () => stopListening.forEach((stop) => stop());
  }, []);
  return null;
}

class StaticContentStay {
  /** Set while somebody reads. The stay is named after the content that opened it. */
  private timing?: { startedAt: number; static_content_name?: string; ad_location?: string };
  private isAppAway = isAway(appState.current());

  evaluate(): void {
    const opened = navigationService.navigationRef.getRootState()?.routes.find(({ name }) => name === 'StaticContent');
    if (!opened) this.end();
    else if (!this.timing) this.start(opened.params);
  }

  /** The time with the app in the background doesn't count. */
  followAppState(status: AppStateStatus): void {
    if (!this.isAppAway && isAway(status)) {
      this.isAppAway = true;
      this.end();
    } else if (this.isAppAway && status === 'active') {
      this.isAppAway = false;
      this.evaluate();
    }
  }

  private start(params: object = {}): void {
    const { target, ad_location }: { target?: unknown; ad_location?: unknown } = params;
    const names = { static_content_name: textOrNothing(target), ad_location: textOrNothing(ad_location) };
    this.timing = { startedAt: Date.now(), ...names };
    logAnalyticsEvent('StaticContent--Start', names);
  }

  private end(): void {
    if (!this.timing) return;
    const { startedAt, ...names } = this.timing;
    this.timing = undefined;
    logAnalyticsEvent('StaticContent--Duration', { ...names, duration_seconds: (Date.now() - startedAt) / 1000 });
  }
}

function isAway(status: AppStateStatus | null): boolean {
  return status === 'background' || status === 'inactive';
}

function textOrNothing(value: unknown): string | undefined {
  return typeof value === 'string' ? value : undefined;
}

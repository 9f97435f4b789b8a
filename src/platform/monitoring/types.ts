import type { ComponentType } from 'react';

type Details = Record<string, unknown>;

export interface Breadcrumb {
  message: string;
  type?: string;
  category?: string;
  level?: 'debug' | 'info' | 'warning' | 'error';
  data?: Details;
}

export interface ReportingUser {
  id: string;
  isTestUser: string;
}

/** The crash reporter. Breadcrumbs travel with the next report. */
export interface Monitoring {
  /** To be called once, before anything else. `clean` gives a copy of what may leave the phone; all reports pass it. */
  start(clean: <T>(data: T) => T): void;
  addBreadcrumb(breadcrumb: Breadcrumb): void;
  captureException(error: unknown, contexts?: Record<string, Details>): void;
  setUser(user: ReportingUser | null): void;
  setContext(name: string, data: Details): void;
  /** Measures the work under this name and gives its result. */
  startSpan<T>(name: string, work: () => Promise<T>): Promise<T>;
  wrapRoot(root: ComponentType): ComponentType;
  /** Follows the screens of the navigation container behind this reference. */
  trackNavigation(containerRef: object): void;
  crashNative(): void;
}

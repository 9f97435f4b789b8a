import { buildSettings, runsAgainstDemo } from './buildSettings';

const PAUSE_MS = 3000;

/** Asks the demo backend for something that its page can change. Gives nothing when there is none, or no answer. */
export async function askDemo<Answer>(path: string): Promise<Answer | undefined> {
  if (!runsAgainstDemo) return undefined;
  try {
    const response = await fetch(`${buildSettings.zorvixApiUrl}/demo${path}`);
    return response.ok ? ((await response.json()) as Answer) : undefined;
  } catch {
    return undefined;
  }
}

/** Asks the demo backend again and again while the app runs. Tests ask when they want to know. */
export function keepAsking(ask: () => Promise<unknown>): void {
  if (!runsAgainstDemo || process.env.NODE_ENV === 'test') return;
  setTimeout(() => void ask().finally(() => keepAsking(ask)), PAUSE_MS);
}

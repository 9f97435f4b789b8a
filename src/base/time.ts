export const SECOND_MILLIS = 1000;
export const MINUTE_MILLIS = 60 * SECOND_MILLIS;
export const HOUR_MILLIS = 60 * MINUTE_MILLIS;
export const DAY_MILLIS = 24 * HOUR_MILLIS;
export const WEEK_MILLIS = 7 * DAY_MILLIS;

export function wait(milliseconds = 2000): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}

/** The promise's value, or the fallback when `ms` milliseconds pass first. */
export async function fulfillWithTimeLimit<Value, Fallback>(
  ms: number,
  promise: Promise<Value>,
  fallback: Fallback,
): Promise<Value | Fallback> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeIsUp = new Promise<Fallback>((resolve) => {
    timer = setTimeout(() => resolve(fallback), ms);
  });
  try {
    return await Promise.race([promise, timeIsUp]);
  } finally {
    clearTimeout(timer);
  }
}

/** The promise's value; fails with the label as its message when `ms` milliseconds pass first. */
export async function fulfillOrThrow<Value>(ms: number, promise: Promise<Value>, label: string): Promise<Value> {
  const timeIsUp = Symbol(label);
  const result = await fulfillWithTimeLimit(ms, promise, timeIsUp);
  if (result === timeIsUp) throw new Error(label);
  return result as Value;
}

/** Runs from its construction on. */
export class Stopwatch {
  startTime: Date;
  endTime: Date | null = null;

  static createStarted(startTime?: Date): Stopwatch {
    return new Stopwatch(startTime);
  }

  constructor(startTime = new Date()) {
    this.startTime = startTime;
  }

  start(startTime = new Date()): this {
    this.startTime = startTime;
    this.endTime = null;
    return this;
  }

  stop(): this {
    this.endTime = new Date();
    return this;
  }

  reset(): this {
    return this.start();
  }

  /** Milliseconds until it was stopped, or until now. */
  elapsed(): number {
    return (this.endTime ?? new Date()).getTime() - this.startTime.getTime();
  }

  elapsedToConsole(_label: string): number {
    return this.elapsed();
  }
}

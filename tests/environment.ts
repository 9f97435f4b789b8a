import { TestEnvironment } from 'jest-environment-node';

/** Ends the timers that a test file leaves behind. Those of the query cache would keep its process waiting for minutes. */
export default class extends TestEnvironment {
  override customExportConditions = ['require', 'react-native'];
  private timers = new Set<NodeJS.Timeout>();
  private isOver = false;

  override async setup() {
    await super.setup();
    this.global.setTimeout = this.recorded(this.global.setTimeout);
    this.global.setInterval = this.recorded(this.global.setInterval);
  }

  override async teardown() {
    this.isOver = true;
    this.timers.forEach(clearTimeout);
    await super.teardown();
  }

  private recorded<Start extends (...args: never[]) => NodeJS.Timeout>(start: Start): Start {
    const startRecorded = (...args: Parameters<Start>) => {
      const timer = start(...args);
      if (this.isOver) clearTimeout(timer);
      else this.timers.add(timer);
      return timer;
    };
    return Object.assign(startRecorded as Start, start);
  }
}

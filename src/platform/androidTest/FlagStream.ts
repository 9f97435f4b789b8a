const flags = { 'test-flag': { version: 1, flagVersion: 1, value: true, variation: 0, trackEvents: false } };

/** The flag service at the other end of the line: sends the person's flags and stays connected. */
export class FlagStream {
  static readonly LOADING = 3;

  readonly readyState = FlagStream.LOADING;
  readonly status = 200;
  readonly responseText = `event: put\ndata: ${JSON.stringify(flags)}\n\n`;
  onprogress?: () => void;

  open(): void {}
  setRequestHeader(): void {}
  abort(): void {}
  addEventListener(): void {}

  send(): void {
    setTimeout(() => this.onprogress?.());
  }
}

/** What the app's clients use of a browser's requests, made of Node's fetch. */
export class XMLHttpRequest {
  timeout = 0;
  status = 0;
  statusText = '';
  responseText = '';
  onload?: () => void;
  onerror?: () => void;
  ontimeout?: () => void;
  onabort?: () => void;

  private method = '';
  private address = '';
  private headers: Record<string, string> = {};
  private readonly ending = new AbortController();

  open(method: string, address: string): void {
    Object.assign(this, { method, address });
  }

  setRequestHeader(name: string, value: string): void {
    this.headers[name] = value;
  }

  send(body: string | FormData | null): void {
    const { ending } = this;
    const timer = setTimeout(() => {
      ending.abort();
      this.ontimeout?.();
    }, this.timeout);
    const tell = (outcome?: () => void) => {
      clearTimeout(timer);
      if (!ending.signal.aborted) outcome?.();
    };
    this.fetch(body, ending.signal).then(
      () => tell(this.onload),
      () => tell(this.onerror),
    );
  }

  abort(): void {
    if (this.ending.signal.aborted) return;
    this.ending.abort();
    this.onabort?.();
  }

  private async fetch(body: string | FormData | null, signal: AbortSignal): Promise<void> {
    const { method, address, headers } = this;
    const response = await fetch(address, { method, headers, body, signal });
    const responseText = await response.text();
    Object.assign(this, { status: response.status, statusText: response.statusText, responseText });
  }
}

/** What the app's clients use of a browser's requests, made of Node's fetch. */
export class XMLHttpRequest {
  status = 0;
  statusText = '';
  responseText = '';
  readonly upload: { onprogress?: () => void } = {};
  onreadystatechange?: () => void;
  onprogress?: () => void;
  onload?: () => void;
  onerror?: () => void;
  onabort?: () => void;
  onloadend?: () => void;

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
    const { signal } = this.ending;
    const end = (outcome?: () => void) => {
      if (signal.aborted) return;
      outcome?.();
      this.onloadend?.();
    };
    this.fetch(body, signal).then(
      () => end(this.onload),
      () => end(this.onerror),
    );
  }

  abort(): void {
    if (this.ending.signal.aborted) return;
    this.ending.abort();
    this.onabort?.();
    this.onloadend?.();
  }

  private async fetch(body: string | FormData | null, signal: AbortSignal): Promise<void> {
    const { method, address, headers } = this;
    const response = await fetch(address, { method, headers, body, signal });
    Object.assign(this, { status: response.status, statusText: response.statusText });
    this.onreadystatechange?.();
    const reader = response.body?.getReader();
    const decoder = new TextDecoder();
    for (let part = await reader?.read(); part?.value; part = await reader?.read()) {
      this.responseText += decoder.decode(part.value, { stream: true });
      this.onprogress?.();
    }
  }
}

/** One sending of a request, as all servers of the app are asked. */

export type HttpMethod = 'get' | 'post' | 'put' | 'patch' | 'delete';

export interface HttpRequest {
  method?: HttpMethod;
  headers?: Record<string, string | boolean>;
  /** Sent as JSON, unless it is a form, which may hold files. */
  data?: unknown;
  timeoutMs?: number;
  /** Breaks it off: nobody waits for the answer any more. */
  signal?: AbortSignal;
}

export interface HttpResponse<Data> {
  status: number;
  statusText: string;
  /** What the JSON says; an answer that is none stays text. */
  data: Data;
}

const TIMEOUT_MS = 10_000;

/** A request that was refused, or got no answer. It names no header: they carry the person's identity. */
export class HttpError extends Error {
  override name = 'HttpError';

  constructor(
    message: string,
    readonly request: { method: HttpMethod; path: string },
    readonly response?: HttpResponse<unknown>,
    readonly code?: 'ECONNABORTED',
  ) {
    super(message);
  }
}

/** Resolves with a success only. The caller names the type of the answer. */
export function send<Data>(address: string, httpRequest: HttpRequest): Promise<HttpResponse<Data>> {
  const { method = 'get', headers = {}, data, timeoutMs = TIMEOUT_MS, signal } = httpRequest;
  const request = { method, path: address.replace(/\?.*/s, '') };
  return new Promise((resolve, reject) => {
    // Its answers reach the app in one step: those of `fetch` take several, and the first screen would be drawn without them.
    const call = new XMLHttpRequest();
    call.open(method.toUpperCase(), address);
    call.timeout = timeoutMs;
    Object.entries(headers).forEach(([name, value]) => call.setRequestHeader(name, String(value)));
    // The platform names the type of a form itself, with the mark between its parts.
    const isForm = data instanceof FormData;
    if (data !== undefined && !isForm) call.setRequestHeader('content-type', 'application/json');

    call.onload = () => {
      const { status, statusText } = call;
      const response = { status, statusText, data: read(call.responseText) as Data };
      if (status >= 200 && status < 300) resolve(response);
      else reject(new HttpError(`Request failed with status code ${status}`, request, response));
    };
    call.onerror = () => reject(new HttpError('Network Error', request));
    call.ontimeout = () => reject(new HttpError(`No answer within ${timeoutMs} ms`, request, undefined, 'ECONNABORTED'));
    call.onabort = () => reject(new HttpError('Broken off', request));
    signal?.addEventListener('abort', () => call.abort());
    if (isForm) call.send(data);
    else call.send(data === undefined ? null : JSON.stringify(data));
  });
}

function read(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

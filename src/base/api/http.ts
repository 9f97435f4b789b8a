/** One sending of a request, as all servers of the app are asked. */

export type HttpMethod = 'get' | 'post' | 'put' | 'patch' | 'delete';

export interface HttpRequest {
  method?: HttpMethod;
  headers?: Record<string, string | boolean>;
  /** Sent as JSON, unless it is a form, which may hold files. */
  data?: unknown;
  /** How long nothing may be heard. What is long on its way goes on arriving. */
  timeoutMs?: number;
  /** An empty answer to a reading means "none". Elsewhere it is a failure: lists would seem empty, and people unknown. */
  mayBeEmpty?: boolean;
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

/** What a gateway, or the sign-in page of a hotel's network, sends in the server's place. */
const WEB_PAGE = /^\s*<(!doctype|html)\b/i;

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
  const { method = 'get', headers = {}, data, timeoutMs = TIMEOUT_MS, mayBeEmpty = method !== 'get', signal } = httpRequest;
  const request = { method, path: address.replace(/\?.*/s, '') };
  return new Promise((resolve, reject) => {
    // Its answers reach the app in one step: those of `fetch` take several, and the first screen would be drawn without them.
    const call = new XMLHttpRequest();
    call.open(method.toUpperCase(), address);
    Object.entries(headers).forEach(([name, value]) => call.setRequestHeader(name, String(value)));
    // The platform names the type of a form itself, with the mark between its parts.
    const isForm = data instanceof FormData;
    if (data !== undefined && !isForm) call.setRequestHeader('content-type', 'application/json');

    const failUnanswered = () => reject(new HttpError('Network Error', request));
    call.onload = () => {
      const { status, statusText, responseText } = call;
      const response = { status, statusText, data: read(responseText) as Data };
      if (status < 200 || status >= 300) reject(new HttpError(`Request failed with status code ${status}`, request, response));
      else if (WEB_PAGE.test(responseText) || (!responseText && !mayBeEmpty)) failUnanswered();
      else resolve(response);
    };
    call.onerror = failUnanswered;
    call.onabort = () => reject(new HttpError('Broken off', request));

    // The call's own limit would count the whole answer, and cut off long ones on a slow line again and again.
    let silence: ReturnType<typeof setTimeout>;
    const listen = () => {
      clearTimeout(silence);
      silence = setTimeout(() => {
        reject(new HttpError(`Nothing heard for ${timeoutMs} ms`, request, undefined, 'ECONNABORTED'));
        call.abort();
      }, timeoutMs);
    };
    call.onreadystatechange = listen;
    call.onprogress = listen;
    // Only where something is sent: before a watched request, browsers ask other servers for leave.
    if (data !== undefined) call.upload.onprogress = listen;
    call.onloadend = () => clearTimeout(silence);
    listen();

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

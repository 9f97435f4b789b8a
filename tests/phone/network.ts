import { installExpoGlobalPolyfill } from 'expo-modules-core/src/polyfill/dangerous-internal';

installExpoGlobalPolyfill();

type Headers = [name: string, value: string][];

interface Answer {
  status: number;
  headers: Headers;
  text: string;
  /** The server sends more later, as the flag service does. */
  isOpen?: boolean;
}

/** The phone's network: the demo backend, and the services that the app reports to. There is nothing else. */
export const network = {
  /** Where the demo backend is in truth, and what asks it. Without them, nobody answers there. */
  backend: undefined as undefined | { origin: string; fetch: typeof fetch },
  /** What was asked of anybody else. */
  strayRequests: [] as string[],
  /** Answers of the API that a phone would have kept on its disk, readable: nothing in their requests forbids it. */
  keptAnswers: [] as string[],
  /** How many requests wait for the demo backend. */
  pending: 0,
  /** Gives an event to the app's scripts. */
  emit: (_event: string, _details: unknown[]): unknown => undefined,
};

const DEMO_ADDRESS = /^http:\/\/localhost:4600(?=\/|$)/;

const flags = { 'test-flag': { version: 1, flagVersion: 1, value: true, variation: 0, trackEvents: false } };

const services: [address: RegExp, answer: Pick<Answer, 'text' | 'isOpen'>][] = [
  [/^https:\/\/clientstream\.launchdarkly\.com\//, { text: `event: put\ndata: ${JSON.stringify(flags)}\n\n`, isOpen: true }],
  [/^https:\/\/(events|mobile)\.launchdarkly\.com\//, { text: '' }],
  // The crash reporter's tool for developers.
  [/^http:\/\/localhost:8969\//, { text: '' }],
  [/^https:\/\/[\w.]+\.amplitude\.com\//, { text: '{"code":200}' }],
];

async function answer(method: string, address: string, headers: Headers, body?: BodyInit): Promise<Answer> {
  const known = services.find(([service]) => service.test(address));
  if (known) return { status: 200, headers: [], ...known[1] };
  const demo = DEMO_ADDRESS.exec(address)?.[0];
  if (!demo) network.strayRequests.push(`${method} ${address}`);
  if (!demo || !network.backend) throw new Error('No such host');
  const isForbidden = headers.some(([name, value]) => name === 'cache-control' && value.includes('no-store'));
  if (method === 'GET' && address.startsWith(`${demo}/api`) && !isForbidden) network.keptAnswers.push(address);
  const { origin, fetch } = network.backend;
  network.pending += 1;
  try {
    const response = await fetch(address.replace(demo, origin), { method, headers, body });
    const text = (await response.text()).replaceAll(origin, demo);
    return { status: response.status, headers: [...response.headers], text };
  } finally {
    network.pending -= 1;
  }
}

/** What the framework's own requests run on. */
export const networking = {
  addListener() {},
  removeListeners() {},
  abortRequest() {},
  sendRequest(
    method: string,
    address: string,
    id: number,
    headers: Headers,
    body: { string?: string },
    _responseType: string,
    isIncremental: boolean,
    timeout: number,
  ): void {
    let isOver = false;
    const tell = (event: string, ...details: unknown[]) => isOver || network.emit(event, [id, ...details]);
    const end = (...details: unknown[]) => {
      clearTimeout(timer);
      tell('didCompleteNetworkResponse', ...details);
      isOver = true;
    };
    const timer = setTimeout(() => timeout && end('timeout', true), timeout || 1e9);
    answer(method, address, headers, body.string).then(
      ({ status, headers: received, text, isOpen }) => {
        tell('didReceiveNetworkResponse', status, Object.fromEntries(received), address);
        if (isIncremental) tell('didReceiveNetworkIncrementalData', text, text.length, text.length);
        else tell('didReceiveNetworkData', text);
        if (isOpen) clearTimeout(timer);
        else end();
      },
      (error: Error) => end(error.message, false),
    );
  },
};

/** What `fetch` runs on. */
export const fetchModule = {
  NativeResponse: class extends globalThis.expo.SharedObject {
    answer: Answer = { status: 0, headers: [], text: '' };
    url = '';
    statusText = '';
    redirected = false;
    get _rawHeaders() {
      return this.answer.headers;
    }
    get status() {
      return this.answer.status;
    }
    async text() {
      return this.answer.text;
    }
    async arrayBuffer() {
      return new TextEncoder().encode(this.answer.text).buffer;
    }
  },
  NativeRequest: class extends globalThis.expo.SharedObject {
    constructor(private response: { answer: Answer }) {
      super();
    }
    async start(address: string, { method = 'GET', headers = [] }: { method?: string; headers?: Headers }, body?: Uint8Array) {
      this.response.answer = await answer(method, address, headers, body && Buffer.from(body));
    }
    cancel() {}
  },
};

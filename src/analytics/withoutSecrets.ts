import { withoutQueries } from '#/platform/withoutQueries';

interface CopyOptions {
  /** Cuts the query part off all addresses. */
  hidesQueries?: boolean;
  /** Throws on a record that contains itself, instead of marking the place. */
  refuseCycles?: boolean;
}

const DEEPEST_LEVEL = 15;
const MOST_ENTRIES = 3_000;
const LONGEST_TEXT = 10_000;

/** Fields that hold credentials, identity digits or what people write about their health. */
const SECRET_FIELD = new RegExp(
  [
    'token', 'jwt', 'passw', 'passcode', 'secret', 'credential', 'cookie', 'authorization$', 'api-?_?key',
    'headers$', '^_header$', '^_?config$', 'code_?verifier', '(reset|email|auth|verification|confirmation)_?code$',
    '^ssn', 'social_?security', 'signatureId$', 'signatureWebViewUrl$',
    '^notes?$', 'additional_?comment', '^emailOptions$', '^currentAnswer$', '^customTextAnswers$',
  ].join('|'),
  'i',
);

/** One-time codes are digits or random ids. Error codes such as "maintenance.mode" are words, and stay. */
const ONE_TIME_CODE = /^\d{4,}$|^[\da-f]{8}-[\da-f]{4}-|^(?=.*\d)\w{20,}$/i;

const SECRETS_IN_TEXT = [
  // A token of the identity service, wherever it stands.
  /()\beyJ[\w-]{5,}\.[\w-]{5,}(?:\.[\w-]*)?/g,
  // Parameters of an address, also of one that was encoded into another.
  /((?:[?&#]|%3F|%26)(?:code|state|password|[\w-]{0,40}(?:token|signature|api_?key)[\w-]{0,40})(?:=|%3D))[^&#\s"'%]+/gi,
  // What an e-mail says.
  /(mailto:[^?\s"]{0,200}\?)[^\s"]+/gi,
  // Fields of a record that was written as text.
  /("[\w-]{0,40}(?:token|passw|secret|authorization|api-?_?key)[\w-]{0,40}\\?"\s{0,4}:\s{0,4}\\?")[^"\\]+/gi,
];

/**
 * A copy of what is about to leave the device for analytics or error reports: without secrets, whatever their depth, and
 * no larger than a report can carry.
 */
export function withoutSecrets<Data>(data: Data, options: CopyOptions = {}): Data {
  return new CleanCopier(options).copy(data, 0) as Data;
}

class CleanCopier {
  private entriesLeft = MOST_ENTRIES;
  private readonly parents = new Set<object>();

  constructor(private readonly options: CopyOptions) {}

  copy(value: unknown, level: number): unknown {
    if (typeof value === 'string') return this.cleanText(value);
    if (typeof value !== 'object' || value === null) return value;
    if (this.parents.has(value)) return this.markCycle();
    if (level >= DEEPEST_LEVEL) return '[too deep]';

    this.parents.add(value);
    try {
      return this.copyObject(value, level + 1);
    } catch (error) {
      if (this.options.refuseCycles) throw error;
      return '[unreadable]';
    } finally {
      this.parents.delete(value);
    }
  }

  private copyObject(value: object, level: number): unknown {
    if (ArrayBuffer.isView(value)) return '[binary]';
    if (Array.isArray(value)) return this.withinLimit(value).map((item) => this.copy(item, level));
    if (value instanceof Error) return { name: value.name, message: this.cleanText(value.message), ...this.copyFields(value, level) };
    if ('toJSON' in value && typeof value.toJSON === 'function') return this.copy(value.toJSON(), level);
    return this.copyFields(value, level);
  }

  private copyFields(value: object, level: number): object {
    const fields = Object.entries(value).filter(([name, field]) => !isSecret(name, field));
    return Object.fromEntries(this.withinLimit(fields).map(([name, field]) => [name, this.copy(field, level)]));
  }

  private cleanText(text: string): string {
    const short = text.length > LONGEST_TEXT ? `${text.slice(0, LONGEST_TEXT)}…` : text;
    const shown = this.options.hidesQueries ? withoutQueries(short) : short;
    return SECRETS_IN_TEXT.reduce((clean, secret) => clean.replace(secret, '$1[hidden]'), shown);
  }

  private withinLimit<Item>(items: Item[]): Item[] {
    const kept = items.slice(0, this.entriesLeft);
    this.entriesLeft -= kept.length;
    return kept;
  }

  private markCycle(): string {
    if (this.options.refuseCycles) throw new TypeError('The record contains itself.');
    return '[itself]';
  }
}

function isSecret(name: string, field: unknown): boolean {
  if (typeof field === 'boolean') return false;
  if (SECRET_FIELD.test(name)) return true;
  if (typeof field !== 'string') return false;
  // The text of a post or a note. Of a page, it is no text.
  return name === 'content' || (name === 'code' && ONE_TIME_CODE.test(field));
}

/*
 * Checks what comes in from outside and gives it a type. A check is a small function that tests a
 * value while the program runs and tells the compiler its type; `listOf` and `optional` build new
 * checks from others. `read` applies one to each named field and throws a `Refusal` at the first
 * that fails.
 */
import { Refusal } from './refusal';

export type Check<T> = (value: unknown) => value is T;
type Checks = Record<string, Check<unknown>>;
type CheckedValue<One> = One extends Check<infer T> ? T : never;
/**
 * Splits the fields in two so that optional ones become optional keys: { title: text, note_date:
 * optional(text) } gives { title: string } & { note_date?: string }.
 */
type Checked<Fields extends Checks> = {
  [Name in keyof Fields as undefined extends CheckedValue<Fields[Name]> ? never : Name]: CheckedValue<Fields[Name]>;
} & {
  [Name in keyof Fields as undefined extends CheckedValue<Fields[Name]> ? Name : never]?: CheckedValue<Fields[Name]>;
};

export const text: Check<string> = (value): value is string => typeof value === 'string';
/**
 * NaN and Infinity are refused, and so is the string '5'.
 */
export const number: Check<number> = (value): value is number => typeof value === 'number' && Number.isFinite(value);
export const boolean: Check<boolean> = (value): value is boolean => typeof value === 'boolean';
/**
 * `typeof` also says 'object' for null and arrays, hence the other two tests.
 */
export const record: Check<Record<string, unknown>> = (value): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
export const anything: Check<unknown> = (_value): _value is unknown => true;

/**
 * An empty list passes.
 */
export const listOf =
  <T>(check: Check<T>): Check<T[]> =>
  (value): value is T[] =>
    Array.isArray(value) && value.every(check);

export const oneOf =
  <T extends string>(...allowed: readonly T[]): Check<T> =>
  (value): value is T =>
    allowed.some((one) => one === value);

/** A field that may be missing; null counts as missing and is left out of what `read` gives. */
export const optional =
  <T>(check: Check<T>): Check<T | undefined> =>
  (value): value is T | undefined =>
    value === undefined || value === null || check(value);

/** The named fields of a request's body, query or path; a field that does not fit refuses the request with 400. */
export function read<Fields extends Checks>(source: unknown, fields: Fields): Checked<Fields> {
  // Anything but an object is read as having no fields, so required ones are reported as missing.
  const values = record(source) ? source : {};
  const unfit = Object.entries(fields).find(([name, check]) => !check(values[name]));
  if (unfit) throw new Refusal(400, `"${unfit[0]}" is missing or does not fit.`);
  // Names that aren't in `fields` are dropped.
  const present = Object.keys(fields).filter((name) => values[name] !== undefined && values[name] !== null);
  return Object.fromEntries(present.map((name) => [name, values[name]])) as Checked<Fields>;
}

/** The id that a path carries. */
export function idFrom(value: string | undefined): number {
  const id = Number(value);
  // `Number('')` is 0, so an empty value needs its own test. '0' passes, '1.5' doesn't.
  if (!value || !Number.isSafeInteger(id)) throw new Refusal(400, 'The id in the path is not a number.');
  return id;
}

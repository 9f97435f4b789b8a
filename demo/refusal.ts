/** An answer outside 2xx, thrown by any route; `code` and further fields go into the body beside the message. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly details: { code?: string; [field: string]: unknown } = {},
  ) {
    super(message);
  }
}

export const notFound = (what: string) => new Refusal(404, `There is no such ${what}.`);

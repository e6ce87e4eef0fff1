import type { ContentfulStatusCode } from 'hono/utils/http-status';

/** Ends a request as the platform refuses: by a code, a text or a number, and for wrong input by field. */
export class Refusal extends Error {
  constructor(
    readonly status: ContentfulStatusCode,
    readonly body: object,
  ) {
    super(`Refused with ${status}`);
  }
}

export function refuse(status: ContentfulStatusCode, code: string | number, more: object = {}): never {
  throw new Refusal(status, { code, errors: [{ code }], fieldErrors: [], ...more });
}

/**
 * What a service sends when all went well. Status 200 alone doesn't say so: a hotel's network answers every address with
 * its login page, and a proxy may answer with nothing.
 */
export type Expectation = (body: unknown, status: number) => boolean;

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** For a peer whose answers aren't ours to judge. */
export const anything: Expectation = () => true;

/** For a reply that isn't read: nothing, plain text or data. */
export const noWebPage: Expectation = (body) => typeof body !== 'string' || !/^\s*</.test(body);

/** A record, a list, even an empty one, or a bare true or false. */
export const data: Expectation = (body) => isRecord(body) || Array.isArray(body) || typeof body === 'boolean';

export const file: Expectation = (body) => {
  const { size, type } = body as Blob;
  return size > 0 && !type.includes('html');
};

/** A record in which one of these fields is filled. */
export const recordWith =
  (...fields: string[]): Expectation =>
  (body) =>
    isRecord(body) && fields.some((field) => (body[field] ?? '') !== '');

/** A list with such a record in it. */
export const listWith =
  (...fields: string[]): Expectation =>
  (body, status) =>
    Array.isArray(body) && body.some((entry) => recordWith(...fields)(entry, status));

export const TIMEOUT = 'timeout';
export const AS_JSON = { Accept: 'application/json', 'Content-Type': 'application/json' };

/** Status 0: the server wasn't reached. */
export class RequestFailure extends Error {
  constructor(
    readonly status: number | typeof TIMEOUT,
    readonly text = '',
  ) {
    super(`Request failed: ${status}`);
  }
}

/** One attempt, of at most `timeout` milliseconds. A reply that isn't JSON is a failure, whatever its status. */
export async function requestJson(url: string, init: RequestInit, timeout: number): Promise<unknown> {
  const attempt = new AbortController();
  const timer = setTimeout(() => attempt.abort(), timeout);
  let reply: Response;
  let text: string;
  try {
    reply = await fetch(url, { ...init, signal: attempt.signal });
    text = await reply.text();
  } catch {
    throw new RequestFailure(attempt.signal.aborted ? TIMEOUT : 0);
  } finally {
    clearTimeout(timer);
  }
  try {
    if (reply.ok) return JSON.parse(text);
  } catch {
    // Told below, as any other reply that is of no use.
  }
  throw new RequestFailure(reply.status, text);
}

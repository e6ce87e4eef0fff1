import { isRecord } from 'site/core/utils/http/expectations';

/** Nothing for what isn't the JSON text of a record. */
export function parseRecord(text: unknown): Record<string, unknown> | undefined {
  try {
    const value: unknown = JSON.parse(String(text));
    return isRecord(value) ? value : undefined;
  } catch {
    return undefined;
  }
}

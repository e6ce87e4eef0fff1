/**
 * Texts of failed calls by operation key: the operation's one text, or its texts by reason code, with its own under
 * "otherwise". Codes that read the same share a line, parted by " | ".
 */
export type FailureTable = Record<string, string | Record<string, string>>;

/** The flat rows of a table, keyed by the operation key, a dot and the code. */
export const toRows = (table: FailureTable): [key: string, text: string][] =>
  Object.entries(table).flatMap(([operation, texts]) =>
    Object.entries(typeof texts === 'string' ? { otherwise: texts } : texts).flatMap(([codes, text]) =>
      codes
        .split(' | ')
        .map((code): [string, string] => [code === 'otherwise' ? operation : `${operation}.${code}`, text]),
    ),
  );

const FITS: Record<string, (value: unknown) => boolean> = {
  f: (value) => typeof value === 'function',
  F: (value) => value === undefined || typeof value === 'function',
  s: (value) => typeof value === 'string',
  '*': () => true,
};

/** A shell lets no call through to a plug-in's native half whose values are of the wrong kind. */
export function checkArgs(letters: string, operation: string, values: unknown[]) {
  const wrong = [...letters].findIndex((letter, index) => !FITS[letter]?.(values[index]));
  if (wrong >= 0) throw new TypeError(`Value ${wrong + 1} of ${operation} is of the wrong kind`);
}

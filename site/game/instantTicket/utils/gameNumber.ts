const DIGITS = 5;

/** A ticket's barcode begins with its game's number, filled up with zeros. */
export function gameNumberOf(barcode: string | number): string | undefined {
  const text = String(barcode);
  return text.length < DIGITS ? undefined : text.slice(0, DIGITS).match(/[1-9]\d*/)?.[0];
}

/** As printed on a draw-game ticket: groups of four, nine and six digits, with the product in front of the last group. */
export const serialNumberOf = (productId: string, ticket: number) =>
  ['0412', String(ticket).padStart(9, '0'), productId + String(ticket * 7919).slice(-4)].join('-');

/** A scanned code has a digit more after the first four, and "00" at its end. */
export function printedDigits(code = ''): string {
  const digits = code.replace(/\D/g, '');
  return digits.length === 22 && digits.endsWith('00') ? digits.slice(0, 4) + digits.slice(5, -2) : digits;
}

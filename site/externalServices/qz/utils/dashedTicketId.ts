/**
 * The scanned code of a draw-game ticket as claims know it, "0412-310000002-175838". A claim is sent under this id and found
 * by it again.
 */
export function dashedTicketId(code: string): string {
  const rest = code.slice(5, code.endsWith('00') ? -2 : undefined);
  return [code.slice(0, 4), rest.slice(0, -6), rest.slice(-6)].join('-');
}

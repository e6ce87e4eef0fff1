import { scratchGames } from './scratchGames';

/**
 * Barcodes of scratch tickets: game, pack, ticket and serial number. Each code of a game on sale is a ticket; these have
 * won, in cents or something else.
 */
export const winningScratchTickets: Record<string, { amount: number; merchandise?: string }> = {
  '0171200421101720418837715523': { amount: 5000 },
  '0171000118304060271199450318': { amount: 250_000 },
  '0170400311806510027719460342': { amount: 100_000 },
  '0170600097722100930448216675': { amount: 0, merchandise: 'A weekend for two at Port Sefton' },
};

export function readScratchCode(code = '') {
  const digits = code.replace(/\D/g, '');
  const game = scratchGames.find(({ gameId }) => gameId === String(Number(digits.slice(0, 5))));
  if (digits.length !== 28 || !game) return undefined;
  return { code: digits, game, packId: digits.slice(5, 11), ticketId: digits.slice(11, 14), virn: digits.slice(14) };
}

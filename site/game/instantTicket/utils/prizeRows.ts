import { currencyFormatted, formatNumber, removeTrailingZeros } from 'site/core/utils/common/money';
import type { ScratchPrizeTier } from 'site/externalServices/qz/models/InstantTicketCatalogCollection';
import { texts } from 'site/nls/i18n';

const CASH = 1;
/** From this many cents a prize is claimed from the lottery; below, a shop pays it. */
const CLAIMED_FROM = 60_000;

/** The lines of a game's prize table, the highest prize first. */
export const prizeRowsOf = (tiers: ScratchPrizeTier[] = []) =>
  [...tiers]
    .sort((one, other) => one.prizeAmount - other.prizeAmount)
    .reverse()
    .map(({ tierType, prizeAmount, prizeDescription, winningTickets, claimedTickets, paidTickets }) => ({
      prizeAmountFormatted:
        tierType === CASH ? texts.currencySymbol + shortAmount(prizeAmount / 100) : prizeDescription,
      prizesTotal: formatNumber(winningTickets),
      prizesRemaining: formatNumber(winningTickets - (prizeAmount >= CLAIMED_FROM ? claimedTickets : paidTickets)),
    }));

/** "600", "2.5 M", "10 M". */
function shortAmount(dollars: number) {
  const [amount = '', unit] = currencyFormatted(dollars, true, 2, true).split(' ');
  return unit ? `${removeTrailingZeros(amount)} ${unit}` : currencyFormatted(dollars, true);
}

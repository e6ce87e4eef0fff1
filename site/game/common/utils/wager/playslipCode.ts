/*
 * Turns a wager into one string of short lettered fields, joined without separators. The game's
 * configuration decides which fields appear and where the numbers stand; small helpers work out
 * the single values. A field that doesn't apply becomes an empty string and so vanishes from the
 * result.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { twoDigits } from 'site/core/utils/common/words';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { betTypeLetters } from './betTypes';
import { flattenRow } from './boards';
import { getBonusCoefficient } from './prices';

const PAYOUTS: Record<string, string> = { Annuity: 'JA', Cash: 'JC' };

const flag = (letter: string, isOn: unknown) => letter + (isOn ? 'Y' : 'N');
/**
 * Only undefined leaves the field out: false still writes it, so `M` with false gives `MN`.
 */
const flagIfKnown = (letter: string, isOn: unknown) => (isOn === undefined ? '' : flag(letter, isOn));

/** What a retailer's terminal reads from a wager's QR code and prints as a ticket. Letters and order are the terminal's. */
export function getQRCodeDataString(wager: WagerModel, gameName: string): string {
  const game = GameConfigurationManager.getGameConfiguration(gameName);
  if (!game) return '';
  const { duration, multiplier, doubleMultiplier, stdMultiplier, addonPlayed, doublePlay } = wager.attributes;
  const { isPellmark, isPick6, isPickGame, isZNT } = game;
  // Built ahead because the place differs: Pick 6 has its numbers at the very end, after the
  // double play flag, other games before the draw index.
  const numbers = `S${getNumbers(wager)}`;
  return [
    `LOT${MobileConfig.siteId}:W${game.qrCode}`,
    `D${duration ?? 1}`,
    isPellmark ? '' : flagIfKnown('M', multiplier),
    isPellmark ? '' : flagIfKnown('U', doubleMultiplier),
    flagIfKnown(game.isKeno ? 'Z' : 'M', stdMultiplier),
    game.hasAddonOnPlayslip ? flag('X', addonPlayed) : '',
    game.isPowerball ? flag('Z', doublePlay) : '',
    `K0A${getAmount(wager, game)}`,
    _getBetTypeQRCode(game, wager),
    getCount(wager, game),
    isPick6 ? '' : numbers,
    isPickGame || isZNT ? `T${getDrawIndex(wager, game)}` : '',
    PAYOUTS[wager.get('payoutOption') ?? ''] ?? '',
    isPick6 ? flag('Z', doublePlay) + numbers : '',
  ].join('');
}

export function _getBetTypeQRCode({ isPick6, betTypeQRCodeMappings }: GameConfig, wager: WagerModel): string {
  // A bet type without a mapping adds nothing, just as none at all.
  const betType = wager.get('betType');
  return (!isPick6 && betType && betTypeQRCodeMappings?.[betTypeLetters(betType)]) || '';
}

/** How often the base price is played. */
function getAmount(wager: WagerModel, { isCash5, basePrice = 0 }: GameConfig) {
  const stake = wager.get('stake');
  // A Keno stake includes its extras, so they are divided out below: a stake of 400 at a base
  // price of 100 with `multiplier` set gives 4 / 2 = 2.
  const amount = isCash5 || stake === undefined ? basePrice / 100 : stake / basePrice;
  return amount / getBonusCoefficient(wager);
}

function getCount(wager: WagerModel, { isKeno, isBubblix }: GameConfig) {
  const rows = wager.get('rows');
  // Keno counts the numbers on its first board, which must exist; Bubblix counts boards.
  if (isKeno) return `N${flattenRow(rows[0]).length}`;
  return isBubblix ? `N${rows.length}` : '';
}

const getNumbers = (wager: WagerModel) => wager.get('rows').flatMap(flattenRow).map(twoDigits).join('');

/** Which draws of the day: the first is 1, the second 2, both together 3. */
function getDrawIndex(wager: WagerModel, { isPickGame, drawNames = [] }: GameConfig) {
  const chosen = (wager.get('drawNames') ?? []).map((name) => name.toUpperCase());
  const [first] = chosen;
  // No draw chosen is written as `T0`.
  if (first === undefined) return 0;
  if (chosen.length === 1 && first === 'ALL') return drawNames.length;
  if (isPickGame) return chosen.length === 1 ? (first === 'EVENING' ? 2 : 1) : 3;
  // The search skips place 0, so the first name and an unknown one both give -1, which becomes 0;
  // the name at place 1 gives 1.
  const index = drawNames.findIndex((name, place) => place > 0 && name.toUpperCase() === first);
  return Math.max(0, index);
}

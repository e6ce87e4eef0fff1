/*
 * Names the steps of a pick game's wizard by putting the bet in second place among the names
 * shared with the draw based games.
 */
import type { DrawGameSummaryView } from 'site/game/common/views/DrawGameSummaryView';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { drawBasedSteps } from '../drawBasedGames/stepNames';

const BET_STEP = 2;

/** Those of the other games, with the bet before the plays. */
export function pickSteps(view: DrawGameSummaryView): string[] {
  const wager = view.getWagerModel();
  const [group, drawNames] = [wager.getBetType()?.groupId, wager.get('drawNames')];
  // Before the third step the bet may still change, so the general name stands there, as it does
  // when the group or draw times are missing.
  const isChosen = view.step > BET_STEP && group && drawNames?.length;
  const bet = isChosen
    ? `${escapeHtml(group)} ${drawNames.map(escapeHtml).join(',<wbr>')}`
    : texts.wagerWizard.betTypeAndTime;
  // The shared names are asked for with 3, as the plays come one step later here.
  const [way = '', ...rest] = drawBasedSteps(view, BET_STEP + 1);
  return [way, bet, ...rest];
}

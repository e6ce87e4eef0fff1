import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { EVERY_DRAW } from './newWager';

/** The open draw in which a wager plays first. Where a game is drawn twice a day, the player may have chosen one of them. */
export function firstDrawOf(wager: WagerModel, gameName = wager.get('gameName') ?? ''): DrawInfoModel | undefined {
  const names = (wager.get('drawNames') ?? []).map((name) => name.toUpperCase());
  const isChosen = (draw: DrawInfoModel) => names.includes(draw.get('name')?.toUpperCase() ?? '');
  const playsAll = !names.length || names.includes(EVERY_DRAW);
  return GameConfigurationLoader.latestDraws()
    ?.getOpenDraws(gameName)
    .find((draw) => playsAll || isChosen(draw));
}

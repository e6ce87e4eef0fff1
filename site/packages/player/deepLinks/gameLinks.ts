/*
 * Opens what a link about a game asks for: the game's page, a playslip with chosen numbers, or an
 * e-instant game. Draw games are looked up through one helper that waits for the configuration,
 * and e-instants are looked up in their catalog. Whatever can't be found ends in the same error
 * for the player.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { mobileapp } from 'site/core/mobileapp';
import { getGamePageUrl } from 'site/core/utils/common/gamePages';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { URLUtils } from 'site/core/utils/common/URLUtils';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { generateQCode } from 'site/game/common/utils/wager/handOff';
import { EinstantsActionManager } from 'site/game/einstants/utils/EinstantsActionManager';
import { EinstantsCatalogUtils } from 'site/game/einstants/utils/EinstantsCatalogUtils';
import { isSameVersion } from 'site/game/einstants/utils/sameGame';
import { invalidLink, valuesOf } from './readLink';
import { wagerOfLink } from './wagerOfLink';

/** The link's page is named after the game. */
export async function launchGame(url: string) {
  const game = await gameCalled(URLUtils.getPageName(url.replace(/\/?([?#].*)?$/s, '')));
  const route = getGamePageUrl(game.classname);
  mobileapp.redirectAfterLoad = route;
  NavigationUtils.redirect(route);
}

/** Shows numbers that were chosen elsewhere as a playslip. */
export async function generateQRCode(url: string) {
  // Happens before the link is read, so the player is on the home page even when the link is then
  // refused.
  if (!NavigationUtils.isHomePage()) NavigationUtils.redirect('#');
  const values = valuesOf(url);
  const game = await gameCalled(values.gameName);
  // The wager's limits and prices come from the game's rules, so these must be there before
  // wagerOfLink runs.
  await GameConfigurationLoader.requireRules([game]);
  generateQCode(wagerOfLink(game, values));
}

/** Opens an e-instant game in the version that is on sale. */
export async function openRevealDetailsPage(url: string) {
  if (!MobileConfig.allowEInstants) throw invalidLink();
  const { id, versionId } = valuesOf(url);
  const catalog = await EinstantsCatalogUtils.getCatalogItems(true);
  const game = catalog.find(({ attributes }) => isSameVersion(attributes, { id, versionId }));
  if (!game) throw invalidLink();
  await EinstantsActionManager.itemClickHandler(game);
}

/** Content has the last word on which games there are. */
async function gameCalled(name = '') {
  // Without this wait, a link that starts the app could be refused because the games aren't known
  // yet.
  await GameFlowConfigurationManager.isLoaded();
  const game = GameConfigurationManager.getGameConfiguration(name);
  if (!game) throw invalidLink();
  return game;
}

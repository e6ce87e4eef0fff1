import { mobileapp } from 'site/core/mobileapp';
import { getGamePageUrl } from 'site/core/utils/common/gamePages';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { URLUtils } from 'site/core/utils/common/URLUtils';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { EinstantGamesServiceManager } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { generateQCode } from 'site/game/common/utils/wager/handOff';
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
  goHome();
  const values = valuesOf(url);
  const game = await gameCalled(values.gameName);
  await GameConfigurationLoader.requireRules([game]);
  generateQCode(wagerOfLink(game, values));
}

/** The home page launches e-instant games. */
export async function openRevealDetailsPage(url: string) {
  goHome();
  const { id, versionId } = valuesOf(url);
  const { model: catalog } = await EinstantGamesServiceManager.getEinstants(true);
  const game = catalog.find((each) => String(each.get('id')) === id && String(each.get('versionId')) === versionId);
  if (!game) throw invalidLink();
  MessageBus.publish(MessageBus.EVENTS.LAUNCH_EINSTANT_GAME, game);
}

function goHome() {
  if (!NavigationUtils.isHomePage()) NavigationUtils.redirect('#');
}

/** Content has the last word on which games there are. */
async function gameCalled(name = '') {
  await GameFlowConfigurationManager.isLoaded();
  const game = GameConfigurationManager.getGameConfiguration(name);
  if (!game) throw invalidLink();
  return game;
}

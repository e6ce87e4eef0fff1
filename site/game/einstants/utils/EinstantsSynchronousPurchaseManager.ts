import { MobileConfig } from 'site/config/MobileConfig';
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { EinstantRevealSummary } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { EinstantWagerModel } from 'site/externalServices/qz/models/EinstantWagerModel';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { EinstantGamesServiceManager } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { ErrorMessagesHelper } from 'site/externalServices/qz/utils/ErrorMessagesHelper';
import { RevealManager } from 'site/game/common/managers/RevealManager';
import { texts } from 'site/nls/i18n';
import { refreshAfterGame } from '../launch/afterGame';
import { buyQuestion, mayPlayEinstants } from '../launch/EinstantConfigProviderUtils';
import { heldGame, launchGame } from '../launch/launchGame';
import { offerDeposit, tellError } from '../launch/tellPlayer';
import { askForSpots } from '../views/EinstantSpotsPopupView';
import { alone, answerTo, buyAs } from './BaseEinstantsPurchaseManager';
import { EinstantsCatalogUtils } from './EinstantsCatalogUtils';
import type { EinstantsPurchaseManager } from './EinstantsPurchaseManager';
import { gameOnSale } from './sameGame';

const PLACE_WAGER = 'ERROR.OVK.DrawGames.Wagers.placeWager';

/** Buys at the games' own servers: in phase 1 the app places the wager before the game starts, in phase 2 the game does. */
export const EinstantsSynchronousPurchaseManager: EinstantsPurchaseManager = {
  buyWager: () => alone(() => buyAs([MobileConfig.registrationLevels.FULL], EinstantsSynchronousPurchaseManager, buy)),
  tryWager: () => alone(tryForFree),
  launchUnfinishedGame: () => alone(resume),
  hasPermission: async () => true,
  initializeProtocol: async () => undefined,
  _checkForUnfinishedGame: () => alone(explainUnfinished),
};

async function buy() {
  if (await offerUnfinishedGame()) return;
  if (mayPlayEinstants() === false) return tellError(texts.activateAccount);
  await start();
}

function tryForFree() {
  RevealManager.setIsTryMode(true);
  return start();
}

const resume = () => launchGame(EinstantsSynchronousPurchaseManager, true);

async function start() {
  const ticket = MobileConfig.harnwickPhase === 1 ? await buyBeforeLaunch() : new EinstantWagerModel();
  if (!ticket) return;
  RevealManager.setTicket(ticket);
  RevealManager.setSuspendedWO(false);
  await launchGame(EinstantsSynchronousPurchaseManager);
}

/** Nothing where the player has said no, or the platform has. */
async function buyBeforeLaunch(): Promise<EinstantWagerModel | undefined> {
  const game = { ...heldGame() };
  const isTry = RevealManager.getIsTryMode();
  if (game.gameGroups?.includes('Keno')) {
    game.spots = await answerTo(askForSpots());
    if (!game.spots) return undefined;
  } else if (!isTry) {
    const question = { header: texts.eInstantBuyConfirmTitle, body: buyQuestion(game) };
    if (!(await answerTo(GlobalMessageNotifier.askToConfirm(question)))) return undefined;
  }
  try {
    const placing = EinstantGamesServiceManager.placeEinstanceWager(new EinstantRevealSummary(game), isTry);
    return (await whileWaiting(placing)).model;
  } catch (error) {
    if (!(error instanceof ServiceError)) throw error;
    await tellOfRefusal(error);
    return undefined;
  }
}

async function tellOfRefusal({ code, reply, message, model }: ServiceError) {
  const textOf = (name: string) => ErrorMessagesHelper.translateOVKErrorMessage(`${PLACE_WAGER}.${name}`, reply);
  switch (String(code ?? reply.body?.Exception?.Id)) {
    case 'UNFINISHED_GAME_VALIDATION_ERROR':
    case '2000201':
    case '2000203':
      return explainUnfinished();
    case 'GEO_COMPLIANCE_OPT_IN_REQUIRED':
      return tellError(textOf('GEO_COMPLIANCE_OPT_IN_REQUIRED'), '#player/managepersonalinfo/mobile');
    case 'OVER_QUOTA':
    case '2001':
      return tellError(textOf('OVER_QUOTA'));
    case 'INSUFFICIENT_BALANCE':
    case '1601':
      return offerDeposit();
  }
  const wasForMoney = model instanceof EinstantWagerModel && !model.isTryType();
  if (!wasForMoney || (reply.status > 0 && reply.status < 500)) return tellError(message);
  // Nobody knows whether it was charged: "please try again" could cost the price twice.
  tellError(texts.cannotConfirmWagerError);
  void refreshAfterGame();
}

/** The platform has refused for an unfinished game; the player hears so also where its history names none. */
async function explainUnfinished() {
  if (!(await offerUnfinishedGame())) tellError(texts.eInstantUnfishedGamePopupMessage);
}

/** Whether the player has a game to finish first. The chosen one stays in hand unless the player takes that up. */
async function offerUnfinishedGame(): Promise<boolean> {
  const { model: wagers } = await whileWaiting(EinstantGamesServiceManager.getEinstanceUnfinishedWagers());
  const wager = wagers.first();
  if (!wager) return false;

  const catalog = await whileWaiting(EinstantsCatalogUtils.getCatalogItems());
  const game = gameOnSale(wager.attributes, catalog);
  const question = {
    header: texts.eInstantUnfishedGamePopupHeader,
    body: texts.eInstantUnfishedGamePopupMessage,
    confirmButtonLabel: texts.playNow,
    hideCancelButton: true,
  };
  if (!game) {
    tellError(texts.eInstantUnfishedGameNotSupported);
  } else if (await answerTo(GlobalMessageNotifier.askToConfirm(question))) {
    RevealManager.setIsTryMode(wager.isTryType());
    RevealManager.setReveal(game);
    RevealManager.setTicket(wager);
    await resume();
  }
  return true;
}

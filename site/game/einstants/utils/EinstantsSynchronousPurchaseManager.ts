/*
 * Takes the player from a tap to a running game, or to the message that says why there is none. A
 * purchase first passes the checks for exclusion, an unfinished game and permission, while a try
 * goes straight to start. There a ticket is obtained, put into RevealManager together with its
 * flags, and only then is the game launched. Buying, trying, resuming and explaining an unfinished
 * game each run inside alone, so the helpers below call one another directly and never through the
 * public entries.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { asPayment } from 'site/core/utils/session/payment';
import { pageVisit, whileOnPage } from 'site/core/views/pageVisit';
import { EinstantRevealSummary } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { EinstantWagerModel } from 'site/externalServices/qz/models/EinstantWagerModel';
import { outcomeOf, ServiceError } from 'site/externalServices/qz/services/callService';
import { EinstantGamesServiceManager, priceOf } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { ErrorMessagesHelper } from 'site/externalServices/qz/utils/ErrorMessagesHelper';
import { endingTickets } from 'site/externalServices/qz/utils/endingTickets';
import { RevealManager } from 'site/game/common/managers/RevealManager';
import { tellIfExcluded } from 'site/game/common/utils/purchase/buyer';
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
import { takeInHand } from './takeInHand';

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

/**
 * The order matters: an excluded player is not even asked about an unfinished game, and a game to
 * finish ends the purchase whatever the player answers. Permission is compared with false, so an
 * answer that is merely undefined does not stop anyone.
 */
async function buy() {
  if (tellIfExcluded()) return;
  if (await offerUnfinishedGame()) return;
  if (mayPlayEinstants() === false) return tellError(texts.activateAccount);
  await start();
}

function tryForFree() {
  // Must be set before start, since buyBeforeLaunch reads it to decide on the question and on the
  // kind of wager.
  RevealManager.setIsTryMode(true);
  return start();
}

/**
 * Called directly from offerUnfinishedGame, which already runs inside alone; launchUnfinishedGame
 * would enter that guard a second time.
 */
const resume = () => launchGame(EinstantsSynchronousPurchaseManager, true);

async function start() {
  // Outside phase 1 an empty model stands for the ticket that the game itself will buy.
  const ticket = MobileConfig.harnwickPhase === 1 ? await buyBeforeLaunch() : new EinstantWagerModel();
  if (!ticket) return;
  RevealManager.setTicket(ticket);
  RevealManager.setSuspendedWO(false);
  await launchGame(EinstantsSynchronousPurchaseManager);
}

/** Nothing where the player has said no, or the platform has. */
async function buyBeforeLaunch(): Promise<EinstantWagerModel | undefined> {
  // A copy, because spots and price are written to it below and the held game must keep its own
  // values.
  const game = { ...heldGame() };
  const isTry = RevealManager.getIsTryMode();
  if (game.gameGroups?.includes('Keno')) {
    game.spots = await answerTo(askForSpots());
    if (!game.spots) return undefined;
  }
  // Worked out after the spots are known, so the question and the wager use the same price.
  game.price = priceOf(game);
  if (!isTry) {
    const question = { header: texts.eInstantBuyConfirmTitle, body: buyQuestion(game) };
    if (!(await answerTo(GlobalMessageNotifier.askToConfirm(question)))) return undefined;
  }
  // A function, not a promise: the request leaves only when it is called, which lets asPayment
  // start it. A try costs nothing and goes without asPayment.
  const place = () =>
    whileWaiting(EinstantGamesServiceManager.placeEinstanceWager(new EinstantRevealSummary(game), isTry));
  // Remembered before the request. If the player has moved on when the answer comes, the game is
  // not opened on the wrong page.
  const page = pageVisit.current();
  try {
    const placed = await (isTry ? place() : asPayment(place, true));
    if (page === pageVisit.current()) return placed?.model;
    // The browser's own way back leads off the page of a payment, too. The ticket waits in the lobby.
    if (placed && !isTry) tellOfUnknown();
  } catch (error) {
    if (!(error instanceof ServiceError)) throw error;
    await tellOfRefusal(error);
  }
  return undefined;
}

async function tellOfRefusal(refusal: ServiceError) {
  const { code, reply, message, model } = refusal;
  const textOf = (name: string) => ErrorMessagesHelper.translateOVKErrorMessage(`${PLACE_WAGER}.${name}`, reply);
  // String makes the number 1601 and the text '1601' the same case. Without a code the reply's
  // exception id decides, and where both are missing no case matches.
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
  // Only a wager for money whose outcome is unknown gets the careful text; a try or a definite
  // refusal shows the service's message.
  const wasForMoney = model instanceof EinstantWagerModel && !model.isTryType();
  if (wasForMoney && outcomeOf(refusal) === 'unknown') tellOfUnknown();
  else tellError(message);
}

/** Nobody knows whether it was charged: "please try again" could cost the price twice. */
function tellOfUnknown() {
  tellError(texts.cannotConfirmWagerError);
  void refreshAfterGame();
}

/** The platform has refused for an unfinished game; the player hears so also where its history names none. */
async function explainUnfinished() {
  if (await offerUnfinishedGame()) return;
  tellError(endingTickets.ids.size ? texts.eInstantGameEnding : texts.eInstantUnfishedGamePopupMessage);
}

/** Whether the player has a game to finish first. The chosen one stays in hand unless the player takes that up. */
async function offerUnfinishedGame(): Promise<boolean> {
  const { model: wagers } = await whileOnPage(whileWaiting(EinstantGamesServiceManager.getEinstanceUnfinishedWagers()));
  // Only the first unfinished wager is offered; any others come up at the next purchase.
  const wager = wagers.first();
  if (!wager) return false;

  const catalog = await whileOnPage(whileWaiting(EinstantsCatalogUtils.getCatalogItems()));
  const question = {
    header: texts.eInstantUnfishedGamePopupHeader,
    body: texts.eInstantUnfishedGamePopupMessage,
    confirmButtonLabel: texts.playNow,
    hideCancelButton: true,
  };
  if (!gameOnSale(wager.attributes, catalog)) {
    tellError(texts.eInstantUnfishedGameNotSupported);
  } else if (await answerTo(GlobalMessageNotifier.askToConfirm(question))) {
    // Comes before resume, which is given no ticket.
    takeInHand(wager, catalog);
    await resume();
  }
  // True also where the game is off sale or the player said no, so the caller stops in these cases
  // too.
  return true;
}

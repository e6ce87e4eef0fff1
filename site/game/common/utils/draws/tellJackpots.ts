/*
 * Fetches the draws and shows the player one message with the top prize of the games that have an
 * open draw. An error on the way is shown as a failure instead.
 */
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { whileOnPage } from 'site/core/views/pageVisit';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

/** Answers the player who asked the phone for the jackpots: one line for each game that is open. */
export async function tellJackpots() {
  try {
    const { model: draws } = await whileOnPage(services.getDrawInfo());
    // flatMap drops a game that gives an empty list: one without an `apiName`, without an open
    // draw, or with neither a jackpot above 0 nor a `maxPayout`.
    const lines = Object.values(GameConfigurationManager.getAllGames()).flatMap(({ apiName, displayName, i18n }) => {
      const draw = apiName ? draws.getOpenDrawByGameName(apiName) : undefined;
      if (!draw) return [];
      const hasJackpot = Number(draw.get('estimatedJackpot')) > 0;
      const prize = hasJackpot ? texts.currencySymbol + draw.getFormattedEstimatedJackpot() : i18n?.maxPayout;
      return prize ? `${escapeHtml(displayName)}: ${prize}` : [];
    });
    // The lines are joined as markup, which is why the name is escaped above. If no game has a
    // line, the message still appears, with an empty text.
    GlobalMessageNotifier.showInfo(lines.join('<br/>'), texts.jackpots);
  } catch (error) {
    GlobalMessageNotifier.showFailure(error);
  }
}

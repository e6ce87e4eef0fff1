/*
 * Shows the page of details for one record of the games' history, with a way back to the list of
 * games. HistoryDetailView calls readDetails and draws the card that it gives.
 */
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { detailsHeader, factSheet } from '../utils/facts';
import { HISTORY } from '../utils/HistoryUtils';
import { describeTransaction } from '../utils/ticketFacts';
import { HistoryDetailView } from './HistoryDetailView';

/** One wager, prize or cancellation. */
export class GameDetailView extends HistoryDetailView {
  override header() {
    return detailsHeader('gameDetailsTitle', `${HISTORY}/games`);
  }

  override async readDetails(id: string) {
    // describeTransaction looks the game up at once, so both have to be there; without the
    // configuration a known game would go by its product number.
    const [{ model }] = await Promise.all([services.getPlayerWagerData(id), GameConfigurationLoader.whenLoaded()]);
    return [factSheet(describeTransaction(model))];
  }
}

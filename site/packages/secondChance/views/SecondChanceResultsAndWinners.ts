/*
 * Lists draws by their winners: the chosen type and period go to getWinners, each draw's fact is
 * its number of winners, and the details view named here belongs to this list.
 */
import type { SecondChanceDraw } from 'site/externalServices/qz/models/SecondChanceModels';
import { texts } from 'site/nls/i18n';
import { type Filter, type FilterSettings, periods } from '../filters/SecondChanceFilterWidget';
import type { Fact } from '../utils/formats';
import { SecondChanceGameManager } from '../utils/SecondChanceGameManager';
import { DrawListView } from './DrawListView';
import { SecondChanceResultsAndWinnersDetailsView } from './SecondChanceResultsAndWinnersDetailsView';

export class SecondChanceResultsAndWinners extends DrawListView {
  override get title() {
    return texts.resultsAndWinners;
  }

  override filterSettings(): FilterSettings {
    // Neither sort choices nor a picker topic are given, unlike in the list of draws and prizes,
    // so the order isn't the player's to choose here.
    return { rangesTitle: texts.drawsToBeShown, ranges: periods(), firstRange: 'lastyear' };
  }

  protected override get detailsView() {
    return SecondChanceResultsAndWinnersDetailsView;
  }

  protected override read({ type, range }: Filter) {
    return SecondChanceGameManager.getWinners(type, range);
  }

  protected override factOf({ totalWinners }: SecondChanceDraw): Fact {
    return [texts.numberOfWinners, totalWinners];
  }
}

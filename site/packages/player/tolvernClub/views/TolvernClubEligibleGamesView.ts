/*
 * Lists scratch games in an order that the player picks. Each choice means a new read: `order` is
 * set, readGames builds its query from it, and the reply replaces `games` before the page is drawn
 * again. When choices overlap, the last one wins.
 */
import { BaseView } from 'site/core/views/BaseView';
import { FilterBar } from 'site/core/widgets/FilterBar';
import type { SecondChanceGamesCollection } from 'site/externalServices/qz/models/SecondChanceModels';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { type Group, groupCalled, promotions } from '../config';
import ClubPageTmpl from '../templates/ClubPageTmpl.html';
import EligibleGamesTmpl from '../templates/EligibleGamesTmpl.html';
import { generalFailure } from '../utils/generalFailure';
import { CLUB_HOME } from '../utils/routes';

/** The platform sorts; each order has the name of its text. */
const eligibleGamesSortingOptions = {
  GAME_NUMBER_ASC: ['siteGameId', 'asc'],
  GAME_NUMBER_DSC: ['siteGameId', 'desc'],
  GAME_NAME_ASC: ['gameName', 'asc'],
  GAME_NAME_DSC: ['gameName', 'desc'],
  COST_ASC: ['cost', 'asc'],
  COST_DSC: ['cost', 'desc'],
};

type Order = keyof typeof eligibleGamesSortingOptions;

/** The scratch games whose tickets a promotion takes. */
export class TolvernClubEligibleGamesView extends BaseView {
  declare private group: Group | undefined;
  declare private order: Order;
  declare private games: SecondChanceGamesCollection;

  override get viewName() {
    return 'tolvernClub-eligibleGame';
  }

  override get failureUrl() {
    return this.group ? promotions()[this.group].home : CLUB_HOME;
  }

  override async handlePageChange(contextName?: string) {
    // Without a known group the page still works: it asks for the games of ALL, bears the title of
    // GLF and leads back to the club's home.
    this.group = groupCalled(contextName);
    this.order = 'GAME_NAME_ASC';
    this.games = await this.readGames();
    await this.changePage();
  }

  override render() {
    this.renderPanels({ backUrl: this.failureUrl }).renderTemplate(ClubPageTmpl, {
      title: promotions()[this.group ?? 'GLF'].title,
      heading: texts.tolvernClubSection.eligibleGamesSubTitle,
      content: this.compileTemplate(EligibleGamesTmpl, { games: this.games.toJSON() }),
    });
    const orders = Object.keys(eligibleGamesSortingOptions) as Order[];
    // The filter bar is made anew with every drawing, so it is handed the current order or the
    // player's choice would be lost.
    this.addPart(
      new FilterBar({
        el: this.$('[data-qz-selector=sort]')[0],
        sortChoices: orders.map((order) => ({ order, name: texts.Sorting[order] })),
        order: this.order,
        sortCallback: (order: Order) => this.sort(order),
      }),
    ).render();
    return this;
  }

  private async sort(order: Order) {
    // Set before the read, which takes its query from it; it also marks the latest choice for the
    // checks below.
    this.order = order;
    try {
      const games = await this.whileShown(this.readGames());
      // If COST_ASC is chosen and then GAME_NAME_ASC, the reply for the cost finds another order
      // here and is dropped, even when it comes last.
      if (order !== this.order) return;
      this.games = games;
      this.render();
    } catch (error) {
      // An overtaken read fails silently, since the player no longer waits for it.
      if (order === this.order) this.showFailure(error, this.failureUrl);
    }
  }

  private readGames() {
    // GAME_NAME_DSC, for example, gives the column "gameName" and the direction "desc".
    const [column, direction] = eligibleGamesSortingOptions[this.order];
    const query = {
      'group-name': this.group === 'GLF' ? 'GLF' : 'ALL',
      'sort-columns': column,
      'sort-orders': direction,
    };
    return services.getAllSecondChanceGames({ query }).catch(generalFailure);
  }
}

/*
 * Shows the player's favorite wagers and lets each be edited, shown as a playslip, put into the
 * cart, bought at once or deleted. The list is drawn as soon as the wagers are read, even where a
 * game's rules are not loaded; `followRules` then loads them and patches the articles in place.
 * Actions that use a wager go through `withRules`, which gets missing rules first, while deleting
 * needs only the id. Handlers find their favorite by the `data-favorite-id` around the tapped
 * element, looked up in the shared `favorites` array, which `readList` supplies anew on each
 * reading.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { $, type DomEvent } from 'site/core/framework';
import { inDollars } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { awaitScript } from 'site/core/utils/loader/awaitScript';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { BaseView } from 'site/core/views/BaseView';
import type { FavoriteWagerModel } from 'site/externalServices/qz/models/FavoriteWagerModel';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import type { GameConfig } from 'site/game/common/GameConfig';
import { FavoritesManager, readFavorites } from 'site/game/common/managers/FavoritesManager';
import WagerDetailsTmpl from 'site/game/common/templates/WagerDetailsTmpl.html';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { generateBoards } from 'site/game/common/utils/wager/boardRows';
import { isQPRow } from 'site/game/common/utils/wager/boards';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { generateQCode } from 'site/game/common/utils/wager/handOff';
import { calculateWagerPrice } from 'site/game/common/utils/wager/prices';
import { putIntoCart } from 'site/game/common/utils/wager/putIntoCart';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { summaryOf, toggleDetails } from 'site/game/common/utils/wager/wagerCard';
import { describeWager } from 'site/game/common/utils/wager/wagerDetails';
import { texts } from 'site/nls/i18n';
import MyFavoritesTmpl from '../templates/MyFavoritesTmpl.html';

/** The wagers that the player keeps, newest first. */
export class MyFavoritesView extends BaseView {
  declare private favorites: FavoriteWagerModel[];

  override get viewName() {
    return 'my-favorites';
  }

  override get className() {
    return 'stack';
  }

  override events() {
    return {
      'click [data-qz-selector=wager-details-trigger]': this.showDetails,
      'click [data-qz-selector=editTicket]': this.editTicket,
      'click [data-qz-selector=showPlayslipPopupForWager]': this.showPlayslip,
      'click [data-qz-selector=addToCartBtn]': this.addToCart,
      'click [data-qz-selector=quickBuyBtn]': this.buyNow,
      'click [data-trigger=deleteWager]': this.deleteWager,
      'click [data-qz-selector=showAllGamesPopup]': this.createFavorite,
    };
  }

  override messageBusEventHandlers() {
    return this.atSignIn(this.refresh);
  }

  override async handlePageChange() {
    FavoritesManager.resetState();
    WagerManager.deleteWagerModel();
    WagerManager.deleteSubscriptionModel();
    // `render` maps over `favorites`, so the array has to be filled before the page is changed.
    this.favorites = await readList();
    // One favorite whose game lacks rules is enough to start the later load. An empty list starts
    // none, because `every` is true for it.
    const lacksRules = !this.favorites.every(hasRules);
    await this.changePage();
    // Not awaited, so the page doesn't wait for the rules. If they fail to load, the list stays
    // usable with the prices that were stored, and only a warning is logged.
    if (lacksRules) this.followRules().catch((error) => console.warn('[favorites] shown without rules', error));
  }

  override render() {
    this.renderPanels({ title: texts.myFavorites, backUrl: '#', showNav: true });
    return this.renderTemplate(MyFavoritesTmpl, {
      favorites: this.favorites.map(toItem),
      isSold: MobileConfig.allowWagering,
    });
  }

  async refresh() {
    try {
      // The array is replaced only when the reading succeeds; a failure leaves the old favorites
      // in place and goes to `showFailure`.
      this.favorites = await this.whileShown(readList());
      this.render();
    } catch (error) {
      this.showFailure(error, '#');
    }
  }

  showDetails(event: DomEvent) {
    toggleDetails(event, texts.seeDetails);
  }

  editTicket(event: DomEvent) {
    return this.withRules(event, (favorite) => {
      const wager = favorite.get('wager');
      // The route below names only the game, the step and the pick method, so the wager and its
      // favorite are handed over through the two managers before the redirect.
      WagerManager.edit(wager, '#myFavorites');
      FavoritesManager.putFavoriteWagerModel(favorite);
      NavigationManager.reset();
      // One row that isn't a quick pick makes the whole wager handpicked: of three rows with two
      // quick picks, the wizard opens as `handpicked`.
      const pickMethod = wager.get('rows').every(isQPRow) ? 'quickpick' : 'handpicked';
      NavigationUtils.redirect(`#game/${gameOf(wager).classname}/wizard/2/${pickMethod}/edit`);
    });
  }

  showPlayslip(event: DomEvent) {
    return this.withRules(event, (favorite) => generateQCode(favorite.get('wager')));
  }

  addToCart(event: DomEvent) {
    return this.withRules(event, async (favorite) => {
      const wager = favorite.get('wager');
      const game = gameOf(wager) as GameConfig;
      // A favorite goes in as one new wager, with a fresh subscription model of its own.
      const finished = { game, wager, subscription: new SubscriptionModel(), quantity: 1, isEditing: false };
      await this.leadTo(putIntoCart(finished, texts.shoppingCartMaxReached));
    });
  }

  buyNow(event: DomEvent) {
    return this.withRules(event, async (favorite) => {
      // The purchase code is imported on demand, so opening the list doesn't have to load it.
      const { quickBuyManager } = await this.whileShown(
        awaitScript(import('site/game/common/utils/purchase/quickBuyManager')),
      );
      quickBuyManager.buyFavorite(favorite.get('wager'));
    });
  }

  async deleteWager(event: DomEvent) {
    // Taken before the question is asked, because a refresh can replace `favorites` while the
    // player decides.
    const id = this.favoriteAt(event.currentTarget)?.id;
    const { deleteFavoriteHeader: header, deleteFavoriteItem: body, decline: cancelButtonLabel } = texts;
    if (!(await this.askToConfirm({ header, body, cancelButtonLabel }))) return;
    // The list is read again only after the deletion went through; otherwise the favorite stays on
    // the screen.
    if (await this.carryOut(() => services.deleteFavoriteWagerById(id ?? ''))) await this.refresh();
  }

  createFavorite() {
    SiteAnalyticsManager.execute('favorites_buttonClick', { label: 'add new favorite', shortlabel: 'addnewfavorite' });
    NavigationManager.reset();
    NavigationUtils.redirect('#selectFavoriteGames');
  }

  /** The list stands without the rules of its games. When they come, it changes only what they tell, under no finger. */
  private async followRules() {
    await this.whileShown(GameConfigurationLoader.loadGameRuleSets());
    // Read again after the load, since `readList` also removes invalid favorites and the new rules
    // can change which those are.
    this.favorites = await this.whileShown(readList());
    const articles = this.$('[data-favorite-id]').get();
    // Patching works only while articles and favorites match in number. With 5 articles and 4
    // favorites left, one has to disappear, so the whole list is drawn again.
    if (articles.length !== this.favorites.length) return void this.render();
    for (const article of articles) {
      const favorite = this.favoriteAt(article);
      // An article whose id is not in the new array keeps what it shows.
      if (!favorite) continue;
      // `toItem` runs again for each favorite, now with rules, so the cost is calculated and the
      // details list the wager's options. Only these three places are replaced; the article and
      // its buttons stay the same elements.
      const { cost, boards, details } = toItem(favorite);
      $('[data-qz-selector=cost]', article).text(cost);
      $('[data-qz-selector=boards]', article).html(boards);
      $('[data-qz-selector=facts]', article).html(details);
    }
  }

  /** Read without its rules, a wager knows neither price nor bet type, and may be one that its game no longer takes. */
  private withRules({ currentTarget }: DomEvent, use: (favorite: FavoriteWagerModel) => unknown) {
    return this.carryOut(async () => {
      const tapped = this.favoriteAt(currentTarget);
      if (tapped && !hasRules(tapped)) {
        // Only the tapped game's rules are required at this point. `followRules` then loads the
        // rule sets and brings the list up to date before the wager is used.
        await this.whileShown(GameConfigurationLoader.requireRules([gameOf(tapped.get('wager'))]));
        await this.followRules();
      }
      // Looked up a second time, because `followRules` puts new models into `favorites` and may
      // have dropped the tapped one. In that case `use` isn't called and nothing happens.
      const favorite = this.favoriteAt(currentTarget);
      if (favorite) await use(favorite);
    });
  }

  private favoriteAt(element: HTMLElement) {
    const id = $(element).closest('[data-favorite-id]').attr('data-favorite-id');
    // The attribute is text, so ids are compared as strings: 17 matches "17". For an element
    // outside an article `id` is undefined, which equals no string, so nothing is found.
    return this.favorites.find((favorite) => String(favorite.id) === id);
  }
}

/** A game that the app has no more can't be played: its favorites wait for it to come back. */
async function readList() {
  // Has to come before the reading below, so that the removed wagers are not in the list.
  await FavoritesManager.removeInvalidFavoriteWagers();
  const madeAt = (favorite: FavoriteWagerModel) => favorite.get('_dateCreated') ?? 0;
  // Sorted oldest first and then turned round. A favorite without a date counts as 0 and ends up
  // last. Equal dates come out in the reverse of the order read: a and b, both at 1, and c at 3
  // give c, b, a.
  return (await readFavorites()).sort((one, other) => madeAt(one) - madeAt(other)).reverse();
}

/**
 * Asks the game each time and keeps no answer, so the same favorite passes once its rules have
 * arrived.
 */
const hasRules = (favorite: FavoriteWagerModel) => gameOf(favorite.get('wager')).isGameMatrixLoaded;

function toItem(favorite: FavoriteWagerModel) {
  const wager = favorite.get('wager');
  // Without the rules only the price that it was kept with is known.
  const cost = inDollars((hasRules(favorite) && calculateWagerPrice(wager)) || (wager.get('price') ?? 0));
  const options = hasRules(favorite) ? describeWager(wager) : [];
  // The total is added in both cases, so without rules the details consist of this one line.
  const details = [...options, { label: texts.favoritesDetails.totalPrice, value: cost }];
  return {
    game: gameOf(wager),
    id: favorite.id,
    cost,
    plays: summaryOf(wager),
    details: WagerDetailsTmpl({ details }),
    boards: generateBoards(wager, { marks: 'board' }),
  };
}

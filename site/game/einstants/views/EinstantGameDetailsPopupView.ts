/*
 * Shows one game in a popup whose lower half holds either the tabs about the game or the ticket
 * picker. Opening it draws the tabs; the add button swaps them for the picker and back, and that
 * button's `aria-expanded` attribute is what tells which of the two is there. Each swap begins by
 * clearing the place. What is chosen in the picker goes through `putIntoCart` to `addToCart`, and
 * the player then moves on to the cart. Playing and trying are left to the purchase manager.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { watchPictures } from 'site/core/views/pictures';
import { readInto } from 'site/core/views/readInto';
import { SocialSharingWidget } from 'site/core/widgets/SocialSharingWidget';
import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { tellError } from '../launch/tellPlayer';
import EinstantGameInfoPopupTmpl from '../templates/EinstantGameInfoPopupTmpl.html';
import { EinstantImageURLResourceResolver } from '../utils/EinstantImageURLResourceResolver';
import { purchaseManager } from '../utils/EinstantsPurchaseManagerFactory';
import { readGameContent, topPrizeOf } from '../utils/gameDetails';
import { addToCart, roomForTickets } from '../utils/gamesForLater';
import { EinstantDetailTabsWidget } from './EinstantDetailTabsWidget';
import { gamePicture } from './gamePicture';
import { TicketPickerView } from './TicketPickerView';
import './gameDetails.css';

const ADD = '[data-qz-selector=add]';

/** The game in hand, the `reveal` of its parameters: to be tried, played, or bought for later. */
export class EinstantGameDetailsPopupView extends BasePopupView {
  override get popupType() {
    return 'einstant';
  }

  override events() {
    return {
      'click [data-qz-selector=play]': this.play,
      'click [data-qz-selector=try]': () => purchaseManager().tryWager(),
      [`click ${ADD}`]: this.secondaryDataPicker,
    };
  }

  override getTemplate() {
    const { game } = this;
    const prize = topPrizeOf(game);
    const promise = MobileConfig.multipleEinstantsCheckout
      ? `${texts.winUpTo} ${prize}!`
      : format(texts.winupto, prize);
    // A game that names no top prize hands the template an empty string here, which keeps out a
    // promise built around nothing.
    return (data: Fields) =>
      EinstantGameInfoPopupTmpl({ ...data, name: game.name, picture: gamePicture(game), promise: prize && promise });
  }

  override afterOpen() {
    const { game } = this;
    watchPictures(this.$el);
    void this.showTabs();
    void SocialSharingWidget.addTo(this, 'EinstantGamePage', () => ({
      message: [game.name, MobileConfig.serviceHostExact],
      image: [EinstantImageURLResourceResolver.getGameImage(game).replace(/\s/g, '')],
    }));
  }

  async play() {
    const { venuo, disableEinstantsWagering } = MobileConfig;
    const manager = purchaseManager();
    if (venuo && disableEinstantsWagering) return tellError(texts.einstantsPurchaseDisabled);
    // A permission check that fails counts as a refusal. Outside `venuo` nothing is asked, and the
    // purchase starts at once.
    if (venuo && !(await manager.hasPermission().catch(() => false))) return tellError(texts.pleaseGrantPermissions);
    return manager.buyWager();
  }

  /** The picker and the tabs take turns in one place. */
  secondaryDataPicker() {
    if (this.$(ADD).attr('aria-expanded') === 'true') return this.showTabs();
    return this.carryOut(async () => {
      // Read before the lower half is cleared: with a full cart or an account that may not play,
      // this throws and the tabs stay in place.
      const room = await roomForTickets();
      const picker = new TicketPickerView({
        game: this.game,
        room,
        addToCartCallback: (amount: number, count: number) => this.putIntoCart(amount, count),
        cancelCallback: () => {
          // The focus moves to the button first, because `showTabs` removes the picker that the
          // player has just used.
          this.$(ADD).trigger('focus');
          return this.showTabs();
        },
      });
      this.clearLowerHalf(true).append(this.addPart(picker).render().el);
      picker.el.scrollIntoView({ block: 'nearest' });
    }, this.$(ADD));
  }

  /**
   * Adding may succeed in part. Of 5 tickets with 3 saved, `addToCart` gives 3, the player is told
   * of 3 out of 5 and still goes to the cart. With none saved it throws, and the popup stays open
   * with its message scrolled into view.
   */
  private async putIntoCart(amount: number, count: number) {
    let added = 0;
    const isDone = await this.carryOut(async () => {
      added = await addToCart(this.game, amount, count);
    });
    if (!isDone) return this.$('#message')[0]?.scrollIntoView({ block: 'nearest' });
    // The popup may have been closed while the tickets were being saved. They stay in the cart,
    // but the player isn't taken there.
    if (!this.el.isConnected) return;
    const message = format(texts.addedInPart, added, count);
    if (added < count) GlobalMessageNotifier.queueMessage({ message, title: texts.failureCallbackGenericTitle });
    this.leaveFor('#cart');
  }

  private showTabs() {
    const place = this.clearLowerHalf(false);
    return readInto(
      place,
      () => readGameContent(this.game),
      (content) => {
        // Set before the widget is built, since `game` reads these same attributes and the tabs
        // take their texts from them.
        this.templateParams.reveal.set(content);
        place.empty().append(this.addPart(new EinstantDetailTabsWidget({ game: this.game })).render().el);
      },
    );
  }

  private clearLowerHalf(isForPicker: boolean) {
    this.removeParts();
    this.$(ADD).attr('aria-expanded', String(isForPicker));
    return this.$('[data-qz-selector=tabsWrapper]').empty();
  }

  /**
   * Read anew at each use, so that fields set later by `showTabs` are included.
   */
  private get game(): EinstantReveal {
    return this.templateParams.reveal.attributes;
  }
}

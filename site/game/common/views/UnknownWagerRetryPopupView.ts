/*
 * The popup shows a card with a retry button for each wager it is given, and hands the wager of a
 * tapped button to the `retry` function among its parameters. The card's id is the link between
 * the two: it is the wager's place in the list.
 */
import type { DomEvent, Fields } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { cardIdAt, wagerCard, wagerCardEvents } from 'site/game/common/utils/wager/wagerCard';
import { texts } from 'site/nls/i18n';
import RetryButtonTmpl from '../templates/RetryButtonTmpl.html';
import UnknownWagerRetryPopupTmpl from '../templates/UnknownWagerRetryPopupTmpl.html';

/** Wagers that the platform has left unprocessed, each to be sent again or left to it. See `offerUnknownWagers`. */
export class UnknownWagerRetryPopupView extends BasePopupView {
  declare templateParams: { wagers: WagerModel[]; retry(wager: WagerModel): Promise<void> } & Fields;

  override events() {
    return { ...wagerCardEvents, 'click [data-qz-selector=retry-wager]': this.retry };
  }

  override getTemplate() {
    const actions = RetryButtonTmpl({ texts });
    // The place in `wagers` serves as the id, so the list must keep its order while the popup is
    // open.
    const cards = this.templateParams.wagers.map((wager, id) => wagerCard({ wager, id, actions })).join('');
    return (data?: Fields) => UnknownWagerRetryPopupTmpl({ ...data, cards });
  }

  retry(event: DomEvent) {
    const { wagers, retry } = this.templateParams;
    // The id comes out of the page as text and is turned back into a place in the list.
    return this.carryOut(() => retry(wagers[Number(cardIdAt(event))] as WagerModel));
  }
}

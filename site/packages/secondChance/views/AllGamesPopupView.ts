/*
 * Shows the choices passed in as `types` and publishes the tapped one as a whole `Choice`, not
 * just its value, so that a filter can show its name and logo too.
 */
import type { DomEvent, Fields } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BasePopupView } from 'site/core/views/BasePopupView';
import AllGamesPopupTmpl from '../templates/AllGamesPopupTmpl.html';
import GameLogoTmpl from '../templates/GameLogoTmpl.html';
import type { Choice } from '../utils/SecondChanceGameManager';

/** Lets the player pick one of its `types` for a filter, and tells the choice on the bus. */
export class AllGamesPopupView extends BasePopupView {
  override getTemplate() {
    // The logo template goes in as data, for the popup's template to call.
    return (data: Fields) => AllGamesPopupTmpl({ ...data, logo: GameLogoTmpl });
  }

  override events() {
    return { 'click [data-game-value]': this.launchGame };
  }

  launchGame({ currentTarget }: DomEvent) {
    const types: Choice[] = this.templateParams.types;
    const game = types.find(({ value }) => value === currentTarget.dataset.gameValue);
    this.close();
    // The same choice goes out on two topics, so a listener needs to subscribe to just one.
    MessageBus.publish(MessageBus.EVENTS.FILTER_VALUE_CHANGED, game);
    MessageBus.publish(MessageBus.EVENTS.MY_RECENT_ENTRY_FILTER_VALUE_CHANGED, game);
  }
}

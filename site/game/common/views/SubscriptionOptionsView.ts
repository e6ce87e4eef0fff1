/*
 * The card shows the options of a subscription and writes each change straight into the
 * subscription model of `WagerManager`, so the view itself holds no state to be saved. It is drawn
 * at once, and the list of draw days is filled in when the promise in its options settles.
 * `readDrawDays` makes such a list from the draws of the coming week.
 */
import type { DomEvent } from 'site/core/framework';
import { getDateObject } from 'site/core/utils/common/dates';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { BaseSubView } from 'site/core/views/BaseSubView';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import type { GameConfig } from 'site/game/common/GameConfig';
import DrawDaysTmpl from 'site/game/common/templates/DrawDaysTmpl.html';
import SubscriptionOptionsTmpl from 'site/game/common/templates/SubscriptionOptionsTmpl.html';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { texts } from 'site/nls/i18n';

/** What a subscription has besides its wager: the days on which it plays, a name, and whether the account is topped up. */
export class SubscriptionOptionsView extends BaseSubView {
  declare options: { drawDays: Promise<string[]> };

  override get className() {
    return 'card';
  }

  override events() {
    return {
      'change [data-qz-selector=drawDays]': this.changeDrawDay,
      'change [data-qz-selector=subscriptionDescription]': this.changeDescription,
      'change [data-qz-selector=autoTopUp]': this.changeTopUp,
      'click #subscriptionToolTip': this.explain,
    };
  }

  override render() {
    const { description, autoTopUp } = WagerManager.getSubscriptionModel().attributes;
    this.renderTemplate(SubscriptionOptionsTmpl, { description, autoTopUp });
    // Not awaited: the other fields can be used while the days are still being read.
    void this.showDrawDays();
    return this;
  }

  /** At least one day stays. */
  changeDrawDay({ currentTarget }: DomEvent) {
    const box = currentTarget as HTMLInputElement;
    const subscription = WagerManager.getSubscriptionModel();
    // The day is taken out first and added again if ticked, so it can't appear twice.
    const others = (subscription.get('drawDays') ?? []).filter((day) => day !== box.value);
    // With only Monday chosen, unticking it leaves `others` empty, so the box is ticked again and
    // Monday stays. With Monday and Friday, unticking Monday leaves Friday.
    box.checked ||= !others.length;
    subscription.set('drawDays', box.checked ? [...others, box.value] : others);
  }

  changeDescription({ currentTarget }: DomEvent) {
    WagerManager.getSubscriptionModel().set('description', (currentTarget as HTMLInputElement).value);
  }

  changeTopUp({ currentTarget }: DomEvent) {
    WagerManager.getSubscriptionModel().set('autoTopUp', (currentTarget as HTMLInputElement).checked);
  }

  explain() {
    GlobalMessageNotifier.showTooltip(texts.subscriptionToolTipText, texts.subscriptionToolTipTitle);
  }

  /**
   * The model is fetched before the wait, so the days go to the subscription for which the card
   * was drawn.
   */
  private async showDrawDays() {
    const subscription = WagerManager.getSubscriptionModel();
    // If the days can't be read, the list stays empty and nothing is reported here.
    const days = await this.options.drawDays.catch(() => []);
    // All days are chosen at first, but a choice made earlier is kept when the card is drawn
    // again.
    if (!subscription.get('drawDays')?.length) subscription.set('drawDays', days);
    const chosen = subscription.get('drawDays') ?? [];
    this.$('[data-qz-selector=drawDaysList]').html(this.compileTemplate(DrawDaysTmpl, { days, chosen }));
  }
}

/** On which days of the coming week the game is drawn. */
export async function readDrawDays(game: GameConfig): Promise<string[]> {
  // The week starts when today ends, so a draw later today doesn't count. Seven days on, each
  // weekday has come up once.
  const today = getDateObject(Date.now())?.endOf('day');
  const week = { 'date-from': today?.valueOf(), 'date-to': today?.add(7, 'day').valueOf() };
  const { model: draws } = await services.getDraws(game, week, true);
  // A game drawn several times a day gives each day once, in the order of the draws. Draws without
  // a day are dropped.
  return [...new Set(draws.models.flatMap((draw) => draw.get('drawDay') ?? []))];
}

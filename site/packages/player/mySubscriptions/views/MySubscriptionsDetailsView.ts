/*
 * Loads one subscription, shows its facts or its numbers in two tabs, and sends changes of its
 * status or automatic top-up to the platform. handlePageChange fills both fields before it hands
 * over to the base class, because the drawing methods read them. The buttons lead either to
 * update, which saves a changed copy and redraws, or to openWizard, which redirects to the address
 * that a helper prepares.
 */
import type { Elements } from 'site/core/framework';
import { loader, whileWaiting } from 'site/core/utils/loader/Loader';
import { showSaved } from 'site/core/utils/loader/showSaved';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { TabsView } from 'site/core/views/TabsView';
import { type Subscription, SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { generateBoards } from 'site/game/common/utils/wager/boardRows';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { findSubscription, SUBSCRIPTIONS } from 'site/game/common/utils/wager/readSubscriptions';
import { texts } from 'site/nls/i18n';
import { detailsHeader, factSheet } from 'site/packages/player/myTransactions/utils/facts';
import MySubscriptionsDetailsViewTmpl from '../templates/MySubscriptionsDetailsViewTmpl.html';
import { subscriptionFacts } from '../utils/subscriptionFacts';
import { copySubscription, editSubscription } from '../utils/toWizard';
import './subscriptions.css';

/** One subscription, and all that can be done with it. */
export class MySubscriptionsDetailsView extends TabsView {
  /** As the platform has it: every change is made on a copy. */
  declare private subscription: SubscriptionModel;
  declare private drawsToDate: number;

  override get viewName() {
    return 'transactionDetails';
  }

  override get className() {
    return 'stack subscription';
  }

  override get failureUrl() {
    return NavigationManager.backButtonUrl ?? SUBSCRIPTIONS;
  }

  /**
   * Cancelling hands over no success text, so update redraws the page without a message.
   */
  override events() {
    return {
      'click #updateSubscriptionStatus': this.updateSubscriptionStatus,
      'click #updateAutoTopUp': this.updateAutoTopUp,
      'click #cancelSubscription': () => this.update({ status: 'CANCELLED' }),
      'click #editSubscription': () => this.openWizard(editSubscription),
      'click #copySubscription': () => this.openWizard(copySubscription),
    };
  }

  override screenTabs() {
    return [
      { id: 'details', name: texts.subDetailsTab },
      { id: 'numbers', name: texts.subNumbersTab },
    ];
  }

  override async handlePageChange(id: string) {
    const subscription = await whileWaiting(findSubscription(id));
    const { body } = await services.getSubscriptionsWagers(id);
    // Set once both requests have succeeded, so a failed one leaves the earlier subscription and
    // its count together.
    this.subscription = subscription;
    // A part that is absent from the answer counts as 0: 3 wagers and a nextItems of 20 give 23.
    this.drawsToDate = (body.wagers?.length ?? 0) + (body.nextItems ?? 0);
    // The base class gets the name of a tab here, not the id of the subscription.
    await super.handlePageChange('details');
  }

  override render() {
    return this.renderPanels(detailsHeader('subscriptionDetailsTitle', SUBSCRIPTIONS)).renderContent();
  }

  override renderItems(content: Elements) {
    const { subscription, drawsToDate } = this;
    const numbers = { label: texts.numbers, boards: generateBoards(this.wager, { marks: 'board' }) };
    // With no active tab the facts are shown, not the numbers.
    const isNumbers = this.activeTab?.id === 'numbers';
    content.html(
      factSheet(isNumbers ? { facts: [], numbers } : { facts: subscriptionFacts(subscription, drawsToDate) }),
    );
  }

  private get wager() {
    return this.subscription.get('wager') as WagerModel;
  }

  private renderContent() {
    const { classname = '', displayName = this.subscription.getFullGameName() } = gameOf(this.wager);
    const data = { classname, displayName, isRunning: this.subscription.isRunning() };
    return this.renderTemplate(MySubscriptionsDetailsViewTmpl, data).renderTabs();
  }

  /**
   * Any status but ACTIVE leads to resuming, not PAUSED alone.
   */
  private updateSubscriptionStatus() {
    return this.subscription.get('status') === 'ACTIVE'
      ? this.update({ status: 'PAUSED' }, texts.pauseSubscriptionSuccess)
      : this.update({ status: 'ACTIVE' }, texts.resumeSubscriptionSuccess);
  }

  private updateAutoTopUp() {
    // A value that was never set counts as off, so the first click turns it on.
    const autoTopUp = !this.subscription.get('autoTopUp');
    return this.update({ autoTopUp }, autoTopUp ? texts.enableAutoTopUpSuccess : texts.disableAutoTopUpSuccess);
  }

  private async update(change: Partial<Subscription>, success?: string) {
    // Kept to notice, after the waiting, that the page has moved on to another subscription.
    const before = this.subscription;
    // Stays the same object as before until the platform's state is known; that is how a failed
    // try is told from one that brought news.
    let known = before;
    const save = async () => {
      // It may have been changed elsewhere, or by a try whose answer got lost.
      const current = await findSubscription(String(before.id));
      if (current.isRunning()) {
        // The change is laid over the attributes just read, not over those on screen, so { status:
        // 'PAUSED' } leaves alone a top-up setting that was changed elsewhere.
        const changed = new SubscriptionModel({ ...current.attributes, ...change });
        await services.updateSubscription(changed);
        // Reached only if the platform took the change; when the call throws, nothing is redrawn.
        known = changed;
      } else {
        // Kept before the throw, so that the page shows the ended subscription even though the
        // change failed. Cancelling is no error here, since what the player wanted already holds.
        known = current;
        if (change.status !== 'CANCELLED') throw new ErrorForPlayer(texts.subscriptionHasEnded);
      }
    };
    loader('show', texts.updating);
    const isSaved = await this.whileShown(this.carryOut(() => whileWaiting(save())));
    // Leaves the page alone if another subscription has been loaded meanwhile, or if the try
    // brought no news. An ended subscription passes this check and is redrawn.
    if (this.subscription !== before || known === before) return;
    this.subscription = known;
    this.activeTab = undefined;
    this.renderContent();
    if (isSaved && success) await showSaved(success);
  }

  private openWizard(prepare: (subscription: SubscriptionModel) => Promise<string>) {
    // The redirect waits for the prepared address, so a failure in preparing it leaves the player
    // on this page.
    return this.carryOut(async () => this.redirect(await this.whileShown(prepare(this.subscription))));
  }
}

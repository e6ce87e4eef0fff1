import { featureWords } from 'site/config/featureWords';
import { MobileConfig } from 'site/config/MobileConfig';
import { $, type Elements, type Fields, View } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { type BusHandler, MessageBus } from 'site/core/utils/messages/MessageBus';
import type { ConfirmOptions } from 'site/core/utils/messages/MessageNotifier';
import { signInLacks } from 'site/core/utils/session/askBack';
import { Session } from 'site/core/utils/session/Session';
import { playerPresence } from 'site/core/utils/session/whilePlayerStays';
import { texts } from 'site/nls/firstTexts';
import { askForFeatures } from './deviceFeatures';
import { pageHeading } from './pageHeading';
import { pageMessages } from './pageMessages';
import { whileOnPage } from './pageVisit';

// biome-ignore lint/suspicious/noExplicitAny: each template decides what it is given
export type Template = (data?: any) => string;

/** Under every screen, popup and part of a screen. */
export class CommonBaseView extends View {
  declare options: Fields;
  /** How much of what taps have asked for is still under way, in the view's parts as well. */
  declare tasks: number;
  declare private heard: [topic: string, handler: BusHandler][];
  declare private found: Map<string, Elements>;
  declare private parts: CommonBaseView[];
  declare private whole: CommonBaseView | undefined;
  declare private hasGone: boolean;

  override preinitialize(options: Fields = {}) {
    this.options = options;
    this.tasks = 0;
    this.heard = [];
    this.found = new Map();
    this.parts = [];
    this.hasGone = false;
  }

  /** Bus topic to the method that hears it, or its name. A screen hears its topics whenever it is shown. */
  messageBusEventHandlers(): Record<string, BusHandler | string> {
    return {};
  }

  /** Names for `$get`, each with its selector inside the view. */
  domCache(): Record<string, string> {
    return {};
  }

  subscribeMessageBusEvents() {
    this.stopHearing();
    this.heard = Object.entries(this.messageBusEventHandlers()).map(([topic, handler]) => [
      topic,
      typeof handler === 'string' ? (this[handler as keyof this] as BusHandler) : handler,
    ]);
    for (const [topic, handler] of this.heard) MessageBus.subscribe(topic, this, handler);
  }

  unsubscribeMessageBusEvents() {
    this.stopHearing();
    for (const part of this.parts) part.unsubscribeMessageBusEvents();
  }

  /** Takes in a view that is drawn inside this one: it is removed when this one is drawn anew or has gone. */
  addPart<Part extends CommonBaseView>(part: Part): Part {
    part.subscribeMessageBusEvents();
    part.whole = this;
    this.parts.push(part);
    return part;
  }

  removeParts() {
    for (const part of this.parts.splice(0)) part.remove();
  }

  override remove() {
    this.hasGone = true;
    this.stopHearing();
    this.removeParts();
    return super.remove();
  }

  /** Fills the view's element; the template also finds `texts` and `Config`. What has the focus keeps it by its id. */
  renderTemplate(template: Template, data?: Fields): this {
    const focused = this.el.contains(document.activeElement) && document.activeElement;
    this.removeParts();
    this.$el.html(this.compileTemplate(template, data));
    this.checkMarks();
    if (focused) queueMicrotask(() => this.keepFocus(focused.id));
    return this;
  }

  compileTemplate(template: Template, data?: Fields): string {
    return template({ texts, Config: MobileConfig, ...data });
  }

  /** Takes out what isn't for this app or this player, and blocks what this phone can't do. */
  checkMarks(container = this.$el) {
    this.checkAppFeatureAccess(container);
    this.checkRegistrationLevel(container);
    askForFeatures(container);
  }

  checkAppFeatureAccess(container = this.$el) {
    removeUnlessMarked(container, 'data-qz-appfeature', featureWords());
  }

  checkRegistrationLevel(container = this.$el) {
    const level = Session.isAuthenticated() && Session.getPlayerData()?.registrationLevelName;
    if (level) removeUnlessMarked(container, 'data-qz-levels', [level]);
  }

  /** The elements named in `domCache`, looked up once for as long as they are in the page. */
  $get(key: string): Elements {
    const known = this.found.get(key);
    if (known?.[0]?.isConnected) return known;
    const selector = this.domCache()[key];
    const elements = selector ? this.$(selector) : $();
    if (elements.length) this.found.set(key, elements);
    else console.warn(`No element for ${key} (${selector})`);
    return elements;
  }

  disableButton(elements: Elements) {
    elements.prop('disabled', true).addClass('is-disabled').attr('aria-disabled', 'true');
  }

  enableButton(elements: Elements) {
    elements.prop('disabled', false).removeClass('is-disabled').removeAttr('aria-disabled');
  }

  /** Nothing that awaits it goes on once this view has gone: a screen with its visit, a popup with its closing. */
  whileShown<Result>(work: Promise<Result>): Promise<Result> {
    return whileOnPage(work, this.presence());
  }

  /** Gives what tells, later on, whether the player still has before them what they have now. */
  presence(): () => boolean {
    const isWholeThere = this.whole?.presence();
    return () => !this.hasGone && (isWholeThere?.() ?? true);
  }

  /** Whether the player is still on the page on which this view has something to say, maybe after it has gone itself. */
  protected isOnPage(): boolean {
    return this.whole?.isOnPage() ?? true;
  }

  /** Does what a tap asked for: the buttons wait meanwhile, and a failure is told. Answers whether it went well. */
  async carryOut(work: () => Promise<unknown>, buttons = this.$('button:enabled')): Promise<boolean> {
    const focused = document.activeElement as HTMLElement | null;
    const isPlayerThere = playerPresence();
    const lacksSignIn = signInLacks();
    const { outermost } = this;
    outermost.tasks++;
    this.disableButton(buttons);
    try {
      await work();
      return true;
    } catch (error) {
      if (!lacksSignIn() && isPlayerThere()) this.showFailure(error);
      return false;
    } finally {
      outermost.tasks--;
      this.enableButton(buttons);
      // A question that was answered meanwhile may have left the focus on the heading: the button took none.
      if ([document.body, pageHeading()].includes(document.activeElement as HTMLElement)) focused?.focus();
    }
  }

  /** Leads on to where the work says, unless the player has gone elsewhere by then. */
  async leadTo(work: Promise<string | undefined>) {
    const isThere = this.presence();
    const route = await work;
    if (isThere()) NavigationUtils.redirect(route);
  }

  showAlert(...message: Parameters<typeof GlobalMessageNotifier.showAlert>) {
    this.pageMessages.showAlert(...message);
  }

  showInfo(...message: Parameters<typeof GlobalMessageNotifier.showInfo>) {
    this.pageMessages.showInfo(...message);
  }

  showSuccess(...message: Parameters<typeof GlobalMessageNotifier.showSuccess>) {
    this.pageMessages.showSuccess(...message);
  }

  /** Told where the view around this one tells its own failures. */
  showFailure(...failure: Parameters<typeof GlobalMessageNotifier.showFailure>) {
    (this.whole ?? this.pageMessages).showFailure(...failure);
  }

  openConfirmPopup(options: ConfirmOptions) {
    GlobalMessageNotifier.showConfirmPopup(options);
  }

  /** As in `if (await this.askToConfirm({ header, body }))`. */
  askToConfirm(question: ConfirmOptions['data']) {
    return GlobalMessageNotifier.askToConfirm(question);
  }

  private get pageMessages() {
    return pageMessages(() => this.isOnPage());
  }

  private get outermost(): CommonBaseView {
    return this.whole?.outermost ?? this;
  }

  /** Once everything is drawn anew. What has gone leaves the focus to the heading. */
  private keepFocus(id: string) {
    if (document.activeElement !== document.body) return;
    const heading = this.el.querySelector<HTMLElement>('h1, h2');
    if (heading) heading.tabIndex = -1;
    const same = id && this.el.querySelector<HTMLElement>(`#${CSS.escape(id)}`);
    (same || heading)?.focus({ preventScroll: true });
  }

  private stopHearing() {
    for (const [topic, handler] of this.heard) MessageBus.unsubscribe(topic, handler, this);
    this.heard = [];
  }
}

function removeUnlessMarked(container: Elements, attribute: string, words: string[]) {
  for (const element of container.find(`[${attribute}]`).get()) {
    const wanted = element.getAttribute(attribute)?.split(' ').filter(Boolean) ?? [];
    if (wanted.length && !wanted.some((word) => words.includes(word))) $(element).remove();
  }
}

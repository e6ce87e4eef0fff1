import { featureWords } from 'site/config/featureWords';
import { MobileConfig } from 'site/config/MobileConfig';
import { $, type Elements, type Fields, View } from 'site/core/framework';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { type BusHandler, MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { texts } from 'site/nls/i18n';

// biome-ignore lint/suspicious/noExplicitAny: each template decides what it is given
export type Template = (data?: any) => string;

/** Under every screen, popup and part of a screen. */
export class CommonBaseView extends View {
  declare options: Fields;
  declare private heard: [topic: string, handler: BusHandler][];
  declare private found: Map<string, Elements>;

  override preinitialize(options: Fields = {}) {
    this.options = options;
    this.heard = [];
    this.found = new Map();
  }

  /** Bus topic to the method that hears it, or its name; heard from `subscribeMessageBusEvents` on. */
  messageBusEventHandlers(): Record<string, BusHandler | string> {
    return {};
  }

  /** Names for `$get`, each with its selector inside the view. */
  domCache(): Record<string, string> {
    return {};
  }

  subscribeMessageBusEvents() {
    this.unsubscribeMessageBusEvents();
    for (const [topic, handler] of Object.entries(this.messageBusEventHandlers())) {
      this.hear(topic, typeof handler === 'string' ? (this[handler as keyof this] as BusHandler) : handler);
    }
  }

  unsubscribeMessageBusEvents() {
    for (const [topic, handler] of this.heard) MessageBus.unsubscribe(topic, handler, this);
    this.heard = [];
  }

  override remove() {
    this.unsubscribeMessageBusEvents();
    return super.remove();
  }

  /** Fills the view's element; the template also finds `texts` and `Config`. */
  renderTemplate(template: Template, data?: Fields): this {
    this.$el.html(this.compileTemplate(template, data));
    this.checkMarks();
    return this;
  }

  compileTemplate(template: Template, data?: Fields): string {
    return template({ texts, Config: MobileConfig, ...data });
  }

  /** Takes out what isn't for this app, this player or this phone; for markup that didn't come by `renderTemplate`. */
  checkMarks(container = this.$el) {
    this.checkAppFeatureAccess(container);
    this.checkRegistrationLevel(container);
    this.askForFeatures(container);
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

  $set(key: string, value: string | Elements) {
    this.found.set(key, typeof value === 'string' ? this.$(value) : value);
  }

  $clear() {
    this.found.clear();
  }

  disableButton(elements: Elements) {
    elements.prop('disabled', true).addClass('is-disabled').attr('aria-disabled', 'true');
  }

  enableButton(elements: Elements) {
    elements.prop('disabled', false).removeClass('is-disabled').removeAttr('aria-disabled');
  }

  showAlert(...message: Parameters<typeof GlobalMessageNotifier.showAlert>) {
    GlobalMessageNotifier.showAlert(...message);
  }

  showInfo(...message: Parameters<typeof GlobalMessageNotifier.showInfo>) {
    GlobalMessageNotifier.showInfo(...message);
  }

  showFailure(...failure: Parameters<typeof GlobalMessageNotifier.showFailure>) {
    GlobalMessageNotifier.showFailure(...failure);
  }

  private hear(topic: string, handler: BusHandler) {
    if (this.heard.some((known) => known[0] === topic && known[1] === handler)) return;
    MessageBus.subscribe(topic, this, handler);
    this.heard.push([topic, handler]);
  }

  // The answers may come later; they are heard for as long as the view's other topics.
  private askForFeatures(container: Elements) {
    const names = container
      .find('[data-feature-name]')
      .get()
      .map((element) => element.dataset.featureName);
    if (!names.length) return;
    const { FEATURE_AVAILABILITY, GET_FEATURES } = MessageBus.EVENTS;
    this.hear(FEATURE_AVAILABILITY, this.blockFeature);
    MessageBus.publish(GET_FEATURES, [...new Set(names)]);
  }

  private blockFeature({ name, isAvailable }: { name: string; isAvailable: boolean }) {
    if (isAvailable) return;
    for (const element of this.$('[data-feature-name]').get()) {
      if (element.dataset.featureName === name) element.addEventListener('click', refuse, { capture: true });
    }
  }
}

function removeUnlessMarked(container: Elements, attribute: string, words: string[]) {
  for (const element of container.find(`[${attribute}]`).get()) {
    const wanted = element.getAttribute(attribute)?.split(' ').filter(Boolean) ?? [];
    if (wanted.length && !wanted.some((word) => words.includes(word))) $(element).remove();
  }
}

function refuse(event: Event) {
  event.preventDefault();
  event.stopImmediatePropagation();
  console.log('This feature is blacklisted');
  GlobalMessageNotifier.showAlert(texts.thisFeatureIsNotSupported, texts.failureCallbackGenericTitle);
}

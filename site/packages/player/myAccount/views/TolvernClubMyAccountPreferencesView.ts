/*
 * Lets the player choose notices on three tabs that share one set of choices and one Save button.
 * load reads the records and then builds the tabs; opening a tab draws its boxes and form anew on
 * the same choices, so nothing is lost in between. save checks the mobile number, writes the
 * records and loads the page again. The push switch is apart from this: it is sent at once and
 * leaves the unsaved choices alone.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent, Elements } from 'site/core/framework';
import { type FormValidation, validateForm } from 'site/core/utils/forms/validateForm';
import { Session } from 'site/core/utils/session/Session';
import { TabWidget } from 'site/core/utils/tabs/TabWidget';
import { BaseView } from 'site/core/views/BaseView';
import { readInto } from 'site/core/views/readInto';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { subscribeThisPhone } from 'site/packages/player/notificationPreferences/utils/thisPhone';
import { type NoticeChannel, noticeBoxes } from 'site/packages/player/register/utils/noticeBoxes';
import { numberSettings, wantsTextMessages } from 'site/packages/player/register/utils/noticeChoices';
import { NoticeBoxesView } from 'site/packages/player/register/views/NoticeBoxesView';
import TolvernClubMyAccountPreferencesTmpl from '../templates/TolvernClubMyAccountPreferencesTmpl.html';
import TolvernClubMyPreferencesTabTmpl from '../templates/TolvernClubMyPreferencesTabTmpl.html';
import {
  type ClubPreferences,
  objectionToTexts,
  readClubPreferences,
  saveClubPreferences,
} from '../utils/clubPreferences';
import './clubPreferences.css';

/**
 * The keys stand in the same order as CHANNELS, and showObjection relies on it to find the
 * position of the text tab.
 */
const REPORTS = {
  EMAIL: 'my-preferences_clickEmail',
  SMS: 'my-preferences_clickText',
  PUSH_CLIENT: 'my-preferences_clickPush',
} as const;

/** In the order of their tabs. */
const CHANNELS: NoticeChannel[] = ['EMAIL', 'SMS', 'PUSH_CLIENT'];

/** What the player wants to hear of by e-mail, by text and by push. The three tabs are saved together. */
export class TolvernClubMyAccountPreferencesView extends BaseView {
  /**
   * Set by load once the records have arrived; tabs, boxes and validation follow from it, the
   * latter two being replaced with each tab that is opened.
   */
  declare private read: ClubPreferences;
  declare private tabs: TabWidget;
  declare private boxes: NoticeBoxesView;
  declare private validation: FormValidation;

  override get viewName() {
    return 'myPreferences';
  }

  override events() {
    return {
      'click [data-qz-selector=save]': this.save,
      'submit form': this.onEnter,
      'change #notification_toggle': this.onPushSwitchChange,
    };
  }

  override render() {
    this.renderPanels({ showNav: true, hideBackButton: true });
    return this.load(false);
  }

  async save() {
    const { read } = this;
    // showObjection has the last word: if the field passes its check after all, saving goes on.
    if (objectionToTexts(read) && this.showObjection()) return;
    if (!(await this.carryOut(() => saveClubPreferences(read), this.saveButton))) return;
    // Not waited for, and a failure is just logged: the preferences are saved by then, and the
    // player shouldn't be told otherwise.
    Session.loadPlayerInfo().catch((error) => console.warn('[preferences] saved, but not read', error));
    const { PREFERENCES_UPDATED_SUCCESSFULLY: heading, PREFERENCES_UPDATED_SUCCESSFULLY_NOTE: note } =
      texts.MyPreferences;
    // The player may have gone to another page while saving. Loading again makes the saved state
    // the new starting point, against which the next changes are measured.
    if (this.el.isConnected) this.load(read.choices.isUnsubscribed);
    this.showSuccess(`<h3>${heading}</h3><p>${note}</p>`, texts.successCallbackGenericTitle);
  }

  /** Sent at once, apart from Save. */
  async onPushSwitchChange({ currentTarget }: DomEvent) {
    const toggle = currentTarget as HTMLInputElement;
    const isWanted = toggle.checked;
    const { DEVICE_SUBSCRIBE_SUCCESS, DEVICE_UNSUBSCRIBE_SUCCESS } = texts.PushNotifications;
    const change = () => subscribeThisPhone(isWanted, services.getPlayerPersonalInfo);
    const isDone = await this.carryOut(change, this.$('#notification_toggle, button:enabled'));
    if (!isDone) {
      // The switch already shows the new state when the request starts, so it is put back on
      // failure. Setting it from code fires no change event, so this doesn't send another request.
      toggle.checked = !isWanted;
      return;
    }
    // What was chosen on the tabs and isn't saved yet stays.
    this.read.device = isWanted ? 'subscribed' : 'unsubscribed';
    // Position 2. Opening the tab again draws its boxes with the device state set in the line
    // above.
    void this.tabs.select(CHANNELS.indexOf('PUSH_CLIENT'));
    this.showSuccess(
      isWanted ? DEVICE_SUBSCRIBE_SUCCESS : DEVICE_UNSUBSCRIBE_SUCCESS,
      texts.successCallbackGenericTitle,
    );
  }

  private load(isUnsubscribed: boolean) {
    this.renderTemplate(TolvernClubMyAccountPreferencesTmpl);
    const place = this.$('[data-qz-selector=TabWidgetContainer]');
    const names = {
      EMAIL: texts.emailInfo,
      SMS: texts.textCapital,
      PUSH_CLIENT: texts.MyPreferences.pushNotifications,
    };
    const tabs = CHANNELS.map((channel) => ({
      name: names[channel],
      callback: (content: Elements) => this.renderTab(content, channel),
    }));
    void readInto(
      place,
      () => readClubPreferences(isUnsubscribed),
      (read) => {
        // The answer may come after the page was redrawn or left. Its place is then no longer
        // within the view, and the late records must not replace the current ones.
        if (!this.el.contains(place[0]!)) return;
        // The order counts: renderTab, the tabs' callback, uses both this.read and this.tabs, so
        // both are set before the widget renders. Save is enabled last, when there is something to
        // save.
        this.read = read;
        this.tabs = this.addPart(new TabWidget({ el: place[0], tabs }));
        this.tabs.render();
        this.saveButton.prop('disabled', false);
      },
    );
    return this;
  }

  private renderTab(content: Elements, channel: NoticeChannel) {
    SiteAnalyticsManager.execute(REPORTS[channel]);
    // Takes away the boxes of the tab shown before, so that one set at a time is attached to the
    // widget.
    this.tabs.removeParts();
    content.html(this.compileTemplate(TolvernClubMyPreferencesTabTmpl, { channel }));
    this.boxes = new NoticeBoxesView({
      el: content.find('[data-qz-selector=boxes]')[0],
      choices: this.read.choices,
      channels: [channel],
      pushDevice: channel === 'PUSH_CLIENT' ? this.read.device : undefined,
      onChange: (input: HTMLInputElement) => this.askForTextConsent(input),
    });
    this.tabs.addPart(this.boxes).render();
    const { read } = this;
    // Belongs to the form that was just drawn. The objection is passed as a function, so it can be
    // worked out from the choices as they are at the time of a check.
    this.validation = validateForm(
      content.find('form')[0] as HTMLFormElement,
      numberSettings(() => objectionToTexts(read)),
    );
  }

  /**
   * Keeps the browser from submitting the form itself and sends Enter the same way as a click on
   * Save.
   */
  private onEnter(event: DomEvent) {
    event.preventDefault();
    this.saveButton.trigger('click');
  }

  /** What is wrong with the number is told at its field, which only one tab has. */
  private showObjection() {
    // Opening the text tab, position 1, replaces this.boxes and this.validation through renderTab.
    // The two lines below depend on that, as they must work on the form with the number field.
    if (!this.$('#mnumber').length) void this.tabs.select(Object.keys(REPORTS).indexOf('SMS'));
    this.boxes.expand('_text');
    return !this.validation.check();
  }

  /** Only a text option or the consent itself holds Save back; whatever settles the matter lets it go. */
  private askForTextConsent({ id }: HTMLInputElement) {
    const { choices } = this.read;
    // Ticking a text option without consent disables Save. A later change to an e-mail box isn't
    // asking, but finds Save disabled and so checks again; it stays disabled until consent is
    // given or no text is wanted. With Save enabled, an e-mail box never disables it.
    const asks = id === 'acceptsPromotionalSms' || noticeBoxes().SMS.some((box) => box.id === id);
    const isHeld = asks || this.saveButton.prop('disabled');
    const isMissing = isHeld && wantsTextMessages(choices) && !choices.acceptsPromotionalSms;
    this.saveButton.prop('disabled', isMissing);
    this.$('[data-qz-selector=consentNeeded]').prop('hidden', !isMissing);
  }

  /**
   * Looked up each time, since load draws the template anew and an earlier element would be out of
   * the page.
   */
  private get saveButton() {
    return this.$('[data-qz-selector=save]');
  }
}

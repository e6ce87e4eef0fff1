/*
 * Draws a section of checkboxes for each requested channel and keeps a shared `choices` object in
 * step with them. Control runs one way: a change first settles the dependent inputs in the page
 * (groups, the unsubscribe box, the copied number), then `readChoices` copies the page into
 * `choices`, and then the owner's `onChange` is told. The helpers therefore set DOM state and
 * leave most of the storing to that one reading. The phone field also has an input mask, which is
 * renewed at each render and destroyed when the view is removed.
 */
import { MaskInput } from 'maska';
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent, Elements } from 'site/core/framework';
import { _stripCountryCode } from 'site/core/utils/common/masks';
import { hideKeyboard } from 'site/core/utils/common/platform';
import { BaseSubView } from 'site/core/views/BaseSubView';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import NoticeBoxesTmpl from '../templates/NoticeBoxesTmpl.html';
import NoticeRowsTmpl from '../templates/NoticeRowsTmpl.html';
import { CLAIM_EMAIL, type NoticeBox, type NoticeChannel, noticeBoxes } from '../utils/noticeBoxes';
import { eventsByChannel, type NoticeChoices, switchAllOff } from '../utils/noticeChoices';
import './notices.css';

export interface NoticeBoxesOptions {
  el: HTMLElement;
  /**
   * Written in place, so the owner sees the changes in its own object and needs no result from
   * this view.
   */
  choices: NoticeChoices;
  /** A section each; the first is drawn open. */
  channels: NoticeChannel[];
  isNewcomer?: boolean;
  /** Adds the consent to push messages and this phone's switch "notification_toggle", whose changes are the page's. */
  pushDevice?: 'unknown' | 'subscribed' | 'unsubscribed';
  /** Hears of a change once `choices` holds it. */
  onChange?(input: HTMLInputElement): unknown;
}

const TERMS_PAGE = '/en-us/lottery/termsconditions.html';
/** Unsubscribing from all leaves these two as they are. */
const SPARED = `#${CLAIM_EMAIL}, #marketingTermsAccepted`;

/** The boxes by which a player chooses what to hear of, for any of the three channels. */
export class NoticeBoxesView extends BaseSubView {
  declare options: NoticeBoxesOptions;
  declare private mask: MaskInput | undefined;

  override events() {
    return {
      'click [aria-controls]': this.onSectionTrigger,
      'change input:not(#notification_toggle)': this.onChange,
      'input #mnumber': this.readChoices,
    };
  }

  /**
   * The sections are built from `choices`, so a redraw shows what was last stored. With two empty
   * numbers `isSameAsPrimary` is false, or the box for copying would be ticked without a number to
   * copy.
   */
  override render() {
    const { choices, channels, pushDevice } = this.options;
    this.renderTemplate(NoticeBoxesTmpl, {
      choices,
      pushDevice,
      sections: channels.map((channel, index) => ({ ...this.sectionOf(channel), isOpen: index === 0 })),
      isSameAsPrimary: choices.mobileNumber !== '' && choices.mobileNumber === choices.primaryNumber,
      termsAddress: escapeHtml(MobileConfig.portalBaseUrl + TERMS_PAGE),
    });
    // The template is drawn anew, so the lock that `unsubscribeFromAll` put on the inputs has to
    // be set again.
    if (choices.isUnsubscribed) this.$('input').not(`#unsubscribeFromAll, ${SPARED}`).prop('disabled', true);
    this.setMasks();
    return this;
  }

  override remove() {
    this.mask?.destroy();
    return super.remove();
  }

  /**
   * Class and aria attribute change together, since `onSectionTrigger` reads the attribute to
   * decide whether the next click opens or closes.
   */
  expand(section: string, isOpen = true) {
    this.$(`#${section}`).toggleClass('is-expanded', isOpen);
    this.$(`[aria-controls=${section}]`).attr('aria-expanded', String(isOpen));
  }

  onSectionTrigger({ currentTarget }: DomEvent) {
    this.expand(
      currentTarget.getAttribute('aria-controls') as string,
      currentTarget.getAttribute('aria-expanded') !== 'true',
    );
  }

  /**
   * The order matters: groups and copied values are settled before `readChoices`, because setting
   * `checked` or a value from code fires no change event that would have them read later.
   */
  onChange({ currentTarget }: DomEvent) {
    const input = currentTarget as HTMLInputElement;
    if (input.dataset.group) this.onCheckboxGroupChange(input);
    if (input.id === 'unsubscribeFromAll') this.unsubscribeFromAll(input.checked);
    if (input.id === 'mobilePhoneSameAsPrimary') this.copyPrimaryNumber(input.checked);
    this.readChoices();
    this.options.onChange?.(input);
  }

  /** What has no box here stays as it is. */
  readChoices() {
    // A box that isn't drawn gives undefined, not false. That keeps, for instance, the SMS choices
    // untouched when the view shows e-mail alone.
    const { choices, channels } = this.options;
    const stateOf = (id: string): boolean | undefined => this.$(`#${id}`).prop('checked');
    for (const channel of channels) {
      for (const id of eventsByChannel[channel]) {
        const isOn = stateOf(id);
        if (isOn !== undefined) choices.preferences.setChannelsStateForEventId(id, [channel], 'enabled', isOn);
      }
    }
    choices.mobileNumber = this.$('#mnumber').prop('value') ?? choices.mobileNumber;
    choices.acceptsPromotionalSms = stateOf('acceptsPromotionalSms') ?? choices.acceptsPromotionalSms;
    choices.marketingTermsAccepted = stateOf('marketingTermsAccepted') ?? choices.marketingTermsAccepted;
  }

  private sectionOf(channel: NoticeChannel) {
    // A box without an id stands for its members and is ticked as soon as one of them is, at any
    // depth. With members on, off, off it counts as ticked.
    const { choices, isNewcomer } = this.options;
    const isTicked = ({ id, members = [] }: NoticeBox): boolean =>
      id ? choices.preferences.isEnabled(channel, id) === true : members.some(isTicked);
    // Once it is stored, news of a claim can't be switched off.
    const isOffered = (box: NoticeBox) => isNewcomer || box.id !== CLAIM_EMAIL || !isTicked(box);
    const boxes = noticeBoxes({ isNewcomer })[channel].filter(isOffered);
    const [id, title] = {
      EMAIL: ['_email', texts.MyPreferences.emailSectionTitle],
      SMS: ['_text', texts.TolvernClub.Registration.TEXT],
      PUSH_CLIENT: ['_push', texts.MyPreferences.pushNotifications],
    }[channel];
    // The row template is handed itself, so that it can draw the members of a box with the same
    // markup.
    return { channel, id, title, rows: NoticeRowsTmpl({ texts, boxes, isTicked, rows: NoticeRowsTmpl }) };
  }

  /**
   * Without an SMS section there is no field, and the mask stays undefined. The value at this
   * moment is remembered as `stored`, so the call must come after the template is drawn.
   */
  private setMasks() {
    const field = this.$('#mnumber')[0] as HTMLInputElement | undefined;
    const stored = field?.value;
    // The country code may come along, typed or pasted. It stands before the field already.
    const preProcess = (value: string) =>
      _stripCountryCode(value.replace(/^\s*\+\s*1/, ''), MobileConfig.countryCodes.US);
    // Another country's number keeps its length until it is changed.
    const mask = (value: string) => (value === stored ? stored : texts.phoneNumberMask).replace(/\d/g, '#');
    this.mask?.destroy();
    this.mask = field && new MaskInput(field, { mask, preProcess });
  }

  /**
   * Ticking the master box opens its section without choosing a member, while clearing it clears
   * the whole group. "Select all" passes its state to the members, and clearing it leaves the
   * master ticked. After a change to a member both are worked out again: with 2 of 3 ticked the
   * master is on and "select all" off; the third turns "select all" on.
   */
  private onCheckboxGroupChange({ checked, dataset: { group, role } }: HTMLInputElement) {
    const boxes = this.$(`[data-group=${group}]`);
    const master = boxes.filter('[data-role=selectAny]');
    const selectAll = boxes.filter('[data-role=selectAll]');
    const members = boxes.not('[data-role]');
    if (role === 'selectAny') {
      if (checked) this.expand(group as string);
      else tick(boxes, false);
    } else if (role === 'selectAll') {
      tick(members, checked);
      if (checked) tick(master, true);
    } else {
      const ticked = members.filter(':checked').length;
      tick(selectAll, ticked === members.length);
      tick(master, ticked > 0);
    }
  }

  private unsubscribeFromAll(isOn: boolean) {
    const { choices } = this.options;
    const others = this.$('input').not('#unsubscribeFromAll');
    choices.isUnsubscribed = isOn;
    (isOn ? others : others.not(`#${CLAIM_EMAIL}`)).prop('disabled', isOn);
    if (!isOn) return;
    tick(others.not(SPARED), false);
    this.$('#mnumber').val('');
    // Goes beyond the boxes in the page: `readChoices`, which runs next, can't reach choices that
    // have no box here.
    switchAllOff(choices);
  }

  private copyPrimaryNumber(isOn: boolean) {
    const { primaryNumber } = this.options.choices;
    // Locked only while there is a primary number to show; otherwise the player must still be able
    // to type one. Unticking unlocks the field and leaves the copied number in it for editing.
    const field = this.$('#mnumber').prop('disabled', isOn && !!primaryNumber);
    if (!isOn || !primaryNumber) return;
    hideKeyboard();
    field.val(primaryNumber);
  }
}

const tick = (boxes: Elements, isOn: boolean) => boxes.prop('checked', isOn);

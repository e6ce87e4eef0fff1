/*
 * Lets the player change one kind of money limit, from reading it to telling which changes wait. A
 * read ends in show, which draws the form and starts a new record of touched fields. Submitting
 * checks the amounts, asks for confirmation and then saves against freshly read limits, after
 * which the form is read again. Records hold cents, the fields formatted dollars, and the periods
 * are derived from the current collection at each use.
 */
import type { DomEvent } from 'site/core/framework';
import { dayjs } from 'site/core/utils/common/dayjs';
import {
  currencyCentsToDollarsFormatted,
  currencyDollarToCentDeformatted,
  inDollars,
} from 'site/core/utils/common/money';
import { type FormValidation, validateForm } from 'site/core/utils/forms/validateForm';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { BaseSubView } from 'site/core/views/BaseSubView';
import { readInto } from 'site/core/views/readInto';
import { type WagerLimit, WagerLimitsCollection } from 'site/externalServices/qz/models/WagerLimitsCollection';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import MoneyLimitsTmpl from '../templates/MoneyLimitsTmpl.html';
import { type Entered, findDisorder, type LimitKind, limitsToSend, periodLimits } from '../utils/moneyLimits';
import { normalizer, prefix, wagerLimitsValidator } from '../utils/wagerLimitsValidator';

const BEGIN_PATTERN = 'ddd, MMM DD, YYYY hh:mm:ss A';

/** The daily, weekly and monthly limit on deposits or on purchases. The platform decides which changes have to wait. */
export class MoneyLimitsTab extends BaseSubView {
  declare options: { kind: LimitKind };
  /** Only while the form shows. */
  declare private wagerLimits: WagerLimitsCollection | undefined;
  /**
   * Belongs to the form drawn last, so show makes a new one after each drawing.
   */
  declare private validation: FormValidation;
  /** The periods whose fields the player has touched: the amount there counts, also one that is in force already. */
  declare private touched: Set<string>;

  override events() {
    return {
      'input input': this.onInput,
      'keydown input': this.keydown,
      'click [data-pending]': this.showTooltip,
      'click [data-qz-selector=resetLimits]': this.resetLimits,
      'submit form': this.updateLimits,
    };
  }

  override render() {
    void this.fetchWagerLimits();
    return this;
  }

  onInput({ currentTarget }: DomEvent) {
    const field = currentTarget as HTMLInputElement;
    // Puts the prefix back when the player has deleted part of it: "$5" becomes "$ 5".
    if (!field.value.startsWith(prefix())) field.value = prefix() + field.value.replace(/[$\s]/g, '');
    this.touched.add(field.name);
    this.enableButton(this.saveButton);
  }

  /** The browser wouldn't send the form while its button is off. */
  keydown(event: DomEvent) {
    // updateLimits prevents the default before anything else, so Enter doesn't also make the
    // browser submit.
    if (event.key === 'Enter') void this.updateLimits(event);
  }

  showTooltip({ currentTarget }: DomEvent) {
    const pending = this.periods.find(({ period }) => period === currentTarget.dataset.pending)?.pending;
    if (pending) GlobalMessageNotifier.showTooltip(describePending(pending), texts.limitChangePending);
  }

  /**
   * Only fills in the maxima; nothing is sent until the form is submitted.
   */
  resetLimits() {
    for (const { period, record, maximum } of this.periods) {
      const field = this.$(`[name=${period}]`)[0] as HTMLInputElement;
      if (!record || maximum === undefined) continue;
      field.value = asTyped(maximum);
      // Setting a value from code fires no input event, so the field is marked and checked by
      // hand.
      this.touched.add(period);
      this.validation.checkField(field);
    }
    this.enableButton(this.saveButton);
  }

  async updateLimits(event: DomEvent) {
    event.preventDefault();
    const { kind } = this.options;
    // There are no limits while a read is under way, and then a submit does nothing.
    if (!this.wagerLimits || !this.validation.check()) return;
    // Read before the question is asked, so what the player confirms is what gets sent.
    const entered = this.readAmounts();
    const disorder = findDisorder(entered);
    if (disorder) return this.showAlert(disorder, texts.failureCallbackGenericTitle);
    // With 50,000 in force and 90,000 waiting, typing 50,000 again is a change, because it ends
    // the raise. With nothing waiting it is none.
    const changed = this.periods.filter(
      ({ period, record, pending }) => this.touched.has(period) && (pending || entered[period] !== record?.value),
    );
    if (!changed.length) return this.showAlert(texts.updateWagerLimitAlert, texts.alertCallbackGenericTitle);

    const header = kind === 'deposit' ? texts.depositLimitsTitle : texts.purchaseLimitsTitle;
    if (!(await this.askToConfirm({ header, body: texts.wagerLimitsUpdateConfirm }))) return;
    // Holds just the changed periods. The others stay undefined, which tells limitsToSend to
    // repeat a raise of theirs that waits.
    const wanted: Entered = Object.fromEntries(changed.map(({ period }) => [period, entered[period]]));
    await this.carryOut(() => this.save(wanted), this.$(':enabled'));
  }

  /** A raise is never told as done: where the new read fails, the save's own reply knows what waits. */
  private async save(wanted: Entered) {
    const { kind } = this.options;
    // The limits may have changed since the form was drawn, so both the check and the list sent
    // start from a new read.
    const { model: now } = await services.getWagerLimits();
    // The player's amounts go over those in force. If the weekly limit is now 20,000 and the
    // player wants 30,000 a day, the order is broken although the form showed no fault.
    const disorder = findDisorder({ ...amountsInForce(now, kind), ...wanted });
    if (disorder) {
      // The other limits have been changed elsewhere, and are what the objection is about.
      this.show(now, wanted);
      // Thrown before the update, so nothing is sent, and the redrawn form keeps what was typed.
      throw new ErrorForPlayer(disorder);
    }
    const { body } = await services.updateWagerLimits(limitsToSend(now, kind, wanted));
    await this.fetchWagerLimits();
    // A failed read leaves wagerLimits undefined, which is what makes the reply step in. A reply
    // that isn't a list counts as empty, so no waiting change is named.
    const stored = this.wagerLimits ?? new WagerLimitsCollection(Array.isArray(body) ? body : []);
    const waiting = periodLimits(stored, kind).flatMap(({ period, pending }) =>
      pending && period in wanted
        ? `<b>${texts[`${period}Limit${kind === 'deposit' ? 'Deposit' : 'Purchase'}`]}</b><br>${describePending(pending)}`
        : [],
    );
    this.showSuccess(
      [texts.wagerLimitsUpdateSuccessful, ...waiting].join('<br><br>'),
      texts.successCallbackGenericTitle,
    );
  }

  private fetchWagerLimits() {
    // Cleared before the request, so that old limits can't be submitted meanwhile or be mistaken
    // for the result of a save.
    this.wagerLimits = undefined;
    return readInto(this.$el, services.getWagerLimits, ({ model }) => this.show(model));
  }

  /**
   * The order matters: periods reads the limits just stored, and validation needs the drawn form.
   * Typed amounts come last, as their input event marks them as touched in the new set and turns
   * the button on.
   */
  private show(limits: WagerLimitsCollection, typed: Entered = {}) {
    this.wagerLimits = limits;
    this.touched = new Set();
    const { periods } = this;
    this.renderTemplate(MoneyLimitsTmpl, { kind: this.options.kind, periods, asTyped, inDollars });
    this.validation = validateForm(this.$('form')[0] as HTMLFormElement, wagerLimitsValidator(periods));
    for (const [period, cents] of Object.entries(typed))
      this.$(`[name=${period}]`).val(asTyped(cents)).trigger('input');
  }

  /**
   * Disabled fields are left out, so their periods are undefined and findDisorder treats them as
   * unbounded. "$ 1,250.00" is read as 125,000.
   */
  private readAmounts(): Entered {
    const fields = this.$('input:enabled').get() as HTMLInputElement[];
    return Object.fromEntries(
      fields.map(({ name, value }) => [name, currencyDollarToCentDeformatted(normalizer(value))]),
    );
  }

  private get periods() {
    // Empty without limits, so the tooltip and the reset then find nothing to work on.
    return this.wagerLimits ? periodLimits(this.wagerLimits, this.options.kind) : [];
  }

  private get saveButton() {
    return this.$('[type=submit]');
  }
}

/**
 * Takes inForce rather than the stored value: a zero, meaning no monthly limit, would otherwise
 * seem lower than any weekly amount.
 */
const amountsInForce = (limits: WagerLimitsCollection, kind: LimitKind): Entered =>
  Object.fromEntries(periodLimits(limits, kind).map(({ period, inForce }) => [period, inForce]));

/**
 * The counterpart of readAmounts, which strips this prefix again through normalizer.
 */
const asTyped = (cents: number) => prefix() + currencyCentsToDollarsFormatted(cents);

/** The time is the phone's own. */
const describePending = ({ value, beginTime }: WagerLimit) =>
  `${texts.limitsCooloffInfoValue}${inDollars(value)}. ${texts.limitsCooloffInfoDate}${dayjs(beginTime).format(BEGIN_PATTERN)}.`;

/*
 * Asks who gets the gift: a name, and either an email address or a US phone number. The fields
 * start from the draft, so coming back from the next step finds them filled, and a contact from
 * the phone can fill them too. Once the form is valid, the receiver goes into the draft and the
 * second step opens.
 */
import type { DomEvent } from 'site/core/framework';
import { sendWhenValid, valuesIn } from 'site/core/utils/forms/sendWhenValid';
import type { FormValidation, ValidationSettings } from 'site/core/utils/forms/validateForm';
import type { Field } from 'site/core/utils/forms/validationRules';
import { hasContacts, pickContact } from 'site/core/utils/plugins/contacts';
import { tellIfExcluded } from 'site/game/common/utils/purchase/buyer';
import { texts } from 'site/nls/i18n';
import SendGift1Tmpl from '../templates/SendGift1Tmpl.html';
import { keepReceiver, nationalNumber, type Receiver, receiverOf, withUsualSigns } from '../utils/receiver';
import { SendGiftStepView } from './SendGiftStepView';

const [EMAIL, PHONE] = ['#receiverEmail', '#receiverNumber'];
/**
 * Tested after blanks are removed. The area code and the three digits after it must each start
 * with 2 to 9: '(312) 555-0123' is read as '(312)555-0123' and passes, '112-555-0123' fails, and
 * so does '+79123456789' with its foreign code.
 */
const US_NUMBER = /^(?:\([2-9]\d\d\)|[2-9]\d\d)-?[2-9]\d\d-?\d{4}$/;

/** A name, and either an address or a number. */
const receiverValidator = (): ValidationSettings => ({
  rules: {
    receiverEmail: { requiredWithout: PHONE, email: true, onlyOneField: [PHONE] },
    receiverNumber: { requiredWithout: EMAIL, exactMaskedLength: true, phoneUS: true, onlyOneField: [EMAIL] },
  },
  messages: {
    receiverEmail: { onlyOneField: texts.onlyEmailOrPhoneAllowed },
    receiverNumber: { onlyOneField: texts.onlyEmailOrPhoneAllowed },
  },
  ownRules: {
    requiredWithout: {
      // Passes as soon as this field or the other one has a value. Both being empty is the very
      // case it looks for, hence asksEmpty.
      test: (value, other: string, { form }) => !!(value || form?.querySelector<Field>(other)?.value),
      message: () => texts.emailOrPhoneNumberIsRequired,
      asksEmpty: true,
    },
    phoneUS: { test: (value) => US_NUMBER.test(value.replaceAll(' ', '')), message: () => texts.validUsNumberRequired },
  },
});

/** Who gets the gift. */
export class SendGift1View extends SendGiftStepView {
  declare private validation: FormValidation;

  override events() {
    return {
      ...super.events(),
      'click [data-contact]': this.selectContact,
      // While the player types, only fields already marked as invalid are checked again. An error
      // on one field can thus vanish when the other is changed, and a half-typed entry is not
      // blamed early.
      [`input ${EMAIL}, ${PHONE}`]: () => this.checkAgain('[aria-invalid=true]'),
    };
  }

  override async handlePageChange() {
    if (!tellIfExcluded()) await this.changePage();
  }

  override render() {
    this.drawStep('#yondles', SendGift1Tmpl, { ...receiverOf(this.gift), hasContacts: hasContacts() });
    // Rewrites a pasted number in the field itself, so the checks and the draft get the usual
    // blanks and dashes. The value is set only where it differs.
    this.$(PHONE).on('input', ({ target }) => {
      const field = target as HTMLInputElement;
      const number = withUsualSigns(field.value);
      if (number !== field.value) field.value = number;
    });
    this.validation = sendWhenValid(this.$('form'), receiverValidator(), () => {
      keepReceiver(valuesIn<keyof Receiver>(this.$('form')));
      this.redirect('#yondles/send/2');
    });
    return this;
  }

  private async selectContact({ currentTarget }: DomEvent) {
    const contact = await this.whileShown(pickContact()).catch((error) => this.showFailure(error));
    if (!contact) return;
    const byEmail = currentTarget.dataset.contact === 'EMAIL';
    const name = this.$('#receiverName');
    // A name that the player has already typed is kept.
    if (!name.val()) name.val(contact.name);
    // One of the two fields is always emptied, because onlyOneField refuses a form that has both.
    this.$(EMAIL).val(byEmail ? contact.email : '');
    this.$(PHONE).val(byEmail ? '' : nationalNumber(contact.phoneNumber));
    // Setting values from code raises no input event, so the checks are run by hand, and the
    // name's event is triggered for its listeners.
    this.checkAgain('input');
    name.trigger('input');
  }

  /** What is wrong with the address depends on the number, and the other way round. */
  private checkAgain(fields: string) {
    for (const field of this.$(fields).get()) this.validation.checkField(field as Field);
  }
}

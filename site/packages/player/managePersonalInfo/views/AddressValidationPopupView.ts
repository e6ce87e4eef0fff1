/*
 * Lets the player settle a doubt about an address. The radio buttons carry indexes into
 * `proposals`, and `chosen` turns the ticked one into an address, on which both the state of the
 * controls and the answer depend. Confirming hands that address to `successCallback`.
 */
import type { DomEvent } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import AddressValidationPopupTmpl from '../templates/AddressValidationPopupTmpl.html';
import './forms.css';

/** The player takes one of the register's `proposals`, vouches for the `entered` address, or goes back to edit it. */
export class AddressValidationPopupView extends BasePopupView {
  override events() {
    return {
      'change input': this.showChoice,
      'click [data-qz-selector=useAddress]': this.useAddress,
      'click [data-qz-selector=editAddress]': this.closePopup,
    };
  }

  override getTemplate() {
    return AddressValidationPopupTmpl;
  }

  /**
   * No `change` event has come yet at this point, so the controls are set for the initial choice
   * here.
   */
  override afterOpen() {
    this.showChoice();
  }

  /**
   * An address that the player typed needs the tick at `certify` before it can be used; a proposal
   * can be used at once.
   */
  showChoice() {
    const certify = this.$('[name=certify]');
    const isEntered = this.chosen === this.options.data.entered;
    certify.closest('label').prop('hidden', !isEntered);
    this.$('[data-qz-selector=useAddress]').prop('disabled', isEntered && !certify.prop('checked'));
  }

  useAddress(event: DomEvent) {
    // Read before closing, because the choice lives in the popup's inputs.
    const { chosen } = this;
    this.close(event, false);
    this.options.successCallback(chosen);
  }

  /**
   * Value '0' gives the first proposal. With nothing ticked the index is NaN, which finds none, so
   * the entered address is taken. The objects themselves are returned, not copies, since
   * `showChoice` and `validate` compare them with `entered` by identity.
   */
  private get chosen() {
    const { proposals, entered } = this.options.data;
    return proposals[Number(this.$('[name=address]:checked').val())] ?? entered;
  }
}

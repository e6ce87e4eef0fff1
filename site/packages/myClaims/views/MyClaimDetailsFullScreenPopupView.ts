/*
 * Shows a claim's details in the inherited popup and adds a contact block to the template's data.
 * The block is merged last, so it replaces a `contact` already in that data. Its markup and its
 * events come from one helper module and belong together.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { texts } from 'site/nls/i18n';
import { contactBlock, contactEvents } from 'site/packages/mobileClaims/utils/contactBlock';
import { MoreDetailsFullScreenPopupView } from 'site/packages/mobileClaims/views/MoreDetailsFullScreenPopupView';
import DetailsTmpl from '../templates/MyClaimDetailsFullScreenPopupTmpl.html';

/** Shows its `claim`, as it has been presented. */
export class MyClaimDetailsFullScreenPopupView extends MoreDetailsFullScreenPopupView {
  override events() {
    return contactEvents;
  }

  override getTemplate() {
    const { customerService, update } = texts.claimContact;
    const contact = contactBlock(customerService, MobileConfig.customerServiceEmail, update);
    return (data: Fields) => DetailsTmpl({ ...data, contact });
  }
}

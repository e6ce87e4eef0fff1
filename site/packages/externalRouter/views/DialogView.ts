/*
 * Holds the target between showing the dialog and the player's answer. handlePageChange stores it
 * before the page is drawn, and confirm uses it up; going back merely reloads the route in the
 * address.
 */
import { history } from 'site/core/framework';
import { openInDeviceBrowser } from 'site/core/utils/common/platform';
import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';
import DialogTmpl from '../templates/DialogTmpl.html';

type Target = string | (() => unknown);

export class DialogView extends BaseView {
  declare redirectURL: Target | undefined;

  override get viewName() {
    return 'externalRouter';
  }

  override events() {
    return { 'click #dialogConfirm': this.confirm, 'click #dialogBack': this.back };
  }

  override async handlePageChange(target: Target) {
    this.redirectURL = target;
    await this.changePage();
  }

  override render() {
    // The method back uses no this, so it can be handed over unbound.
    this.renderPanels({ title: texts.attention, hideBackButton: true, backFunction: this.back });
    return this.renderTemplate(DialogTmpl);
  }

  confirm() {
    // Cleared before anything is opened: a second tap finds undefined and does nothing, even if
    // its event was already under way.
    const target = this.redirectURL;
    this.redirectURL = undefined;
    this.$('#dialogConfirm').hide();
    if (typeof target === 'function') target();
    else if (target) openInDeviceBrowser(target);
  }

  /** To the page that the address still names; the phone's own way back does the same. */
  back() {
    history.loadUrl();
  }
}

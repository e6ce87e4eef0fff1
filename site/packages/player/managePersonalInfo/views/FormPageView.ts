import type { DomEvent, EventCallback } from 'site/core/framework';
import { gateKeepers } from 'site/core/routers/gateKeepers';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { BaseView } from 'site/core/views/BaseView';
import type { FieldGroup } from '../utils/personalFields';
import { FieldsView, type FormValues } from './FieldsView';

/**
 * Under the screens that ask for personal information. Their templates have a place marked "fields" inside a form, and
 * a banner marked "failure". Whatever goes wrong, the player stays with what was typed.
 */
export abstract class FormPageView extends BaseView {
  declare protected fields: FieldsView;

  /** What the form's button does; the buttons wait meanwhile. */
  protected abstract submit(): Promise<unknown>;

  override events(): Record<string, EventCallback> {
    return { 'submit form': this.onSubmit };
  }

  override async changePage() {
    await super.changePage();
    gateKeepers.network.redirectCurrentRouteOnOffline(false);
  }

  /** In the page, since no alert shows without network. A page that never came has no place for it. */
  override showFailure(error: unknown, redirectUrl?: string) {
    if (redirectUrl) return super.showFailure(error, redirectUrl);
    if (this.fields.showRefusal(error)) return;
    this.banner.html(failureText(error)).prop('hidden', false).trigger('focus');
  }

  protected renderFields(groups: FieldGroup[], values: FormValues) {
    this.fields = this.addPart(new FieldsView({ el: this.$('[data-qz-selector=fields]')[0], groups, values })).render();
    return this;
  }

  private onSubmit(event: DomEvent) {
    event.preventDefault();
    this.banner.prop('hidden', true);
    return this.carryOut(() => this.submit(), this.$('.bottom-bar button'));
  }

  private get banner() {
    return this.$('[data-qz-selector=failure]');
  }
}

import { MobileConfig } from 'site/config/MobileConfig';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { texts } from 'site/nls/i18n';
import { DebugPageView } from '../../views/DebugPageView';
import DynamicMockLoaderTmpl from '../templates/DynamicMockLoaderTmpl.html';

const flags = {
  internalServerErrorOnWagerSubmission: 'Internal Server Error (Buy Wager)',
  internalServerErrorOnSubscriptionSubmission: 'Internal Server Error (Buy Subscription)',
};

/** Arms faults for request mocks. The app ships none, so no reply changes: the stand-in's refusals do that. */
export class DynamicMockLoaderView extends DebugPageView {
  override events() {
    return { 'click #btnSave': this.save, 'click #btnCancel': this.back };
  }

  override render() {
    return this.renderPage(texts.dynamicMockLoader, DynamicMockLoaderTmpl, { flags });
  }

  save() {
    this.setConfig();
    MessageBus.publish(MessageBus.EVENTS.APP_INITIALIZE_MOCKJAX);
    this.showDone(texts.dynamicMockLoaderUpdated, texts.dynamicMockLoader, () => this.back());
  }

  private setConfig() {
    for (const flag of Object.keys(flags)) MobileConfig.dynamicMockLoader[flag] = this.isChecked(flag);
  }
}

/*
 * Reads the voice commands from the content service on each page change, lists them and hands a
 * tapped one to `VoiceCommandsManager`. Both `render` and `setShortcut` depend on `commands`,
 * which `handlePageChange` has to fill first.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent } from 'site/core/framework';
import { type VoiceCommand, VoiceCommandsManager } from 'site/core/utils/managers/VoiceCommandsManager';
import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import VoiceCommandsManagerTmpl from '../templates/VoiceCommandsManagerTmpl.html';

/** What the player can have an iPhone's assistant do in the app. */
export class VoiceCommandsManagerView extends BaseView {
  declare private commands: VoiceCommand[];

  override get viewName() {
    return 'myAccount';
  }

  override events() {
    return { 'click [data-qz-selector=enableBtn]': this.setShortcut };
  }

  override async handlePageChange() {
    // Emptied first, so a failed reading leaves a usable list and not the one of an earlier visit.
    this.commands = [];
    try {
      const reading = ExternalContentManagerFactory.getContent(MobileConfig.cms.endPoints.voiceCommands);
      const content = await this.whileShown(reading);
      this.commands = content.first()?.get('commands') ?? [];
    } catch {
      this.showAlert(texts.generalError, texts.failureCallbackGenericTitle);
    }
    // Stands outside the try block, so the page opens after a failed reading too, with no commands
    // in it.
    await this.changePage();
  }

  override render() {
    return this.renderPanels({ showNav: true }).renderTemplate(VoiceCommandsManagerTmpl, { commands: this.commands });
  }

  /** The phone's own screen takes over, where there is one. */
  async setShortcut({ currentTarget }: DomEvent) {
    const command = VoiceCommandsManager.find(this.commands, currentTarget.dataset.qzId ?? '');
    // An id that matches none of the commands read makes the tap do nothing.
    if (!command) return;
    try {
      await VoiceCommandsManager.addCommand(command);
    } catch (error) {
      // The failure goes to the log alone, and the page stays as it is.
      console.log('[VoiceCommandsManager] no shortcut was set', error);
    }
  }
}

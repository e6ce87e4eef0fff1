import { texts } from 'site/nls/i18n';
import { UpdateManagerOpenWebpagePopupView } from './UpdateManagerOpenWebpagePopupView';

export class UpdateManagerDownloadAndInstallPopupView extends UpdateManagerOpenWebpagePopupView {
  override async update() {
    const form = this.$('#updateForm').hide();
    // A slow line may take long to tell of any progress.
    const status = this.$('#updateStatus').html('<span class="dots"><i></i></span>');
    this.clearNotifications();
    try {
      await this.options.update(({ loaded, total }: { loaded: number; total?: number }) => {
        if (total) status.text(Math.floor((100 * loaded) / total) + texts.updatePopupStatusLoaded);
        else status.text(status.text() ? `${status.text()}.` : texts.updatePopupStatusLoading);
      });
    } catch (error) {
      console.error('[UpdateManager] the new version could not be installed', error);
      status.empty();
      // Here and not in a popup of its own, for which this one would have to go.
      this.addNotification(texts.updateErrorMessage);
      form.show();
    }
  }
}

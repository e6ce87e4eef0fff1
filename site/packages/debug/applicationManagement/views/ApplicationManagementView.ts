/*
 * Clears local storage, then has the refresh tokens forgotten, and at last shows a notice whose
 * callback ends the app. The notice comes after both steps, so it doesn't appear if one of them
 * throws. Without the `app` plugin the callback does nothing.
 */
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { refreshTokens } from 'site/core/utils/session/refreshTokens';
import { DebugPageView } from '../../views/DebugPageView';
import ApplicationManagementTmpl from '../templates/ApplicationManagementTmpl.html';

const TITLE = 'App Management';
const CLEARED = 'Local storage cleared. Click the Close button to restart the app.';

/** Makes the next start a first one. */
export class ApplicationManagementView extends DebugPageView {
  override events() {
    return { 'click #btnResetAppState': this.resetAppState, 'click #btnCancel': this.back };
  }

  override render() {
    return this.renderPage(TITLE, ApplicationManagementTmpl);
  }

  resetAppState() {
    void this.carryOut(async () => {
      localStorage.clear();
      await refreshTokens.forget();
      // Only Android lets an app end itself.
      this.showDone(CLEARED, TITLE, () => phonePlugin('app')?.exit());
    });
  }
}

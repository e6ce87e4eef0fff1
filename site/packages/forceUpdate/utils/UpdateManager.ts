/*
 * Compares the version file with the running app and, if the file names a newer version, publishes
 * a popup to offer it. The action in the file decides two things: whether the player may put it
 * off, and whether the popup installs a package or opens a page. The popup gets an update function
 * that leads back to downloadAndInstallUpdate or openUpdatePage. The running check and the last
 * optional version offered are kept in the module, so they last until the app restarts.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import {
  _compareVersion,
  getAppVersion,
  isAndroidPlatform,
  isMobilePlatform,
  openInDeviceBrowser,
} from 'site/core/utils/common/platform';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BrowserOverlayPlugin } from 'site/core/utils/plugins/BrowserOverlayPlugin';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import type { UpdateVersion } from 'site/externalServices/qz/services/v1/UpdateVersionServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { UpdateManagerDownloadAndInstallPopupView } from '../views/UpdateManagerDownloadAndInstallPopupView';
import { UpdateManagerOpenWebpagePopupView } from '../views/UpdateManagerOpenWebpagePopupView';

const PACKAGE_TYPE = 'application/vnd.android.package-archive';
/**
 * With the colon, as URL.protocol gives it.
 */
const STORES = ['market:', 'itms-apps:'];

type Progress = (event: { loaded: number; total?: number }) => void;

let check: Promise<void> | undefined;
/** Whoever has put it off isn't asked again at each return to the app. */
let optionalVersion: string | undefined;

/** Offers the newest version of the app, or insists on it, as the lottery's version file says. */
export const UpdateManager = {
  /** Two calls at a time share one check. It fails when the version file can't be read. */
  checkForUpdate(): Promise<void> {
    // Cleared after success and failure alike, so a failed check doesn't block the next one;
    // callers still get the rejection.
    check ??= offerNewerVersion().finally(() => {
      check = undefined;
    });
    return check;
  },

  // Loads the package, then opens the file it was stored as. A failure in either step rejects and
  // skips the exit below, so the popup can offer another try.
  async downloadAndInstallUpdate(address: string, progress: Progress) {
    const file = await new Promise<string>((resolve, reject) => {
      const transfer = phonePlugin('fileTransfer');
      if (transfer) transfer.download(address, 'mobileapp.apk', progress, resolve, reject);
      else reject(new Error('This phone has no file transfer'));
    });
    await new Promise<void>((resolve, reject) => {
      const opener = phonePlugin('fileOpener');
      if (opener) opener.open(file, PACKAGE_TYPE, resolve, reject);
      else reject(new Error('This phone opens no files'));
    });
    // The phone's installer takes over.
    setTimeout(() => phonePlugin('app')?.exit(), 1000);
  },

  openUpdatePage(address: string) {
    // Store addresses go to the system, other pages to the overlay, with the device's browser as
    // the way out when the overlay reports notavailable.
    if (STORES.includes(new URL(address).protocol)) window.open(address, '_system');
    else void BrowserOverlayPlugin.open(address, (event) => event === 'notavailable' && openInDeviceBrowser(address));
  },
};

async function offerNewerVersion() {
  if (!isMobilePlatform()) return;
  const { android, ios } = MobileConfig.update;
  const { body } = await services.getUpdateVersion((isAndroidPlatform() ? android : ios).versionUrl);
  // Only 1 means newer; an equal or older version ends the check silently.
  if (_compareVersion(body.version, getAppVersion()) === 1) offer(body);
}

function offer({ version, appUrl, action }: UpdateVersion) {
  // A missing action is tested as the text "undefined" and matches neither pattern, which makes it
  // a required page. OPTIONAL_DOWNLOAD_AND_INSTALL matches both.
  const isOptional = /^OPTIONAL_/.test(action);
  const isInstalled = /_DOWNLOAD_AND_INSTALL$/.test(action);
  // A required update that leads nowhere would lock the player out.
  if (!isTrusted(appUrl, isInstalled)) return console.error(`[UpdateManager] not a place for a new version: ${appUrl}`);
  // Comes after the address check, so a refused address isn't remembered as an offer. Required
  // versions pass by this memory altogether.
  if (isOptional && version === optionalVersion) return;
  // Set on offering, not on the player's answer. Only the latest is kept: another optional version
  // replaces it.
  if (isOptional) optionalVersion = version;
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
    popupClass: isInstalled ? UpdateManagerDownloadAndInstallPopupView : UpdateManagerOpenWebpagePopupView,
    createElPopupSelector: '#updatePopup',
    showPopupContainerCloseButton: false,
    required: !isOptional,
    forceClose: !isOptional,
    // The progress callback matters only for a package; the page popup calls this without one.
    update: (progress: Progress) =>
      isInstalled ? UpdateManager.downloadAndInstallUpdate(appUrl, progress) : UpdateManager.openUpdatePage(appUrl),
    data: {
      title: format(texts.updatePopupTitle, version),
      message: isInstalled ? texts.updatePopupInstallAndUpdateInfo : texts.updatePopupOpenWebpageInfo,
      isOptional,
    },
  });
}

function isTrusted(address: string, isInstalled: boolean) {
  try {
    const { protocol, host } = new URL(address);
    // The host includes a port other than the default, so content.example:8443 needs an entry of
    // its own.
    const hosts = [new URL(MobileConfig.cms.baseUrl).host, ...MobileConfig.update.packageHosts];
    if (isInstalled) return protocol === 'https:' && hosts.includes(host);
    return protocol === 'https:' || STORES.includes(protocol);
  } catch {
    // Reached when the address, or cms.baseUrl, can't be parsed as an absolute URL.
    return false;
  }
}

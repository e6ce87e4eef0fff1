/*
 * Lists the player's devices and lets them be renamed, removed, or switched to and from sign-in by
 * finger or face. A read fills the data and draws the rows from it, and the row buttons find their
 * device in that same data. Renaming, removing and disabling go through one method that does the
 * work and then reads the list afresh. Enabling takes another way, because it needs a new sign-in.
 */
import type { DomEvent } from 'site/core/framework';
import { formatDate, timeToNow } from 'site/core/utils/common/dates';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { FingerprintScannerPlugin as scanner } from 'site/core/utils/plugins/FingerprintScannerPlugin';
import { Session } from 'site/core/utils/session/Session';
import { BaseView } from 'site/core/views/BaseView';
import { readInto } from 'site/core/views/readInto';
import type {
  AuthorizedDevice,
  AuthorizedDeviceModel,
} from 'site/externalServices/qz/models/AuthorizedDevicesCollection';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import DeviceListTmpl from '../templates/DeviceListTmpl.html';
import DevicesManagerTmpl from '../templates/DevicesManagerTmpl.html';
import { RenameDevicePopupView } from './RenameDevicePopupView';
import './devices.css';

const { EVENTS } = MessageBus;
const ADDED_PATTERN = 'YYYY, D MMMM, h:mm a';

/** The phones from which the player has signed in, this one first, and their sign-in by finger or face. */
export class DevicesManagerView extends BaseView {
  /**
   * Replaced as a whole by each read, just before the rows are drawn, so the buttons act on the
   * devices that are on show.
   */
  declare private data: Awaited<ReturnType<typeof getData>>;

  override get viewName() {
    return 'myAccount';
  }

  override events() {
    // Wraps a handler so that it gets the device of the row that was tapped. A tap outside a row,
    // or on a device no longer listed, does nothing.
    const forDevice = (act: (device: AuthorizedDeviceModel) => unknown) => (event: DomEvent) => {
      const id = event.currentTarget.closest('details')?.dataset.device;
      // The id in the markup is a string, so the model's id is made one before they are compared.
      const device = this.data.devices.find((listed) => String(listed.id) === id);
      return device && act.call(this, device);
    };
    return {
      'click [data-qz-selector=rename]': forDevice(this.renameDevice),
      'click [data-qz-selector=remove]': forDevice(this.removeDevice),
      'click [data-qz-selector=disable]': forDevice(this.disableFingerprintLogin),
      'click [data-qz-selector=enable]': this.enableFingerprintLogin,
    };
  }

  override messageBusEventHandlers() {
    // The list is read again after a sign-in, which may have changed the devices or their
    // settings.
    return { [EVENTS.SESSION_LOGIN_ALL_PROCESSES_COMPLETE]: this.showDevices };
  }

  override render() {
    this.renderPanels({ showNav: true }).renderTemplate(DevicesManagerTmpl);
    // Not awaited: the page stands at once, and the rows follow when they have been read.
    void this.showDevices();
    return this;
  }

  renameDevice(device: AuthorizedDeviceModel) {
    MessageBus.publish(EVENTS.OPEN_POPUP, {
      popupClass: RenameDevicePopupView,
      createElPopupSelector: '#renameDevicePopup',
      createElTemplateParams: {
        name: device.get('name'),
        // The promise is handed back so that the popup can tell whether the change was made and
        // whether to close.
        confirmCallback: (name: string) => this.change(() => services.updateAuthorizedDevice(device, { name })),
      },
    });
  }

  async removeDevice(device: AuthorizedDeviceModel) {
    const body = format(texts.removeDeviceMessage, device.get('name'));
    if (await this.askToConfirm({ header: texts.confirm, body, confirmButtonType: 'danger' }))
      await this.change(() => services.removeAuthorizedDevice(String(device.id)));
  }

  /** Only a sign-in has the password that the phone is to keep. */
  async enableFingerprintLogin() {
    const { loginIsNotAvailable, reloginToEnable } = biometricTexts();
    if (!this.data.isFingerprintAvailable) return this.showAlert(loginIsNotAvailable, texts.alertCallbackGenericTitle);
    if (!(await this.askToConfirm({ header: texts.confirm, body: reloginToEnable }))) return;
    // The wish to keep the credentials is noted for the next sign-in only. If the login popup is
    // cancelled while nobody is signed in, the note is withdrawn, so that a later, ordinary
    // sign-in doesn't switch the feature on.
    Session.logout();
    services.setFingerprintCredentialsAfterNextLogin(true);
    this.redirect('#');
    MessageBus.publish(EVENTS.DRAW_GAME_REFRESH_PAGE);
    MessageBus.publish(EVENTS.OPEN_LOGIN_POPUP, {
      cancelCallback: () => Session.isAuthenticated() || services.setFingerprintCredentialsAfterNextLogin(false),
    });
  }

  async disableFingerprintLogin(device: AuthorizedDeviceModel) {
    // Settled before the first wait, since a new read in the meantime would put other objects into
    // the data and the comparison would fail.
    const isThisPhone = device === this.data.currentDevice;
    const body = format(biometricTexts().disableLoginOnDevice, device.get('name'));
    if (!(await this.askToConfirm({ header: texts.confirm, body }))) return;
    await this.change(async () => {
      // The platform comes first: if its update fails, the scanner on this phone stays enabled.
      // For another device the local setting isn't touched.
      await services.updateAuthorizedDevice(device, { authenticationEnabled: false });
      if (isThisPhone) scanner.setEnabled(false);
    });
  }

  private async change(work: () => Promise<unknown>) {
    const isChanged = await this.carryOut(work);
    // The player may have left the page while the work was under way, and then there is nothing to
    // draw into.
    if (isChanged && this.el.isConnected) void this.showDevices();
    return isChanged;
  }

  /** Rows that were open stay so. */
  private showDevices() {
    // Noted before the read, while the old rows are still there. The ids are matched again when
    // the new rows are built.
    const place = this.$('[data-qz-selector=devices]');
    const open = place
      .find('details[open]')
      .get()
      .map(({ dataset }) => dataset.device);
    return readInto(place, getData, (data) => {
      this.data = data;
      const rows = data.devices.map((device) => ({
        ...device.attributes,
        isCurrent: device === data.currentDevice,
        isOpen: open.includes(String(device.id)),
        lastLogin: describeLastLogin(device.attributes),
        added: formatDate(device.get('dateCreated'), ADDED_PATTERN),
      }));
      place.html(this.compileTemplate(DeviceListTmpl, { rows, access: biometricTexts().access }));
    });
  }
}

async function getData() {
  const { model: listed } = await services.getAuthorizedDevices();
  const thisPhone = await services.getDeviceData();
  // This phone is recognized by its uid. If the platform doesn't list it, currentDevice is
  // undefined, the others are the whole list, and no row is marked as current.
  const currentDevice = listed.findWhere({ uid: thisPhone.get('uid') });
  const others = listed.filter((device) => device.get('uid') !== thisPhone.get('uid'));
  const isFingerprintAvailable = await scanner.isFeatureAvailable();
  return { currentDevice, devices: currentDevice ? [currentDevice, ...others] : others, isFingerprintAvailable };
}

/**
 * A function, so that the scanner's type is asked for at each use and not when the module loads.
 */
const biometricTexts = () => texts[scanner.getType()];

function describeLastLogin({ lastPasswordLogin, lastFingerPrintLogin }: AuthorizedDevice) {
  // The later of the two sign-ins is shown, and a missing one counts as 0. With a password at 100
  // and a fingerprint at 200, the fingerprint's time appears with the method's name in brackets.
  // On a tie the password wins, and with neither there is a dash.
  if ((lastFingerPrintLogin ?? 0) > (lastPasswordLogin ?? 0))
    return `${timeToNow(lastFingerPrintLogin)} (${biometricTexts().name.toLowerCase()})`;
  return lastPasswordLogin ? timeToNow(lastPasswordLogin) : '-';
}

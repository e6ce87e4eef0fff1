/*
 * Draws a debug page with the phone's push token, the push clients of the player's account and the
 * tracked messages, and lets the user copy the token or mail the data. `handlePageChange` opens
 * the page before the account is read and draws it again when `readClients` has answered. The page
 * and the mail both read `clients`, so both have to cope with a list that isn't there yet.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { Session } from 'site/core/utils/session/Session';
import type { PushClient } from 'site/externalServices/qz/models/PersonalInfoModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { pushDevice } from 'site/externalServices/qz/utils/pushDevice';
import { PushNotificationsHandler } from 'site/packages/pushnotifications/utils/PushNotificationsHandler';
import { openDebugMail, underlined } from '../../utils/debugMail';
import { DebugPageView } from '../../views/DebugPageView';
import PushNotificationsDebugTmpl from '../templates/PushNotificationsDebugTmpl.html';

const UNKNOWN = 'n/a';

const lastToken = () => pushDevice.getPushId() ?? '';

/** Shows how push stands on this phone and in the player's account. */
export class PushNotificationsDebugView extends DebugPageView {
  /** None for a visitor; missing until the account is read. */
  declare private clients: PushClient[] | undefined;

  override events() {
    return { 'click #btnCopyToClipboard': this.copyTokenToClipboard, 'click #btnEmail': this.emailDefault };
  }

  override async handlePageChange() {
    // Forgets the list of an earlier visit, which may belong to another player, while the account
    // is read anew.
    this.clients = undefined;
    await this.changePage();
    try {
      this.clients = await this.whileShown(readClients());
      this.render();
    } catch {
      this.showAlert('Could not load player personal info');
    }
  }

  override render() {
    // `tokens` has three states: undefined while the account is unread or after its load failed,
    // one line of advice for a visitor, and for a player the list of clients, which may be empty.
    return this.renderPage('Push Notification Debug', PushNotificationsDebugTmpl, {
      lastToken: lastToken(),
      tokens:
        this.clients && (Session.isAuthenticated() ? this.clients : ['You need to login to see the device tokens']),
      history: PushNotificationsHandler.getTrackedPushNotifications()?.notifications ?? [],
    });
  }

  async copyTokenToClipboard() {
    console.log(`(PushNotificationsDebugView).copyTokenToClipboard() : ${await copy(lastToken())}`);
  }

  emailDefault() {
    const player = Session.isAuthenticated() ? Session.getPlayerData() : undefined;
    // A missing list and an empty one both end as `UNKNOWN` in the mail, because joining no
    // entries gives an empty string and `||` then takes the fallback.
    const tokens = this.clients?.map(({ id, type, externalClientId }) => `${id} : ${type} : ${externalClientId}\n`);
    openDebugMail({
      to: [MobileConfig.debugEmail],
      bcc: MobileConfig.secondDebugEmail,
      title: 'Push Notifications Debug Data',
      sender: 'Corvallen',
      facts: [
        `User First Name: ${player?.firstName || UNKNOWN}`,
        `User Email: ${player?.emails?.PERSONAL?.address || UNKNOWN}`,
        `User ID: ${player?.userPlayerID || UNKNOWN}`,
      ],
      data: [
        `Last remembered token: ${lastToken()}\n\n`,
        underlined('All tokens associated with the account:'),
        tokens?.join('') || UNKNOWN,
      ].join(''),
    });
  }
}

async function readClients() {
  // A player who stayed signed in may be known a moment after the start only.
  await Session.renewal?.catch(() => undefined);
  // An empty list, unlike undefined, tells the page that reading is over.
  if (!Session.isAuthenticated()) return [];
  const { model } = await services.getPlayerPersonalInfo();
  return Object.values(model.get('pushClients') ?? {});
}

/** Answers how it went, in the words of the log. */
async function copy(token: string) {
  // A browser may lack `navigator.permissions` or reject this permission name; both leave
  // undefined here, which is answered like a refusal.
  const permission = await navigator.permissions
    ?.query({ name: 'clipboard-write' as PermissionName })
    .catch(() => undefined);
  if (!permission || permission.state === 'denied') return 'there was a problem with handling permission';
  try {
    await navigator.clipboard.writeText(token);
    return 'token copied to clipboard';
  } catch {
    return 'could not copy token to clipbard';
  }
}

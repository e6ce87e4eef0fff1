/*
 * Hands the steps of the Firebase command list to the phone's kit. The base class fills in the
 * values, and executeCommand tells screens from events by the second entry of a step, dropping the
 * first.
 */
import type { PhonePlugins } from 'site/core/utils/plugins/phone';
import { CommonCommandsFirebase } from '../CommonCommandsFirebase';
import { BaseAnalyticsPlugin, type Values } from './BaseAnalyticsPlugin';

const LONGEST_NAME = 40;
const failed = (error: unknown) => console.warn('firebase error', error);
const done = () => undefined;

/** The phone's kit that counts screens, and events by one name each. */
export class FirebaseAnalyticsPlugin extends BaseAnalyticsPlugin {
  constructor(private readonly kit: PhonePlugins['firebase']) {
    super(CommonCommandsFirebase);
  }

  protected override executeCommand([, kind, what, parameters = {}]: unknown[]) {
    if (kind === 'screenview') this.kit.setScreenName((what as Values).screenName, done, failed);
    if (kind === 'event') {
      // 'Buy Ticket-2' goes out as 'Buy_Ticket_2', and a longer name is cut to 40 characters.
      const name = String(what)
        .replace(/[^a-z\d]/gi, '_')
        .slice(0, LONGEST_NAME);
      this.kit.logEvent(name, typeof parameters === 'object' ? (parameters as object) : {}, done, failed);
    }
  }
}

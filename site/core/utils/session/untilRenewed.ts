import { whileWaiting } from 'site/core/utils/loader/Loader';
import { Session } from './Session';

/** After hours away, the tap that needs a player who stays signed in is what renews the session. Never fails. */
export async function untilRenewed() {
  if (Session.renewal) await whileWaiting(Session.renewal).catch(() => undefined);
}

import { Session } from 'site/core/utils/session/Session';

/** A sign-in doesn't read the account; before anything else has, the session would say that there is no money. */
export async function requireAmounts() {
  await Session.renewal?.catch(() => undefined);
  if (Session.playerData?.balance === undefined) await Session.loadPlayerAccount();
}

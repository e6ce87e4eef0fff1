import { Session } from 'site/core/utils/session/Session';
import type { BaseView } from 'site/core/views/BaseView';

/** The last known amounts show until the account has been read anew, and stay where it can't be. */
export async function showAmounts(screen: BaseView) {
  await Session.renewal?.catch(() => undefined);
  const isKnown = Session.playerData?.balance !== undefined;
  const reading = Session.loadPlayerAccount(isKnown);
  if (!isKnown) await reading;
  const isRead = reading.then(
    () => true,
    () => false,
  );
  await screen.changePage();
  if (isKnown && (await screen.whileShown(isRead))) screen.render();
}

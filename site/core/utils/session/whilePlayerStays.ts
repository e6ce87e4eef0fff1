import { PlayerHasLeft } from 'site/core/utils/messages/ErrorForPlayer';
import { ofPlayer } from './ofPlayer';
import { Session } from './Session';

const stay = ofPlayer(() => ({ mark: {} }));

/** Gives what tells, later on, whether the player who is here now still is. A visitor may have signed in since. */
export function playerPresence(): () => boolean {
  const { mark } = stay;
  const player = Session.playerData;
  const id = player?.userPlayerID;
  const isSame = () => Session.playerData === player || (id !== undefined && Session.getUserPlayerID() === id);
  return () => stay.mark === mark && (!player || isSame());
}

/** For a single request: what comes back for a player who has gone is a failure that nobody hears of. */
export async function unlessPlayerHasLeft<Result>(work: Promise<Result>): Promise<Result> {
  const isThere = playerPresence();
  const [outcome] = await Promise.allSettled([work]);
  if (!isThere()) throw new PlayerHasLeft();
  if (outcome.status === 'rejected') throw outcome.reason;
  return outcome.value;
}

/**
 * For each wait of work that takes several requests: nothing that awaits it goes on once the player who began it has
 * gone, whoever is signed in by then. What a visitor has begun goes on for the player who signs in.
 */
export async function whilePlayerStays<Result>(work: Promise<Result>): Promise<Result> {
  try {
    return await unlessPlayerHasLeft(work);
  } catch (error) {
    if (error instanceof PlayerHasLeft) return new Promise(() => {});
    throw error;
  }
}

import { Session } from './Session';

/**
 * For each wait of work that takes several requests: nothing that awaits it goes on once the player who began it has
 * gone, whoever is signed in by then. What a visitor has begun goes on for the player who signs in.
 */
export async function whilePlayerStays<Result>(work: Promise<Result>): Promise<Result> {
  const player = Session.playerData;
  const isThere = () => !player || Session.playerData === player;
  try {
    const result = await work;
    if (isThere()) return result;
  } catch (error) {
    if (isThere()) throw error;
  }
  return new Promise(() => {});
}

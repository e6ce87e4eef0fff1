/*
 * Checks whether an answer still counts after the session has changed hands while it was under
 * way. Each case starts the wait, changes `Session` in the same tick and then looks at how the
 * wait settles.
 */
import { PlayerHasLeft } from 'site/core/utils/messages/ErrorForPlayer';
import { afterEach, expect, test } from 'vitest';
import { Session } from './Session';
import { unlessPlayerHasLeft } from './whilePlayerStays';

/**
 * Makes a new `playerData` object each time, so the same player is recognised by the id and not by
 * the object.
 */
const enter = (userPlayerID: number) => Object.assign(Session, { playerData: { userPlayerID } });

afterEach(() => Session.logout(true));

// Signing out and in again gives id 1 both times, yet fails because the logout has replaced the
// mark; after a lapse the mark stays and the equal id is enough.
test.each([
  ['somebody else signs in after a lapse', () => enter(2), false],
  ['it is not known yet who signs in', () => Object.assign(Session, { playerData: {} }), false],
  ['the player signs out and in again', () => [Session.logout(true), enter(1)], false],
  ['the same player comes back after a lapse', () => enter(1), true],
])('when %s, an answer to the first player', async (_case, happen, counts) => {
  enter(1);
  const answer = unlessPlayerHasLeft(Promise.resolve('answer'));
  // The player is noted before the first await in `unlessPlayerHasLeft`, so this change falls
  // between the noting and the check.
  happen();
  if (counts) await expect(answer).resolves.toBe('answer');
  else await expect(answer).rejects.toThrow(PlayerHasLeft);
});

test('what a visitor has begun goes on for the player who signs in', async () => {
  const answer = unlessPlayerHasLeft(Promise.resolve('answer'));
  enter(1);
  await expect(answer).resolves.toBe('answer');
});

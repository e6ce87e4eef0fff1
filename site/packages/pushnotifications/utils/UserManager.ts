/*
 * Keeps a list of player ids in persistent storage under the app's name, so that a shared phone
 * can be recognised.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { persistent } from 'site/core/utils/storage/storage';

export type PlayerId = string | number;

const key = () => `${MobileConfig.appName}_users`;
const stored = () => persistent.get<PlayerId[]>(key()) ?? [];

/** The players who have ever signed in on this phone. */
export const UserManager = {
  hasLoggedIn: (playerId: PlayerId) => stored().includes(playerId),
  // True for an empty list too. The comparison is strict: 7 and '7' count as two players.
  isOnly: (playerId: PlayerId) => stored().every((each) => each === playerId),
  storeUser: (playerId: PlayerId) => persistent.set(key(), [...stored(), playerId]),

  manageUser(playerId: PlayerId) {
    if (!UserManager.hasLoggedIn(playerId)) UserManager.storeUser(playerId);
  },
};

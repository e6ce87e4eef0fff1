/*
 * Passes calls about favorites on to one of two sets of managers, one that stores on the phone and
 * one that asks the platform. The variable `place` holds the current choice and is read at the
 * moment of each call, so callers can keep this object across a sign-in. Session messages move the
 * choice: a sign-in turns to the platform and starts moving what the phone alone has, and a logout
 * turns back.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { atLogout } from 'site/core/utils/session/ofPlayer';
import type {
  FavoriteGroupModel,
  FavoriteGroupsCollection,
  FavoriteWagerModel,
} from 'site/externalServices/qz/models/FavoriteWagerModel';
import type { Id } from 'site/externalServices/qz/models/Id';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import {
  FavoriteWagersGroupsServiceManager,
  FavoriteWagersWagersServiceManager,
} from 'site/externalServices/qz/services/v1/FavoriteWagersServiceManager';
import {
  LocalFavoriteWagersGroupsServiceManager,
  LocalFavoriteWagersWagersServiceManager,
} from 'site/externalServices/qz/services/v1/LocalFavoriteWagersServiceManager';

/**
 * Groups and wagers are exchanged as a pair, so a favorite and its group come from the same side.
 */
const onPhone = {
  groups: LocalFavoriteWagersGroupsServiceManager,
  wagers: LocalFavoriteWagersWagersServiceManager,
};
const onPlatform = { groups: FavoriteWagersGroupsServiceManager, wagers: FavoriteWagersWagersServiceManager };

/**
 * The phone serves until a sign-in is announced.
 */
let place: typeof onPhone | typeof onPlatform = onPhone;

/** The player's favorites: on the phone, or on the platform for as long as somebody is signed in. */
export const FavoriteManagers = {
  // A forced setting wins: with `forceLocalFavorites` on, even `false` leaves the favorites on the
  // phone.
  setFavoriteManagers(local: boolean) {
    place = local || MobileConfig.forceLocalFavorites ? onPhone : onPlatform;
  },

  getFavoriteWagerGroups: () => place.groups.getFavoriteWagerGroups(),
  getFavoriteWagerGroupById: (id: Id) => place.groups.getFavoriteWagerGroupById(id),
  updateFavoriteGroup: (group: FavoriteGroupModel) => place.groups.updateFavoriteGroup(group),
  deleteFavoriteWagerGroup: (group: FavoriteGroupModel) => place.groups.deleteFavoriteWagerGroup(group),

  getFavoriteWagerWagers: (quiet?: boolean) => place.wagers.getAllFavoriteWagers(quiet),
  getFavoriteWagers: (groupId: Id) => place.wagers.getFavoriteWagers(groupId),
  getFavoriteWagerById: (id: Id) => place.wagers.getFavoriteWagerById(id),
  // `groups` spares the platform side a request when it renews the phone's copy; the phone side
  // has no use for it.
  createFavoriteWager: (group: FavoriteGroupModel, wager: WagerModel, groups?: FavoriteGroupsCollection) =>
    place.wagers.createFavoriteWager(group, wager, groups),
  updateFavoriteWagerById: (favorite: FavoriteWagerModel, groups?: FavoriteGroupsCollection) =>
    place.wagers.updateFavoriteWagerById(favorite, groups),
  deleteFavoriteWagerById: (id: Id, groups?: FavoriteGroupsCollection) =>
    place.wagers.deleteFavoriteWagerById(id, groups),

  saveFavoriteWagersToStorage: FavoriteWagersWagersServiceManager.saveToStorage,
  saveFavoriteWagersFromStorage: FavoriteWagersWagersServiceManager.saveFromStorage,
};

const { EVENTS } = MessageBus;

function followPlayer() {
  FavoriteManagers.setFavoriteManagers(false);
  // Checked after the choice is made, because a forced setting may have kept the phone. Nothing
  // waits for the move, and its failures end in a warning.
  if (place === onPlatform) void FavoriteManagers.saveFavoriteWagersFromStorage();
}

for (const signedIn of [EVENTS.SESSION_LOGIN_ALL_PROCESSES_COMPLETE, EVENTS.SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE])
  MessageBus.subscribe(signedIn, undefined, followPlayer);
// Nothing is copied here: what the player then sees is the copy from the last sign-in or change.
atLogout(function stayOnPhone() {
  FavoriteManagers.setFavoriteManagers(true);
});

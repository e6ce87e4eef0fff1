/*
 * Reads and changes favorites and their groups on the platform, and renews the phone's copy after
 * changes. The caller waits for the change alone; the copy runs behind it, and its failure is only
 * logged. After a sign-in `saveFromStorage` goes the other way first: it creates on the platform
 * what the phone alone has, removes each from the phone, and then copies the whole list back.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { recordWith } from 'site/core/utils/http/expectations';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import {
  type FavoriteGroup,
  FavoriteGroupModel,
  FavoriteGroupsCollection,
  type FavoriteRecord,
  FavoriteWagerModel,
  FavoriteWagersCollection,
} from 'site/externalServices/qz/models/FavoriteWagerModel';
import type { Id } from 'site/externalServices/qz/models/Id';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { callService, type ServiceOptions } from 'site/externalServices/qz/services/callService';
import {
  favoritesOnlyHere,
  LocalFavoriteWagersGroupsServiceManager,
  LocalFavoriteWagersWagersServiceManager,
} from 'site/externalServices/qz/services/v1/LocalFavoriteWagersServiceManager';

const FAVORITES = 'ERROR.OVK.DrawGames.Favorites';

/** Groups of favorites on the platform. */
export const FavoriteWagersGroupsServiceManager = {
  getFavoriteWagerGroups: (quiet?: boolean) =>
    callService(new FavoriteGroupsCollection(), 'read', FAVORITES, { quiet }),

  getFavoriteWagerGroupById: (id: Id) => callService(new FavoriteGroupModel({ id }), 'read', FAVORITES),

  async updateFavoriteGroup(group: FavoriteGroupModel) {
    // A group without an id is created, one with an id is updated.
    const result = await callService(group, group.isNew() ? 'create' : 'update', FAVORITES);
    // Saving the Keno group sends no message and starts no copy.
    if (group.get('name') !== MobileConfig.kenoGroupName) groupsHaveChanged();
    return result;
  },

  async deleteFavoriteWagerGroup(group: FavoriteGroupModel) {
    // A failed call throws here, so neither the message nor the copy follows.
    const result = await callService(group, 'delete', FAVORITES);
    groupsHaveChanged();
    return result;
  },
};

/** Favorites on the platform. The phone keeps a copy, for when nobody is signed in. */
export const FavoriteWagersWagersServiceManager = {
  getAllFavoriteWagers: (quiet?: boolean) => readFavorites(undefined, quiet),

  // The changing time makes each address differ from the last, so a cached reply to an earlier one
  // doesn't match.
  getFavoriteWagers: (group: Id) => readFavorites({ group, _: Date.now() }),

  getFavoriteWagerById: (id: Id) => callService(new FavoriteWagerModel({ id }), 'read', FAVORITES),

  createFavoriteWager: (group: FavoriteGroupModel, wager: WagerModel, groups?: FavoriteGroupsCollection) =>
    thenCopy(
      callService(new FavoriteWagerModel({ group, wager }), 'create', FAVORITES, { expects: recordWith('id') }),
      groups,
    ),

  updateFavoriteWagerById: (favorite: FavoriteWagerModel, groups?: FavoriteGroupsCollection) =>
    thenCopy(callService(favorite, 'update', FAVORITES), groups),

  // The id alone is enough, so the caller needs no loaded favorite.
  deleteFavoriteWagerById: (id: Id, groups?: FavoriteGroupsCollection) =>
    thenCopy(callService(new FavoriteWagerModel({ id }), 'delete', FAVORITES), groups),

  // Resolves even when copying fails, which is why callers can start it with `void`.
  saveToStorage: (groups?: FavoriteGroupsCollection) => unseen(() => copyToPhone(groups)),

  /** Moves what is on the phone alone to the platform, one by one, so that nothing gets there twice. */
  saveFromStorage: (known?: FavoriteGroupsCollection) =>
    unseen(async () => {
      const groups = known ?? (await FavoriteWagersGroupsServiceManager.getFavoriteWagerGroups(true)).model;
      // The list is read once before the loop, so removing records from storage inside it skips
      // none.
      for (const { id, group, wager } of favoritesOnlyHere()) {
        // The phone numbers its own groups from '1'. Where the platform doesn't know such an id,
        // the position decides: group '2' becomes `groups.at(1)`, the second one.
        const theirs = groups.get(group.id) ?? groups.at(Number(group.id) - 1);
        const moved = { group: theirs?.toJSON(), wager };
        await callService(new FavoriteWagerModel(moved as never, { parse: true }), 'create', FAVORITES, {
          body: moved,
          expects: recordWith('id'),
          quiet: true,
        });
        // Removed right after its own creation. If the second of three fails, the loop ends with
        // the first already gone from the phone, and the next attempt starts at the second.
        await LocalFavoriteWagersWagersServiceManager.deleteFavoriteWagerById(id as string);
      }
      // Comes last, so that the copy holds the moved favorites under their new ids.
      await copyToPhone(groups);
    }),
};

const readFavorites = (query?: ServiceOptions['query'], quiet?: boolean) =>
  callService<FavoriteWagersCollection, { favoriteWagers?: FavoriteRecord[] }>(
    new FavoriteWagersCollection(),
    'read',
    FAVORITES,
    { query, quiet },
  );

/**
 * Waits for the change first: a rejected one reaches the caller and leaves the phone's copy alone.
 */
async function thenCopy<Result>(change: Promise<Result>, groups?: FavoriteGroupsCollection) {
  const result = await change;
  void FavoriteWagersWagersServiceManager.saveToStorage(groups);
  return result;
}

function groupsHaveChanged() {
  MessageBus.publish(MessageBus.EVENTS.FAVORITES_GROUPS_UPDATE);
  // Called without groups, since those a caller holds may be out of date; they are read again.
  void FavoriteWagersWagersServiceManager.saveToStorage();
}

/** Behind what the player does. */
async function copyToPhone(known?: FavoriteGroupsCollection) {
  const groups = known ?? (await FavoriteWagersGroupsServiceManager.getFavoriteWagerGroups(true)).model;
  await LocalFavoriteWagersGroupsServiceManager.saveFavoriteWagersGroups(groups.toJSON() as FavoriteGroup[]);
  // The records are taken from the body, not from the models, so they reach the phone as the
  // platform wrote them and no wager has to be built.
  const { body: favorites } = await FavoriteWagersWagersServiceManager.getAllFavoriteWagers(true);
  await LocalFavoriteWagersWagersServiceManager.saveFavoriteWagers(favorites.favoriteWagers ?? []);
}

/** What fails is tried again when the player is next known: at a start, or a sign-in. */
const unseen = (copy: () => Promise<void>) =>
  copy().catch((error) => console.warn('[favorites] could not be copied', error));

/*
 * Keeps favorites and their groups as two lists in the phone's storage and answers in the same
 * form as the platform's managers, so that either can stand in for the other. An operation reads a
 * whole list, changes it and writes it whole; nothing is held in memory between calls. Favorites
 * created here get ids of their own kind, by which they are later told from the platform's and
 * survive when its list is taken over.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { persistent } from 'site/core/utils/storage/storage';
import {
  type FavoriteGroup,
  type FavoriteGroupModel,
  FavoriteGroupsCollection,
  type FavoriteRecord,
  FavoriteWagerModel,
  FavoriteWagersCollection,
} from 'site/externalServices/qz/models/FavoriteWagerModel';
import type { Id } from 'site/externalServices/qz/models/Id';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { ServiceError, type ServiceResult } from 'site/externalServices/qz/services/callService';
import { texts } from 'site/nls/i18n';

const GROUPS = `${MobileConfig.appName}-favWagerGroups`;
const FAVORITES = `${MobileConfig.appName}-favWagerWagers`;

/**
 * Whatever isn't a list counts as absent, and the callers choose what to use instead. A stored
 * empty list is kept as it is.
 */
const readList = <T>(key: string): T[] | undefined => {
  const list = persistent.get<T[]>(key);
  return Array.isArray(list) ? list : undefined;
};

/**
 * Reading doesn't store the default groups; they are first written when a group is changed or
 * deleted.
 */
const readGroups = () => readList<FavoriteGroup>(GROUPS) ?? defaultGroups();
const readFavorites = () => readList<FavoriteRecord>(FAVORITES) ?? [];

/**
 * With a maximum of 3 the ids are '1', '2' and '3'. The move to the platform relies on this
 * numbering when it matches groups by position.
 */
const defaultGroups = (): FavoriteGroup[] =>
  Array.from({ length: MobileConfig.maximumFavoriteGroups }, (_group, index) => ({
    id: String(index + 1),
    name: 'Empty',
  }));

/**
 * A list that can't be stored becomes an error with the caller's text, so an operation doesn't
 * report success for something that wasn't kept.
 */
function write(key: string, list: object[], failure: string) {
  if (!persistent.keep(key, list)) throw ServiceError.unsent(failure, list);
}

const answer = <M>(model: M): ServiceResult<M> => ({ model, body: undefined, options: {} }) as ServiceResult<M>;

/**
 * Compared as text, so 3 and '3' name the same group.
 */
const isOf = (groupId: Id) => (favorite: FavoriteRecord) => String(favorite.group.id) === String(groupId);

const collect = (favorites: FavoriteRecord[]) =>
  answer(new FavoriteWagersCollection(new FavoriteWagersCollection().parse({ favoriteWagers: favorites })));

/** Groups of favorites on the phone. They are always there; deleting one empties it. */
export const LocalFavoriteWagersGroupsServiceManager = {
  getFavoriteWagerGroups: async () => answer(new FavoriteGroupsCollection(readGroups())),

  // An unknown id gives an answer with an undefined model, not an error.
  getFavoriteWagerGroupById: async (id: Id) => answer(new FavoriteGroupsCollection(readGroups()).get(String(id))),

  async updateFavoriteGroup(group: FavoriteGroupModel) {
    const groups = readGroups();
    const known = groups.find(({ id }) => String(id) === String(group.id));
    if (!known) throw ServiceError.unsent(texts.favoritesGroupUpdateFail, group);
    // Changes the record inside `groups`, so the write below includes it.
    Object.assign(known, group.toJSON());
    write(GROUPS, groups, texts.favoritesGroupUpdateFail);
    // Each favorite carries its group's record along, so a renamed group has to be put into its
    // favorites too.
    const favorites = readFavorites().map((favorite) =>
      isOf(known.id)(favorite) ? { ...favorite, group: known } : favorite,
    );
    write(FAVORITES, favorites, texts.favoritesWagerUpdateError);
    return answer(group);
  },

  async deleteFavoriteWagerGroup(group: FavoriteGroupModel) {
    const isGone = isOf(group.id ?? '');
    // The record stays with its id and only the name is emptied, so the number of groups doesn't
    // change.
    const groups = readGroups().map((each) => (String(each.id) === String(group.id) ? { ...each, name: '' } : each));
    write(GROUPS, groups, texts.favoritesGroupDeleteFail);
    write(
      FAVORITES,
      readFavorites().filter((favorite) => !isGone(favorite)),
      texts.favoritesGroupDeleteFail,
    );
    return answer(group);
  },

  async saveFavoriteWagersGroups(groups: FavoriteGroup[]) {
    write(GROUPS, groups, texts.favoritesGroupUpdateFail);
    return answer(groups);
  },
};

/**
 * Favorites on the phone. Only the one that an operation is about is read as a wager and written anew: without the
 * rules of the games, as right after the start, a wager can't tell its bet types.
 */
export const LocalFavoriteWagersWagersServiceManager = {
  getAllFavoriteWagers: async () => collect(readFavorites()),

  getFavoriteWagers: async (groupId: Id) => collect(readFavorites().filter(isOf(groupId))),

  async getFavoriteWagerById(id: Id) {
    const { model: favorites } = await LocalFavoriteWagersWagersServiceManager.getAllFavoriteWagers();
    return answer(favorites.get(id));
  },

  async createFavoriteWager(group: FavoriteGroupModel, wager: WagerModel) {
    const favorites = readFavorites();
    const favorite = new FavoriteWagerModel({ id: freeId(), group, wager, _dateCreated: Date.now() });
    // The older records go back as they were read; only the new one is written from a model.
    write(FAVORITES, [...favorites, favorite.toJSON()], texts.favoritesWagerCreateError);
    return answer(favorite);
  },

  /** Replaces the wager; group and time of creation stay. */
  async updateFavoriteWagerById(favorite: FavoriteWagerModel) {
    const favorites = readFavorites();
    const known = favorites.find(({ id }) => id === favorite.id);
    if (!known) throw ServiceError.unsent(texts.favoritesWagerUpdateError, favorite);
    // `known` is still part of `favorites`, so the change keeps its place in the list.
    known.wager = favorite.toJSON().wager;
    write(FAVORITES, favorites, texts.favoritesWagerUpdateError);
    return answer(favorite);
  },

  async deleteFavoriteWagerById(id: Id) {
    const favorites = readFavorites();
    const known = favorites.find((favorite) => favorite.id === id);
    if (!known) throw ServiceError.unsent(texts.favoritesWagerDeleteError, id);
    // Compares the record itself and not the id, so exactly one is removed.
    const others = favorites.filter((favorite) => favorite !== known);
    write(FAVORITES, others, texts.favoritesWagerDeleteError);
    return answer(new FavoriteWagerModel(known as never, { parse: true }));
  },

  /** Takes over the platform's list; what is on the phone alone stays. */
  async saveFavoriteWagers(favorites: FavoriteRecord[]) {
    // The phone's own favorites are read before the write replaces the list. With 7 and 8 from the
    // platform and 7, 9 and c1 on the phone, the result is 7, 8, c1: the 9 is dropped because the
    // platform no longer lists it.
    write(FAVORITES, [...favorites, ...favoritesOnlyHere()], texts.favoritesWagerUpdateError);
    return answer(favorites);
  },
};

/** Favorites that the platform doesn't have: their ids begin with "c". */
export const favoritesOnlyHere = () => readFavorites().filter(({ id }) => /^c\d+$/.test(String(id)));

/**
 * One more than the highest number in use: c1 and c3 lead to c4, and the gap isn't filled. The 0
 * covers the empty case, which gives c1; without it the maximum of nothing would be -Infinity.
 */
const freeId = () => `c${Math.max(0, ...favoritesOnlyHere().map(({ id }) => Number(String(id).slice(1)))) + 1}`;

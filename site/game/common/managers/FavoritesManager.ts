import { MobileConfig } from 'site/config/MobileConfig';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { Session } from 'site/core/utils/session/Session';
import { pageVisit } from 'site/core/views/pageVisit';
import type { FavoriteWagerModel } from 'site/externalServices/qz/models/FavoriteWagerModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { completeWager, unbought } from 'site/game/common/utils/wager/newWager';
import { calculateWagerPrice } from 'site/game/common/utils/wager/prices';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { texts } from 'site/nls/i18n';

const LIST = '#myFavorites';

/** On this page the player asked for a new favorite: it is the wager that is begun from there, then the one under way. */
let askedOn: object | undefined;
let createsNew = false;
let edited: FavoriteWagerModel | undefined;
const saving = new Map<WagerModel, Promise<string>>();

/** What the wager that the player builds has to do with the favorites: it becomes a new one, or changes one. */
export const FavoritesManager = {
  /** Where nothing is sold, every wager is built to be kept, unless it changes what the player has. */
  isCreateFavorite: () =>
    isAsked() ||
    createsNew ||
    ((MobileConfig.convenience || MobileConfig.conveniencePlus) &&
      !FavoritesManager.isEditFavorite() &&
      !isEditedSubscription()),
  /** Any other wager than the favorite's own is none of its business, wherever it was begun. */
  isEditFavorite: () => !!edited && edited.get('wager').cid === WagerManager.getWagerModel().cid,
  isCreateNewOrEditExistingFavorite: () => FavoritesManager.isEditFavorite() || FavoritesManager.isCreateFavorite(),

  setCreateFavorite(creates: boolean) {
    askedOn = creates ? pageVisit.current() : undefined;
    createsNew = false;
  },

  /** The one that is being changed. */
  getFavoriteWagerModel: () => edited,
  putFavoriteWagerModel(favorite: FavoriteWagerModel | undefined) {
    edited = favorite;
  },

  /** For whoever begins a new wager or gives one up. */
  resetState() {
    createsNew = isAsked();
    askedOn = undefined;
    edited = undefined;
  },

  /** Keeps a wager, usually the one that the player has built, and gives the route to go on to. Two taps keep it once. */
  processFavoriteWager(wager = WagerManager.getWagerModel()): Promise<string> {
    const underWay = saving.get(wager) ?? save(wager).finally(() => saving.delete(wager));
    saving.set(wager, underWay);
    return underWay;
  },

  /** Makes a favorite of a wager of the cart or one that was bought, and gives the route to go on to. */
  async keep(wager: WagerModel): Promise<string> {
    requireAccess();
    await GameConfigurationLoader.requireRules([gameOf(wager)]);
    return FavoritesManager.processFavoriteWager(unbought(wager));
  },

  /** Deletes what its game no longer takes. While the rules of its game aren't known, a favorite stays. */
  async removeInvalidFavoriteWagers() {
    const { model: favorites } = await services.getFavoriteWagerWagers();
    const refused = favorites.filter((favorite) => isRefused(favorite.get('wager')));
    await Promise.allSettled(refused.map(({ id }) => services.deleteFavoriteWagerById(id ?? '')));
  },
};

const isAsked = () => askedOn !== undefined && askedOn === pageVisit.current();

/** One that the platform plays already. */
const isEditedSubscription = () =>
  WagerManager.isSubscription() && WagerManager.getSubscriptionModel().id !== undefined;

export function requireAccess() {
  if (Session.isAuthenticated() && Session.getACL().favorites === 0)
    throw new ErrorForPlayer(texts.acl_fav_not_authorized_message);
}

async function save(wager: WagerModel) {
  const changed = edited?.get('wager').cid === wager.cid && !FavoritesManager.isCreateFavorite() ? edited : undefined;
  wager.set('price', calculateWagerPrice(wager)).unset('paymentType');
  if (gameOf(wager).isKeno) wager.unset('drawNumbers');

  if (changed) {
    await services.updateFavoriteWagerById(changed.set('wager', wager));
  } else {
    const { group, groups } = await findRoom(wager);
    await services.createFavoriteWager(group, wager, groups);
  }
  // The player may have begun another one meanwhile.
  if (WagerManager.getWagerModel() !== wager) return LIST;
  FavoritesManager.resetState();
  WagerManager.deleteWagerModel();
  return LIST;
}

/** One group is for keno alone, and takes all of it. */
async function findRoom(wager: WagerModel) {
  const { kenoGroupId, maximumFavoriteWagersPerGroup } = MobileConfig;
  const [{ model: groups }, { model: favorites }] = await Promise.all([
    services.getFavoriteWagerGroups(),
    services.getFavoriteWagerWagers(),
  ]);
  const isForKeno = (id: unknown) => String(id) === kenoGroupId;
  const countIn = (id: unknown) => favorites.filter((each) => String(each.get('group').id) === String(id)).length;
  const group = groups.find(({ id }) =>
    gameOf(wager).isKeno ? isForKeno(id) : !isForKeno(id) && countIn(id) < maximumFavoriteWagersPerGroup,
  );
  if (!group) throw new ErrorForPlayer(texts.favoritesGroupsFull);
  return { group, groups };
}

export function isRefused(wager: WagerModel) {
  const { isGameMatrixLoaded, isCash5 } = gameOf(wager);
  return !!isGameMatrixLoaded && !!isCash5 && !!wager.get('addonPlayed');
}

/** Every favorite of a game that the app has, as it would be played today. */
export async function readFavorites(): Promise<FavoriteWagerModel[]> {
  const { model: favorites } = await services.getFavoriteWagerWagers();
  const known = favorites.filter((favorite) => gameOf(favorite.get('wager')).classname);
  for (const wager of known.map((favorite) => favorite.get('wager'))) {
    const game = gameOf(wager) as GameConfig;
    if (game.isGameMatrixLoaded) completeWager(wager, game);
  }
  return known;
}

/*
 * Stores wagers that a player keeps, each in a group. On the wire a favorite is one nested record;
 * in memory its group and wager are models of their own. Reading builds those models and toJSON
 * turns them back into records, so the two must stay in step when a field is added. The collection
 * unwraps the reply and keeps the favorites in the order of their ids.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import { isRecord } from 'site/core/utils/http/expectations';
import type { Id } from 'site/externalServices/qz/models/Id';
import type { Wager, WagerRecord } from 'site/externalServices/qz/models/Wager';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';

export interface FavoriteGroup {
  id: Id;
  name: string;
}

/** Favorites lie in a fixed set of numbered groups. */
export class FavoriteGroupModel extends BaseModel<FavoriteGroup> {
  override get urlRoot() {
    return `${MobileConfig.serviceHost}v1/draw-games/favorite-wagers/groups`;
  }
}

export class FavoriteGroupsCollection extends BaseCollection<FavoriteGroupModel> {
  override get model() {
    return FavoriteGroupModel;
  }

  override url() {
    // Asks a blank model for the address, so that the path is written in one place.
    return new FavoriteGroupModel().urlRoot;
  }

  override parse(reply: FavoriteGroup[] | { favoriteWagerGroups: FavoriteGroup[] }) {
    // The list may come bare or wrapped in an object; both give the same groups.
    return Array.isArray(reply) ? reply : reply.favoriteWagerGroups;
  }
}

export interface Favorite {
  id: Id;
  group: FavoriteGroupModel;
  wager: WagerModel;
  /** In milliseconds; the platform doesn't tell it. */
  _dateCreated?: number;
}

/** As it is sent and stored. */
export interface FavoriteRecord extends Omit<Favorite, 'id' | 'group' | 'wager'> {
  id?: Id;
  group: FavoriteGroup;
  wager: Partial<WagerRecord>;
}

/** A wager that the player keeps, to play it again. */
export class FavoriteWagerModel extends BaseModel<Favorite> {
  override get urlRoot() {
    return `${MobileConfig.drawGamesServiceHost}/draw-games/favorite-wagers/wagers`;
  }

  override parse({ group, wager, ...favorite }: FavoriteRecord): Partial<Favorite> {
    return {
      ...favorite,
      group: new FavoriteGroupModel(group),
      wager: new WagerModel(wager as Partial<Wager>).populateRowsFromBoards(),
    };
  }

  /** Nothing of an earlier purchase goes along: its request id would stand for a ticket that is bought already. */
  override toJSON(): FavoriteRecord {
    const { group, wager, ...favorite } = this.attributes;
    // The fields named before the rest are dropped; a further one that must not be sent belongs in
    // this list.
    const { digest, delay, requestId, discountAmount, error, ...kept } = wager.toJSON();
    return { ...favorite, group: group.toJSON() as FavoriteGroup, wager: kept };
  }
}

export class FavoriteWagersCollection extends BaseCollection<FavoriteWagerModel> {
  override get model() {
    return FavoriteWagerModel;
  }

  /**
   * Compares ids as texts but their digits as numbers, so 9 comes before 10; plain text order
   * would put 10 first.
   */
  override get comparator() {
    return (one: FavoriteWagerModel, other: FavoriteWagerModel) =>
      String(one.id).localeCompare(String(other.id), 'en', { numeric: true });
  }

  override url() {
    return new FavoriteWagerModel().urlRoot;
  }

  override parse({ favoriteWagers = [] }: { favoriteWagers?: FavoriteRecord[] }) {
    // Entries that aren't records go first, since parse takes its argument apart and would throw
    // on null. Parsing here gives each favorite its nested models.
    return favoriteWagers
      .filter(isRecord)
      .map((favorite) => new FavoriteWagerModel(favorite as never, { parse: true }));
  }
}

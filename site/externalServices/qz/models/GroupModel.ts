/*
 * Models groups of players who share a wager, and the paged search that finds them. The shared
 * wager lies inside drawSyndicate, which may be null, so a private getter reaches it and the
 * questions about game, price, duration and boards go through that getter. Wagers are stored as
 * plain records and become wager models only when asked for. A new group is filled by setData from
 * a wager that the player has put together.
 */
import { DAY, SECOND } from 'site/config/durations';
import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import type { Id } from 'site/externalServices/qz/models/Id';
import type { Row, Wager, WagerRecord } from 'site/externalServices/qz/models/Wager';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { gameRules } from 'site/externalServices/qz/utils/gameRules';

export interface GroupMember {
  id: Id;
  name: string;
  hasAccepted?: boolean;
  hasDeclined?: boolean;
  invited?: boolean;
  status?: string;
}

/** Players who buy one wager together; amounts are in cents. */
export interface Group {
  id: Id | null;
  name: string;
  /** "PUBLIC" for groups that anybody may find. */
  type: string;
  leaderId: Id | null;
  /** The game. */
  activity: string;
  available: boolean | null;
  drawSyndicate: {
    type: string | null;
    wager: Partial<WagerRecord> | null;
    groupWagers: Partial<WagerRecord>[];
    totalWins: number | null;
    totalWinningAmount: number | null;
  } | null;
  creationDate: number | null;
  /**
   * In milliseconds. For a new group deadlineOf adds a day less a second to the start, which must
   * therefore be midnight in UTC to end on that day's last second.
   */
  deadlineToJoin: number;
  minMembers: number;
  maxMembers: number;
  members: GroupMember[];
  location: string | null;
  /** Paths of pictures at the portal. */
  avatarId: string;
  coverPhotoId: string;
  isMember?: boolean;
}

export interface NewGroup {
  name: string;
  type: string;
  maxMembers: number;
  /** The last day on which players can join. */
  startDate: string | number | Date;
  avatarId?: string;
  wager: WagerModel;
}

/** The last second of the day in UTC. */
export const deadlineOf = (startDate: NewGroup['startDate']) => new Date(startDate).getTime() + DAY - SECOND;

const statuses = { ACCEPTED: 'ACCEPTED', REJECTED: 'REJECTED', INVITED: 'INVITED' };

export class GroupModel extends BaseModel<Group> {
  override url() {
    return `${MobileConfig.serviceHostExact}/api/v2/groups/${encodeURIComponent(this.id ?? '')}`;
  }

  get memberStatuses() {
    return statuses;
  }

  /** Makes this a new group for the wager. */
  setData({ name, type, maxMembers, startDate, avatarId = '', wager }: NewGroup): this {
    // Only these fields of the wager go into the group; whatever else it carries stays behind, and
    // the delay is set to 0.
    const { duration, gameName, price, stake, boards, digest, type: wagerType } = wager.toJSON();
    // Clears first so that nothing of an earlier group survives, and silently so that listeners
    // don't meet an empty group in between. The picture's path is cut before its "/jcr:" part:
    // "/pics/cat/jcr:content/big" is kept as "/pics/cat", and a path without that part is not
    // kept.
    return this.clear({ silent: true }).set({
      id: null,
      name,
      type: type.toUpperCase(),
      leaderId: null,
      activity: gameName ?? '',
      available: null,
      drawSyndicate: {
        type: null,
        wager: { type: wagerType, duration, gameName, price, stake, boards, delay: 0, digest },
        groupWagers: [],
        totalWins: null,
        totalWinningAmount: null,
      },
      creationDate: null,
      deadlineToJoin: deadlineOf(startDate),
      minMembers: 1,
      maxMembers,
      members: [],
      location: null,
      avatarId: avatarId.includes('/jcr:') ? (avatarId.split('/jcr:')[0] as string) : '',
      coverPhotoId: '',
    });
  }

  getDuration() {
    return this.wager?.duration;
  }

  /** Takes nobody in any more. */
  isClosed() {
    // Negated on purpose of the missing case: a comparison with undefined is false, so a group
    // without a deadline counts as closed, which a plain "less than" would not give.
    return !(this.get('deadlineToJoin') > Date.now());
  }

  isPublic() {
    return this.get('type') === 'PUBLIC';
  }

  getCostToJoin() {
    return this.wager?.price;
  }

  getNumberOfTickets() {
    // One ticket for each board of the shared wager; the wagers already bought, in groupWagers,
    // don't count here.
    return this.wager?.boards?.length ?? 0;
  }

  isPowerplay() {
    // The first board speaks for the whole wager; without boards the answer is false.
    return this.wager?.boards?.[0]?.multiplier ?? false;
  }

  getTotalWins() {
    return this.get('drawSyndicate')?.totalWins;
  }

  getMembersLength() {
    return this.get('members')?.length ?? 0;
  }

  getJoinedMembersLength() {
    return this.get('members')?.filter(({ hasAccepted }) => hasAccepted).length ?? 0;
  }

  getGameName() {
    return this.wager?.gameName ?? undefined;
  }

  getGroupGameClass() {
    return gameRules.getGameConfiguration(this.getGameName() ?? '')?.classname;
  }

  /** The boards of all wagers that the group has bought. */
  getRows(): Row[] {
    // Each bought wager becomes a model that fills its rows from its boards, and the rows are
    // joined into one list: wagers of 2 and 3 boards give 5 rows if each board makes a row.
    return (this.get('drawSyndicate')?.groupWagers ?? []).flatMap((wager) => toModel(wager).get('rows'));
  }

  getWagerModel(): WagerModel {
    return toModel(this.wager ?? {});
  }

  getMembers(): GroupMember[] {
    // Works on copies, so the worked-out status never gets into the stored members.
    return (this.get('members') ?? []).map((member) => ({ ...member, status: statusOf(member) }));
  }

  getLeader() {
    // Searches the list from getMembers, so the leader comes with a worked-out status too.
    return this.getMembers().find(({ id }) => id === this.get('leaderId'));
  }

  /** `groups` are those that the player leads. */
  isCaptain(groups: GroupsCollection) {
    return groups.some(({ id }) => id === this.id);
  }

  /**
   * Undefined without a syndicate and null while it has no wager, so callers must allow for both.
   */
  private get wager() {
    return this.get('drawSyndicate')?.wager;
  }
}

/** What a search for groups may ask. */
export interface GroupSearch {
  isMember?: boolean | null;
  availability?: boolean;
  maxMembers?: number;
  page?: number;
  type?: string;
  whereLeader?: boolean;
  activity?: string;
  leaderName?: string;
  memberName?: string;
  minPrice?: number;
  maxPrice?: number;
  size?: number;
}

/** The groups that a search finds, a page at a time. */
export class GroupsCollection extends BaseCollection<GroupModel> {
  /**
   * Declared only, so that no field initializer overwrites what initialize has set.
   */
  declare search: GroupSearch;

  override initialize(_models?: unknown[], { search }: Fields = {}) {
    // The caller's wishes come last and replace the defaults one by one: a search for page 2 still
    // asks for 10 groups at a time. A key that is passed as undefined replaces its default as
    // well.
    this.search = { availability: true, maxMembers: 100, size: 10, page: 0, ...search };
  }

  override get model() {
    return GroupModel;
  }

  override url() {
    return `${MobileConfig.serviceHostExact}/api/v2/groups`;
  }

  override parse({ groups = [] }: { groups?: Group[] }) {
    return groups;
  }
}

const toModel = (wager: Partial<WagerRecord>) =>
  new WagerModel(wager as Partial<Wager>, { parse: true }).populateRowsFromBoards();

/**
 * The order of the tests decides when several flags are set: a refusal beats an acceptance, and
 * either beats the invitation. A member who was invited and has accepted is thus "ACCEPTED". The
 * status that came with the member counts only when none of the flags is set.
 */
function statusOf({ hasAccepted, hasDeclined, invited, status }: GroupMember) {
  if (hasDeclined) return statuses.REJECTED;
  if (hasAccepted) return statuses.ACCEPTED;
  return invited ? statuses.INVITED : status;
}

/*
 * Finds, creates, changes and joins groups, handles their invitations and buys their wagers. The
 * searches differ only in their filters and share one path: the filters are stored on a new
 * collection, and the query is built from what that collection holds. The other calls send a
 * model, or a bare body where no model is needed.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { recordWith } from 'site/core/utils/http/expectations';
import {
  type Group,
  GroupModel,
  type GroupSearch,
  GroupsCollection,
  type NewGroup,
} from 'site/externalServices/qz/models/GroupModel';
import type { Id } from 'site/externalServices/qz/models/Id';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { callAddress, callService } from 'site/externalServices/qz/services/callService';
import { texts } from 'site/nls/i18n';

const GROUP_PLAY = 'ERROR.OVK.GroupPlay';

/**
 * Each part is encoded by itself, so a slash inside an id or token can't add a step to the path:
 * `a/b` becomes `a%2Fb`.
 */
const address = (...path: Id[]) => `${MobileConfig.serviceHostExact}/api/v2/${path.map(encodeURIComponent).join('/')}`;
/** New and changed groups go to the same address, whatever their id. */
const allGroups = () => `${address('groups')}/`;

async function search(parameters: GroupSearch): Promise<GroupsCollection> {
  const groups = new GroupsCollection([], { search: parameters });
  return (await callService(groups, 'read', `${GROUP_PLAY}.GetGroup`, { query: queryOf(groups) })).model;
}

/**
 * `isMember` is taken out first so that its null becomes undefined; the other filters pass
 * unchanged.
 */
const queryOf = ({ search: { isMember, ...others } }: GroupsCollection) => ({
  isMember: isMember ?? undefined,
  ...others,
});

export const GroupPlayServiceManager = {
  getMemberGroups: () => search({ isMember: true }),

  // The caller's parameters are spread last, so they can override `isMember` as well as add
  // filters.
  getMyGroups: (parameters?: GroupSearch) => search({ isMember: true, ...parameters }),

  getLeaderGroups: (availability = true) => search({ isMember: true, whereLeader: true, availability }),

  /** `isMember` null finds the player's own groups, too. */
  discoverGroups: (parameters?: GroupSearch) => search({ isMember: false, type: 'PUBLIC', ...parameters }),

  getGroupDetails: (groupId: Id) =>
    callService(new GroupModel({ id: groupId }), 'read', `${GROUP_PLAY}.GetGroup`, { expects: recordWith('name') }),

  /** The reply names the new group's `id`. */
  createGroupPlay: (group: NewGroup) =>
    callService<GroupModel, Group>(new GroupModel().setData(group), 'create', GROUP_PLAY, {
      url: allGroups(),
      expects: recordWith('id'),
    }),

  inviteFriends: (group: GroupModel, messageText: string, emailAddresses: string[]) =>
    callAddress(address('groups', 'invitation', 'invite'), 'create', `${GROUP_PLAY}.Invite`, {
      body: { groupId: group.id, invitationMessage: { messageText }, emailAddresses },
      unconfirmed: texts.groupPlay.invitationsUnconfirmed,
    }),

  acceptInvitation: (token: string) =>
    callAddress(address('groups', 'invitation', token, 'ACCEPTED'), 'update', `${GROUP_PLAY}.ResponseToInvitation`, {
      unconfirmed: texts.unconfirmed,
    }),

  // The model has an id, yet the verb is 'create': what is created is the membership, at the
  // group's `member` address.
  joinGroup: (groupId: Id) =>
    callService(new GroupModel({ id: groupId }), 'create', `${GROUP_PLAY}.JoinGroup`, {
      url: address('groups', groupId, 'member'),
      body: { id: groupId },
    }),

  removeFriendInvite: (groupId: Id, memberId: Id) =>
    callAddress(
      address('players', 'self', 'groups', groupId, 'member', memberId),
      'delete',
      `${GROUP_PLAY}.removeInvitation`,
      { body: { groupId, invitationMessage: '', emailAddresses: [] } },
    ),

  /** Buys the group's wager for a member. */
  buyWager(wager: WagerModel) {
    // The three fields named here stay out of the request body, while the wager itself keeps them.
    const { discountAmount: _discount, error: _error, requestId: _requestId, ...body } = wager.toJSON();
    // For group 12 the path ends in `draw-games/syndicates/12/wager`.
    const url = address('draw-games', 'syndicates', wager.get('groupId') ?? '', 'wager');
    return callService(wager, 'create', `${GROUP_PLAY}.BuyWager`, { url, body, expects: recordWith('id', 'status') });
  },

  // The address names no group, so the group must carry its own id.
  saveGroupChanges: (group: GroupModel) =>
    callService(group, 'update', `${GROUP_PLAY}.UpdateError`, { url: allGroups() }),
};

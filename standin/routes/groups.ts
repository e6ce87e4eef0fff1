/*
 * Runs group purchases on the shared list world.groups: a leader creates a group around a first
 * wager, others are invited or join by themselves, and members buy further wagers for it. Handlers
 * find the player by the request's token, find the group by id and change it in place, so the next
 * request sees the result. Money passes through buy, and both ways of joining pass through join,
 * so their checks live in one place. Whether the caller belongs to a group is not stored but
 * worked out for the answer.
 */
import type { Context } from 'hono';
import type { Group } from 'site/externalServices/qz/models/GroupModel';
import type { WagerRecord } from 'site/externalServices/qz/models/Wager';
import type { Player } from '../data/players';
import { pageOf } from '../pageOf';
import { charge, checkWager, costOf, objectionTo, recordWager } from '../purchase';
import { refuse } from '../refuse';
import { ownerOf, playerOf, tokenOf } from '../tokens';
import type { World } from '../world';
import type { AddRoutes } from './AddRoutes';

/** Players who buy a wager together. */
export const groups: AddRoutes = (app, world) => {
  const path = '/api/v2/groups';

  app.get(path, (context) => {
    const query = context.req.query();
    // An owner that is missing or not a number becomes NaN, which equals no id. Such a caller
    // still gets the list, with isMember false on each group.
    const playerId = Number(ownerOf(world, 'access', tokenOf(context)));
    const found = world.groups.filter((group) => matches(group, query, playerId));
    return context.json({ groups: pageOf(context, found, 10).items.map((group) => seenBy(playerId, group)) });
  });

  app.get(`${path}/:id`, (context) =>
    context.json(seenBy(Number(ownerOf(world, 'access', tokenOf(context))), groupOf(context))),
  );

  app.post(`${path}/`, async (context) => {
    const player = playerOf(context, world);
    const sent: Group = await context.req.json();
    const id = `G-${world.nextId()}`;
    // The id is made before the wager because the wager carries it as groupId, whatever the client
    // sent there.
    const wager = { ...sent.drawSyndicate?.wager, groupId: id } as WagerRecord;
    // Checked before buy charges the player, so a late creation costs nothing.
    if (sent.deadlineToJoin < world.clock.now()) refuse(400, 'DEADLINE_REACHED');
    // The fields after the spread win over what the client sent. buy runs while this object is
    // being built, so a refused purchase ends the request before the group is listed.
    const created: Group = {
      ...sent,
      id,
      drawSyndicate: { type: null, wager, groupWagers: [buy(player, wager)], totalWins: 0, totalWinningAmount: 0 },
      leaderId: player.id,
      available: true,
      creationDate: world.clock.now(),
      members: [asMember(player)],
    };
    // Put in front, so the list runs from newest to oldest.
    world.groups.unshift(created);
    return context.json(created);
  });
  app.put(`${path}/`, async (context) => {
    const player = playerOf(context, world);
    const changed: Group = await context.req.json();
    const group = world.groups.find(({ id }) => id === changed.id) ?? refuse(404, 'GROUP_NOT_FOUND');
    if (group.leaderId !== player.id) refuse(403, 'NOT_THE_LEADER');
    return context.json(Object.assign(group, changed));
  });

  app.post(`${path}/invitation/invite`, async (context) => {
    playerOf(context, world);
    const { groupId, emailAddresses } = await context.req.json();
    const group = world.groups.find(({ id }) => id === groupId) ?? refuse(404, 'GROUP_NOT_FOUND');
    // An invited entry has a fresh id, the address as its name and no hasAccepted. It therefore
    // takes no place in the group until join turns it into a member.
    for (const name of emailAddresses) group.members.push({ id: world.nextId(), name, invited: true });
    return context.body(null, 204);
  });

  // The token of an invitation is the group's id.
  app.put(`${path}/invitation/:id/ACCEPTED`, (context) => {
    join(
      world,
      playerOf(context, world),
      world.groups.find(({ id }) => id === context.req.param('id')) ?? refuse(400, 'TOKEN_INVALID'),
    );
    return context.body(null, 204);
  });
  app.post(`${path}/:id/member`, (context) => {
    const player = playerOf(context, world);
    return context.json(seenBy(player.id, join(world, player, groupOf(context))));
  });
  app.delete('/api/v2/players/self/groups/:id/member/:member', (context) => {
    const player = playerOf(context, world);
    const group = groupOf(context);
    const member = context.req.param('member');
    // The leader may remove anyone, other players only themselves. The path gives text, hence the
    // comparison as strings.
    if (group.leaderId !== player.id && member !== String(player.id)) refuse(403, 'NOT_THE_LEADER');
    // An id that is not in the group changes nothing and still gets a 204. An open invitation can
    // be withdrawn by the id it was given.
    group.members = group.members.filter(({ id }) => String(id) !== member);
    return context.body(null, 204);
  });

  app.post('/api/v2/draw-games/syndicates/:id/wager', async (context) => {
    const player = playerOf(context, world);
    const group = groupOf(context);
    // An invitation alone is not enough here, because isMember also asks for hasAccepted.
    if (!isMember(player.id, group)) refuse(403, 'NOT_A_MEMBER');
    const bought = buy(player, await context.req.json());
    group.drawSyndicate?.groupWagers.push(bought);
    return context.json(bought);
  });

  // The order matters: the wager is checked and the player's objections are heard before any money
  // is taken, and the wager is recorded only after the charge. The answer leaves out the rows of
  // the record.
  function buy(player: Player, wager: WagerRecord) {
    checkWager(wager);
    const objection = objectionTo(player, costOf(wager));
    if (objection) refuse(400, objection);
    charge(player, costOf(wager));
    const { rows: _rows, ...bought } = recordWager(world, player, wager);
    return bought;
  }

  const groupOf = (context: Context) =>
    world.groups.find(({ id }) => id === context.req.param('id')) ?? refuse(404, 'GROUP_NOT_FOUND');
};

const asMember = ({ id, profile }: Player) => ({ id, name: profile.nickName ?? '', hasAccepted: true });

function join(world: World, player: Player, group: Group) {
  // An invitation does not know the player's id, only the address, so it is recognised by a name
  // equal to the player's user name.
  const known = group.members.find(({ id, name }) => id === player.id || name === player.profile.userName);
  if (player.selfExcluded) refuse(403, 'PLAYER_IS_SELF_EXCLUDED');
  if (known?.hasAccepted) refuse(400, 'ALREADY_A_MEMBER');
  if (group.deadlineToJoin < world.clock.now()) refuse(400, 'DEADLINE_REACHED');
  // Only accepted members count. With maxMembers 4, three accepted and five invited, 3 >= 4 is
  // false and the player gets in; the next one is refused.
  if (group.members.filter(({ hasAccepted }) => hasAccepted).length >= group.maxMembers)
    refuse(400, 'GROUP_MAX_SIZE_REACHED');
  // The invitation is overwritten with the player's id and nickname, so one person does not appear
  // twice.
  if (known) Object.assign(known, asMember(player));
  else group.members.push(asMember(player));
  return group;
}

const isMember = (playerId: number, { members }: Group) =>
  members.some(({ id, hasAccepted }) => id === playerId && hasAccepted);

const seenBy = (playerId: number, group: Group) => ({ ...group, isMember: isMember(playerId, group) });

/**
 * Holds one test for each known query name, and a group must pass the tests of all the names sent.
 * Values arrive as text, so booleans are compared as 'true' or 'false'.
 */
function matches(group: Group, query: Record<string, string>, playerId: number) {
  // A group without a price counts as 0: it passes a maxPrice of 0 or more and fails a minPrice
  // above 0.
  const price = group.drawSyndicate?.wager?.price ?? 0;
  const contains = (text: string, part: string) => text.toLowerCase().includes(part.toLowerCase());
  const nameOf = (wanted: unknown) => group.members.find(({ id }) => id === wanted)?.name ?? '';
  const tests: Record<string, (value: string) => boolean> = {
    isMember: (value) => String(isMember(playerId, group)) === value,
    whereLeader: (value) => String(group.leaderId === playerId) === value,
    availability: (value) => String(group.available) === value,
    // This is an upper bound, not an exact size: a group for 10 is found with maxMembers=20.
    maxMembers: (value) => group.maxMembers <= Number(value),
    type: (value) => group.type === value,
    activity: (value) => group.activity === value,
    leaderName: (value) => contains(nameOf(group.leaderId), value),
    memberName: (value) => group.members.some(({ name }) => contains(name, value)),
    minPrice: (value) => price >= Number(value),
    maxPrice: (value) => price <= Number(value),
  };
  // A name without a test gives undefined and counts as passed, so unknown parameters do not empty
  // the list.
  return Object.entries(query).every(([name, value]) => tests[name]?.(value) ?? true);
}

/*
 * Lets a player pay for a gift that somebody else can claim, accept or turn down. The state
 * carries the flow: verifying turns an ACTIVE gift into a CONFIRMED one owned by the verifying
 * player, accepting makes it VALIDATED, and declining from either earlier state makes it DELETED.
 * The giver is charged on creation; pay later credits the accepting player or returns the money to
 * the giver. The steps change the same objects in world.gifts, and view leaves out the player ids
 * in replies.
 */
import { unescape as decodeLeniently } from 'node:querystring';
import type { Context } from 'hono';
import type { Player } from '../data/players';
import type { Gift } from '../data/vouchers';
import { pageOf } from '../pageOf';
import { charge, objectionTo, recordMoney } from '../purchase';
import { refuse } from '../refuse';
import { playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

/** Money that players send to each other. */
export const gifts: AddRoutes = (app, world) => {
  const path = '/api/v2/vouchers/gift';
  const giftCalled = (code = '') => world.gifts.find((gift) => gift.code === code) ?? refuse(404, 'VOUCHER_NOT_FOUND');
  const amountOf = ({ voucherValue }: Gift) => voucherValue.value ?? 0;

  /** A gift that waits for this player's answer. */
  async function offered(context: Context) {
    const player = playerOf(context, world);
    const answer = await context.req.json();
    const gift = giftCalled(answer.code);
    // Only the player who verified the code may answer, and only while the gift is CONFIRMED.
    // Accepting moves it on, so a second attempt fails here and isn't paid again.
    if (gift.ownerId !== player.id || gift.state !== 'CONFIRMED') refuse(400, 'VOUCHER_WRONG_STATE');
    return { player, gift, answer };
  }

  function pay(player: Player | undefined, gift: Gift, comment: string) {
    const { wallet, gamingPocket } = player?.account.balances ?? {};
    // Does nothing, and records nothing, if the player no longer exists or lacks one of the two
    // balances. That can happen on a return after the giver's account was removed.
    if (!player || !wallet || !gamingPocket) return;
    // Both balances rise by the full amount: a gift of 20 turns a wallet of 30 into 50 and a
    // gaming pocket of 10 into 30, with a single entry of 20 recorded.
    wallet.balance += amountOf(gift);
    gamingPocket.balance += amountOf(gift);
    recordMoney(world, player, { amount: amountOf(gift), type: 'GIFT', comment });
  }

  app.get(path, (context) => {
    const player = playerOf(context, world);
    const query = context.req.query();
    // The defaults leave the time span open at both ends, and both limits are inclusive. Any
    // ownership-type other than OWNER lists the gifts that the player created.
    const { 'ownership-type': ownership, 'date-from': from = 0, 'date-to': to = Number.MAX_SAFE_INTEGER } = query;
    const found = world.gifts.filter(
      ({ creatorId, ownerId, state, issueTime = 0 }) =>
        (ownership === 'OWNER' ? ownerId === player.id : creatorId === player.id) &&
        (!query.states || query.states.split(',').includes(String(state))) &&
        issueTime >= Number(from) &&
        issueTime <= Number(to),
    );
    const { items, ...around } = pageOf(context, found, 20);
    return context.json({ vouchers: items.map(view), ...around });
  });

  app.post(path, async (context) => {
    const player = playerOf(context, world);
    const sent: Gift = await context.req.json();
    const cost = { money: Number(sent.voucherValue.value), points: 0 };
    // The negation also catches NaN, which a missing value becomes, along with zero and negative
    // amounts.
    if (!(cost.money > 0)) refuse(400, 'INVALID_AMOUNT');
    const objection = objectionTo(player, cost);
    // Objections that start with MONTHLY are merged into one code; others are passed on as they
    // are. This has to come before the charge, so a refused gift costs nothing.
    if (objection) refuse(400, objection.startsWith('MONTHLY') ? 'MONTHLY_LIMIT_EXCEEDED' : objection);
    charge(player, cost);
    const { firstName, lastName } = player.personalInfo;
    // Code, issue time and creator follow the spread and replace whatever the client sent for
    // them. The code is the next id in base 36: 1000 becomes GV-RS.
    const gift: Gift = {
      ...sent,
      code: `GV-${world.nextId().toString(36).toUpperCase()}`,
      giftReceiver: {
        ...sent.giftReceiver,
        name: decode(sent.giftReceiver.name),
        message: decode(sent.giftReceiver.message),
      },
      gift: { creator: [firstName, lastName].filter(Boolean).join(' ') },
      issueTime: world.clock.now(),
      creatorId: player.id,
    };
    // Added at the front, so lists show the newest gift first.
    world.gifts.unshift(gift);
    const { email, phoneNumber } = gift.giftReceiver;
    // The mail goes to the email address if there is one, otherwise to the phone number.
    world.mails.unshift({ to: email || phoneNumber || '', text: `A gift from ${gift.gift.creator}: ${gift.code}` });
    recordMoney(world, player, { amount: -cost.money, type: 'GIFT', comment: gift.giftReceiver.name });
    return context.json(view(gift));
  });

  app.get('/api/v2/vouchers/:code/gift', (context) => {
    return context.json(view(giftCalled(context.req.param('code'))));
  });

  app.put('/api/v2/vouchers/:code/gift/verify', (context) => {
    const player = playerOf(context, world);
    const gift = giftCalled(context.req.param('code'));
    // Checked before the state, so givers get this answer for their own gift whatever has become
    // of it.
    if (gift.creatorId === player.id) refuse(400, 'SELF_GIFT_FORBIDDEN');
    if (gift.state !== 'ACTIVE') refuse(400, 'VOUCHER_WRONG_STATE');
    // Binds the gift to this player. From here on nobody else can verify or accept it.
    return context.json(view(Object.assign(gift, { state: 'CONFIRMED', ownerId: player.id })));
  });

  app.put(path, async (context) => {
    const { player, gift, answer } = await offered(context);
    gift.state = 'VALIDATED';
    // A message in the answer replaces the giver's; without one, the original stays.
    gift.giftReceiver = { ...gift.giftReceiver, message: answer.giftReceiver?.message || gift.giftReceiver.message };
    pay(player, gift, gift.gift.creator ?? '');
    return context.json(view(gift));
  });

  // The code is proof enough: whoever doesn't want a gift needs no account to say so.
  app.put('/api/v2/vouchers', async (context) => {
    const gift = giftCalled((await context.req.json()).code);
    // A gift can be declined before or after someone has verified it. Once DELETED it fails this
    // check, so the money is returned only once.
    if (gift.state !== 'ACTIVE' && gift.state !== 'CONFIRMED') refuse(400, 'VOUCHER_WRONG_STATE');
    gift.state = 'DELETED';
    const creator = world.players.find(({ id }) => id === gift.creatorId);
    pay(creator, gift, 'Returned');
    return context.json(view(gift));
  });
};

/**
 * Turns 'A%20B' into 'A B' and a missing text into an empty one. Unlike decodeURIComponent, this
 * decoder doesn't throw on a stray percent sign, so a message such as '100%' gets through.
 */
const decode = (text?: string | null) => decodeLeniently(text ?? '');

/**
 * Returns a copy without the two ids, so the stored gift keeps them for the ownership checks.
 */
const view = ({ creatorId: _creator, ownerId: _owner, ...gift }: Gift) => gift;

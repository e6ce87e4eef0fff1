/*
 * Lists, shows, claims and sells vouchers that are kept in world.rewardVouchers. A sale checks the
 * wager and the player's means, charges the points, records them and only then stores the voucher.
 * The answer is also kept in world.purchases under the request's id. A voucher's owner decides
 * whose list it appears in.
 */
import type { DrawGamesVoucher } from 'site/externalServices/qz/models/DrawGamesVoucherModel';
import { DAY } from '../data/durations';
import { pdfOf } from '../data/pdf';
import type { RewardVoucher } from '../data/vouchers';
import { charge, checkWager, objectionTo, recordPointsSpent } from '../purchase';
import { refuse } from '../refuse';
import { playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

/**
 * The first code is for a voucher that can't be found, the second for one that already has an
 * owner.
 */
const [UNKNOWN, USED] = [321, 332];

const refuseVoucher = (errorCode: number) => refuse(400, '', { voucherErrorDTO: { errorCode } });

/** Wagers that are bought with loyalty points and played in a shop. */
export const rewardVouchers: AddRoutes = (app, world) => {
  const path = '/api/v1/draw-games/vouchers';
  const find = (code: string) =>
    world.rewardVouchers.find(({ voucherCode }) => voucherCode === code) ?? refuseVoucher(UNKNOWN);
  // The owner is for inner use and is taken off before a voucher goes out.
  const view = ({ owner: _owner, ...voucher }: RewardVoucher) => voucher;

  app.get(path, (context) => {
    const { id } = playerOf(context, world);
    return context.json({ vouchers: world.rewardVouchers.filter(({ owner }) => owner === id).map(view) });
  });

  app.get(`${path}/:code`, (context) => {
    playerOf(context, world);
    const voucher = find(context.req.param('code'));
    // Only this exact header gets the PDF; a header that lists several types gets JSON.
    if (context.req.header('Accept') !== 'application/pdf') return context.json(view(voucher));
    const lines = ['Korvel Lottery', `Voucher ${voucher.voucherCode}`, 'Show it at any retailer.'];
    return context.body(pdfOf(lines), 200, { 'Content-Type': 'application/pdf' });
  });

  app.put(path, async (context) => {
    const player = playerOf(context, world);
    const voucher = find((await context.req.json()).voucherCode);
    // A claim works once, and a second one is refused even for the same player.
    if (voucher.owner) refuseVoucher(USED);
    voucher.owner = player.id;
    return context.json(view(voucher));
  });

  app.post(path, async (context) => {
    const player = playerOf(context, world);
    const sent: DrawGamesVoucher = await context.req.json();
    const wager = sent.voucherDetail?.wager;
    if (!wager?.requestId) return refuse(400, 'REQUEST_ID_MISSING');
    // A repeated request gets its first answer again and isn't charged twice, so this has to come
    // before the charge.
    const answered = world.purchases.get(wager.requestId);
    if (answered) return context.json(answered);
    const game = checkWager(wager);
    const cost = { money: 0, points: Number(sent.voucherValue) };
    // Up to here nothing has changed, so a refusal costs the player nothing.
    const objection = objectionTo(player, cost);
    if (objection) refuse(400, objection);
    charge(player, cost);
    recordPointsSpent(world, player, cost.points, `${game.name} voucher`);
    // The sent fields come first, so the code, state and dates set here override whatever the
    // client sent.
    const voucher = {
      ...sent,
      voucherCode: `RW-${world.nextId()}`,
      voucherState: 'ACTIVE',
      issueDate: world.clock.now(),
      expirationDate: world.clock.now() + 90 * DAY,
    };
    // Only this copy has the owner; the one kept for repeated requests goes out as it is.
    world.rewardVouchers.unshift({ ...voucher, owner: player.id });
    world.purchases.set(wager.requestId, voucher);
    return context.json(voucher);
  });
};

import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { type Claim, ClaimTicketTypeEnum, MyClaimsModel } from 'site/externalServices/qz/models/MyClaimsModel';
import { PlayerTicketModel, type TicketWager } from 'site/externalServices/qz/models/PlayerTicketModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { useStandIn } from 'standin/testing';
import { expect, test, vi } from 'vitest';

const standIn = useStandIn();
const { ONLINE, SCRATCH } = ClaimTicketTypeEnum;

// `toBe` is strict, so the type of the product counts too: the first two codes give numbers, the
// others strings. Those two differ in the digit after 310000002, 0 against 1, which makes game 7
// or 17. A code of no known form gives undefined.
test.each<[code: string, type: number, product: Claim['id'] | undefined]>([
  ['0412-310000002-075838', ONLINE, 7],
  [`${'x'.repeat(11)}0412310000002175838${'x'.repeat(35)}`, ONLINE, 17],
  [`${'x'.repeat(30)};${'x'.repeat(15)}123456${'x'.repeat(4)}`, ONLINE, '123456'],
  [`${'x'.repeat(6)}01${'x'.repeat(55)}`, ONLINE, '14'],
  [`${'x'.repeat(6)}02${'x'.repeat(55)}`, ONLINE, '15'],
  ['x'.repeat(40), ONLINE, undefined],
  ['0170400311806510027719460342', SCRATCH, '01704'],
])('the ticket %s belongs to the game %3$s', (ticketCode, ticketType, product) => {
  expect(new MyClaimsModel({ ticketCode, ticketType }).getProductId()).toBe(product);
});

test('a kept ticket knows its draws and what it won in them', () => {
  const wager: TicketWager = {
    id: 1,
    gameName: 'Cash 5',
    drawIds: [7, 9, 11],
    prizes: [
      { drawId: 9, amount: 200 },
      { drawId: 9, amount: 0 },
    ],
  };
  const ticket = new PlayerTicketModel({ wager });
  const draw = { id: 9, gameName: 'Cash 5', status: 'CLOSED', estimatedJackpot: 0, results: [] };
  // The number is the draw's place in `drawIds`, counted from 1: draw 9 is second, and 8, which
  // isn't among them, gives 0.
  expect([ticket.getDrawNumber(9), ticket.getDrawNumber(8)]).toEqual([2, 0]);
  // Draw 9 has prizes of 200 and 0: they add up to 200, but only the one above zero is a winning
  // play. Draw 7 has no prize.
  expect([ticket.getPrize(draw), ticket.getWinningPlays(draw), ticket.isWinner({ ...draw, id: 7 })]).toEqual([
    200,
    1,
    false,
  ]);
});

test('a serial number that the platform does not know is a failure', async () => {
  await standIn.signIn();
  await expect(services.getPlayerTicketInfo('1')).rejects.toThrow('We cannot get your ticket.');
  expect((await services.getPlayerTicketInfo('0412-310000001-167919')).model.get('gameName')).toBe('Pick 3');
});

test('maintenance of the claims service leaves the app open', async () => {
  const closeApp = vi.fn();
  // Subscribed before the call, so that a message sent during it would be noticed.
  MessageBus.subscribe(MessageBus.EVENTS.NETWORK_MAINTENANCE_MODE_ON, undefined, closeApp);
  standIn.answer('/mobile-claims/', { code: 'MAINTENANCE_MODE' }, 503);
  await expect(services.getMyClaims({ claimsHost: '/api/', oAuthToken: '' })).rejects.toThrow();
  expect(closeApp).not.toHaveBeenCalled();
});

test('scratch games leave the list a year before their last prizes are paid', async () => {
  const DAY = 86_400_000;
  // `days` counts from now to the end of prize payment; unless told otherwise, the game was
  // launched yesterday.
  const game = (gameId: string, days: number, launchDate = Date.now() - DAY) => ({
    gameId,
    launchDate,
    disableDate: Date.now() + days * DAY,
  });
  // The limit of a year lies between 364 and 366 days, so "ended" drops out. "coming" has time
  // enough but is launched only tomorrow.
  const games = [game('old', 366, 1), game('ended', 364), game('new', 366), game('coming', 900, Date.now() + DAY)];
  standIn.answer('/instant-games/games', { games });
  // The latest launch comes first, although "old" was sent before "new".
  expect((await services.getInstantTicket()).model.pluck('gameId')).toEqual(['new', 'old']);
  expect((await services.getInstantTicket(1)).model.pluck('gameId')).toEqual(['new']);
});

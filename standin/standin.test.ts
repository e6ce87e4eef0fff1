import { requests } from 'site/core/utils/http/requests';
import { expect, test } from 'vitest';
import { DAY } from './data/durations';
import { useStandIn } from './testing';

const standIn = useStandIn();
const get = async (path: string) => (await requests.send({ url: `/api/${path}` })).body;

test('players are known by their token, and each kind of token opens its own doors', async () => {
  // Nobody has signed in yet, so the call carries no token and `playerOf` refuses it.
  await expect(get('v2/players/self/account')).rejects.toMatchObject({
    reply: { status: 401, body: { code: 'TOKEN_NOT_AUTHORIZED' } },
  });
  await standIn.signIn('lee@example.com');
  expect(await get('v2/players/self/profile')).toMatchObject({ userName: 'lee@example.com', registrationLevel: 5 });
});

test('calls fail as ordered, as often as ordered', async () => {
  await standIn.signIn();
  // The next call uses this order up, so the one after it meets the maintenance. `fetchHere`
  // throws on such a reply as a lost network would, and the app then reports status 0.
  await standIn.refuse({ kind: 'no-answer', path: '/account', times: 1 });
  await expect(get('v2/players/self/account')).rejects.toMatchObject({ reply: { status: 0 } });
  await standIn.refuse({ kind: 'maintenance' });
  await expect(get('v2/players/self/account')).rejects.toMatchObject({ reply: { body: { code: 'MAINTENANCE_MODE' } } });
});

test('an ordered error has any status and code', async () => {
  await standIn.refuse({ kind: 'error', status: 409, code: 'DRAW_CLOSED' });
  await expect(get('v1/draw-games/draws')).rejects.toMatchObject({
    reply: { status: 409, body: { code: 'DRAW_CLOSED' } },
  });
});

test('draws, tokens and the time in the headers follow the clock of the world', async () => {
  const openDraw = async () => {
    const { body, headers } = await requests.send({ url: '/api/v1/draw-games/draws?game-names=Powerball' });
    const [draw] = (body as { draws: { drawTime: number }[] }).draws;
    // Only date and hour in UTC are compared: noon at -04:00 reads "2024-07-06T16". Without a draw
    // the time would be that of 1970, and the comparison fails.
    return [headers.get('X-System-Date'), new Date(draw?.drawTime ?? 0).toISOString()].map((at) => at?.slice(0, 13));
  };
  await standIn.setClock('2024-07-06T12:00:00-04:00');
  await standIn.signIn();
  expect(await openDraw()).toEqual(['2024-07-06T16', '2024-07-07T02']);
  expect(await get('v2/players/self/profile')).toMatchObject({ userName: 'sam@example.com' });

  // The world stays but a day exceeds the two hours of an access token, so the profile is refused
  // while the draws still come.
  await standIn.moveClock({ by: DAY });
  expect(await openDraw()).toEqual(['2024-07-07T16', '2024-07-11T02']);
  await expect(get('v2/players/self/profile')).rejects.toMatchObject({ reply: { status: 401 } });
});

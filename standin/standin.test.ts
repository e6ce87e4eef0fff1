import { requests } from 'site/core/utils/http/requests';
import { expect, test } from 'vitest';
import { useStandIn } from './testing';

const standIn = useStandIn();
const get = async (path: string) => (await requests.send({ url: `/api/${path}` })).body;

test('players are known by their token, and each kind of token opens its own doors', async () => {
  await expect(get('v2/players/self/account')).rejects.toMatchObject({
    reply: { status: 401, body: { code: 'TOKEN_NOT_AUTHORIZED' } },
  });
  await standIn.signIn('lee@example.com');
  expect(await get('v2/players/self/profile')).toMatchObject({ userName: 'lee@example.com', registrationLevel: 5 });
});

test('calls fail as ordered, as often as ordered', async () => {
  await standIn.signIn();
  await standIn.refuse({ kind: 'no-answer', path: '/account', times: 1 });
  await expect(get('v2/players/self/account')).rejects.toMatchObject({ reply: { status: 0 } });
  await standIn.refuse({ kind: 'maintenance' });
  await expect(get('v2/players/self/account')).rejects.toMatchObject({ reply: { body: { code: 'MAINTENANCE_MODE' } } });
});

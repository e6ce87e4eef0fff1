import { Session } from 'site/core/utils/session/Session';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';

/** Gets tokens that know of a change to the account. A player who has left meanwhile isn't signed in by them. */
export async function reauthorize() {
  const player = Session.playerData;
  const { body: tokens } = await services.reauthorize();
  if (Session.playerData === player) Session._handleLogin(tokens);
}

/*
 * Keeps the payment sources and cards of the player a request belongs to. A new source takes three
 * steps: init stores the choices under a token, the processor route receives the numbers, and
 * complete trades the token for a stored source. A bank account then waits for its two small
 * deposits to be confirmed. The pending exchanges are shared by init and complete and last only as
 * long as the running app.
 */
import { refuse } from '../refuse';
import { issueTokens, playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

/** Cards, bank accounts, and the outside processor that takes their numbers. */
export const payments: AddRoutes = (app, world) => {
  // Complete reads only the two ids from its request, so the choices made at init have to wait
  // here.
  const exchanges = new Map<string, { ach: boolean; preferred: boolean; keep: boolean }>();

  app.get('/api/v2/players/self/payment-sources', (context) =>
    context.json({ paymentSources: playerOf(context, world).paymentSources }),
  );
  app.delete('/api/v2/players/self/payment-sources/:id', (context) => {
    const player = playerOf(context, world);
    const kept = player.paymentSources.filter(({ id }) => id !== context.req.param('id'));
    // Equal lengths mean that the filter removed nothing, so the id is unknown.
    if (kept.length === player.paymentSources.length) refuse(404, 'ACCOUNT_NOT_FOUND');
    player.paymentSources = kept;
    return context.body(null, 204);
  });

  app.get('/api/v2/players/self/cards', (context) => context.json(playerOf(context, world).cards));
  app.put('/api/v2/players/self/cards/:id', async (context) => {
    const player = playerOf(context, world);
    if (player.selfExcluded) refuse(403, 'PLAYER_IS_SELF_EXCLUDED');
    const card = player.cards.find(({ id }) => id === context.req.param('id')) ?? refuse(404, 'PLAYER_NOT_FOUND');
    // The sent fields are written into the stored card itself, so later reads show them too.
    return context.json(Object.assign(card, await context.req.json()));
  });

  app.post('/api/v2/payment-option/three-step/init', async (context) => {
    playerOf(context, world);
    const { ach, preferredOption, storePaymentOption } = await context.req.json();
    const tokenId = `T${exchanges.size + 1}`;
    exchanges.set(tokenId, { ach, preferred: preferredOption, keep: storePaymentOption });
    // The processor's address is built on the host the request came to, so it holds on whatever
    // port the server runs.
    const { origin } = new URL(context.req.url);
    return context.json({
      actionUrl: `${origin}/stand-in/card-processor/${tokenId}?step=2`,
      transactionId: `X${tokenId}`,
    });
  });
  // A request that still carries the player's sign-on is turned down: that header doesn't belong
  // with an outside processor.
  app.post('/stand-in/card-processor/:token', (context) =>
    context.req.header('Authorization') ? context.text('Not for me', 400) : context.html('<p>Received</p>'),
  );
  app.post('/api/v2/payment-option/three-step/complete', async (context) => {
    const player = playerOf(context, world);
    const { tokenId, transactionId } = await context.req.json();
    const exchange = exchanges.get(tokenId);
    // The transaction id is the token with an X in front, as init built it: T1 goes with XT1.
    if (!exchange || transactionId !== `X${tokenId}`) return refuse(400, 'TRANSFER_FAILED');
    // A token works once; completing it again gets TRANSFER_FAILED.
    exchanges.delete(tokenId);
    // Has to come before the push, or the new source would lose its own mark.
    if (exchange.preferred) for (const source of player.paymentSources) source.preferred = false;
    // Without the wish to keep it nothing is stored, and the answer is still OK.
    if (exchange.keep) {
      // A card counts as verified at once, while a bank account starts with null until its
      // deposits are confirmed.
      player.paymentSources.push({
        id: String(600 + player.paymentSources.length),
        name: exchange.ach ? 'Bank account checking 3301' : 'Card ending in 1881',
        type: exchange.ach ? 'BANK_ACCOUNT' : 'CREDIT_DEBIT_ACCOUNT',
        preferred: exchange.preferred,
        createdTime: world.clock.now(),
        verifiedTime: exchange.ach ? null : world.clock.now(),
      });
    }
    return context.json({ status: 'OK' });
  });

  app.on(
    ['POST', 'PUT'],
    ['/api/v2/payment-option/verify-micro-deposit', '/api/v2/payment-option/verify-micro-deposit/:id'],
    async (context) => {
      const account = playerOf(context, world).paymentSources.find(({ type }) => type === 'BANK_ACCOUNT');
      const { amount1, amount2 } = await context.req.json();
      // Number lets the amounts come as text or as numbers; only 12 and 34, in this order, pass.
      if (!account || Number(amount1) !== 12 || Number(amount2) !== 34) return refuse(400, 'BAD_AMOUNTS');
      account.verifiedTime = world.clock.now();
      return context.json(account);
    },
  );
  app.put('/api/v2/payment-option/update/:id', async (context) => {
    const { paymentSources } = playerOf(context, world);
    const source = paymentSources.find(({ id }) => id === context.req.param('id')) ?? refuse(404, 'ACCOUNT_NOT_FOUND');
    // The marks are cleared first, so the request has to carry "preferred" for the source to get
    // it back.
    for (const each of paymentSources) each.preferred = false;
    return context.json(Object.assign(source, await context.req.json()));
  });

  app.get('/api/v1/players/self/integration-token/TILLVANE', (context) =>
    context.json({ token: issueTokens(world, playerOf(context, world).id, 'oneTime')[0]?.token }),
  );
};

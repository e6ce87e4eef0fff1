/*
 * Serves the cashier's page and the calls behind it: the account, deposits, withdrawals, cards and
 * wallet payments. Callers are known by the `tempSessionId` in the query, which `visitorOf` turns
 * into a visit. The completion of a wallet payment has no visit to go by and is matched with the
 * payment begun earlier, by transaction id and session hash. Visits and open payments live in two
 * maps inside `cashier`, apart from `world`.
 */
import type { Context } from 'hono';
import type { WalletPayment } from 'site/externalServices/qz/services/v2/PaymentOptionsServiceManager';
import { balanceOf, checkDeposit, deposit, withdraw } from '../cashier/money';
import { HOUR } from '../data/durations';
import type { Player } from '../data/players';
import { refuse } from '../refuse';
import { ownerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

const BASE = '/stand-in/cashier';

const PAGE = `<!doctype html><html lang="en"><meta charset="utf-8"><title>Cashier</title>
<meta name="viewport" content="width=device-width, initial-scale=1"><link rel="icon" href="data:,">
<body><script src="/local-run/standin/cashier/page.js"></script></body></html>`;

/** The cashier: another party, which knows the player by the token in its address. Its page is `cashier/page.ts`. */
export const cashier: AddRoutes = (app, world) => {
  /** A token must be shown within its minute, and then stands for the visit. */
  const visits = new Map<string, { player: Player; end: number }>();
  const walletPayments = new Map<string, { token: string; sessionHash: string; amount: number; player: Player }>();

  // The first call with a token that `ownerOf` knows opens a visit; after that the map alone
  // decides, even when the token is no longer known. The end is set once, half of `HOUR` after the
  // opening, and later calls do not move it.
  function visitorOf(context: Context): Player {
    const token = context.req.query('tempSessionId') ?? '';
    const player = world.players.find(({ id }) => String(id) === ownerOf(world, 'oneTime', token));
    if (player && !visits.has(token)) visits.set(token, { player, end: world.clock.now() + HOUR / 2 });
    const visit = visits.get(token);
    return visit && visit.end > world.clock.now() ? visit.player : refuse(401, 'SESSION_TIMED_OUT');
  }

  const accountOf = (player: Player) => ({
    balance: balanceOf(player, 'wallet'),
    winnings: balanceOf(player, 'winningPocket'),
    sources: player.paymentSources,
  });

  app.get(BASE, (context) => context.html(PAGE));
  app.get(`${BASE}/account`, (context) => context.json(accountOf(visitorOf(context))));

  // Both directions share one handler and differ in the function that moves the money.
  for (const [path, transfer] of Object.entries({ deposits: deposit, withdrawals: withdraw })) {
    app.post(`${BASE}/${path}`, async (context) => {
      const player = visitorOf(context);
      const { amount, sourceId } = await context.req.json();
      // Searched among the player's own sources, so the id of somebody else's gives a 404.
      const source = player.paymentSources.find(({ id }) => id === sourceId) ?? refuse(404, 'ACCOUNT_NOT_FOUND');
      transfer(world, player, amount, source.name);
      return context.json(accountOf(player));
    });
  }

  app.post(`${BASE}/cards`, async (context) => {
    const player = visitorOf(context);
    // Spaces may be typed: "1234 5678 9012 3456" passes and is stored as "Card ending in 3456",
    // without the other digits.
    const digits = String((await context.req.json()).number).replaceAll(' ', '');
    if (!/^\d{16}$/.test(digits)) refuse(400, 'CARD_INVALID');
    // The object is built before the push, so `preferred` is true just for the first source.
    player.paymentSources.push({
      id: String(world.nextId()),
      name: `Card ending in ${digits.slice(-4)}`,
      type: 'CREDIT_DEBIT_ACCOUNT',
      preferred: !player.paymentSources.length,
      createdTime: world.clock.now(),
      verifiedTime: world.clock.now(),
    });
    return context.json(accountOf(player));
  });

  app.post(`${BASE}/wallet-payments`, async (context) => {
    const player = visitorOf(context);
    const { amount } = await context.req.json();
    // Comes before the payment is noted, so an amount it throws on leaves no open payment. No
    // money moves until the completion.
    checkDeposit(player, amount);
    const [transactionId, sessionHash] = [String(world.nextId()), crypto.randomUUID()];
    // The token is kept because the completion needs it for the way back to the page.
    walletPayments.set(transactionId, { token: context.req.query('tempSessionId') ?? '', sessionHash, amount, player });
    const values = { txAmount: inDollars(amount), currencyId: 'USD', countryId: 'US', sessionHash, transactionId };
    return context.json({
      link: `kvlottery://applepay.html?${new URLSearchParams({ ...values, redirectorBase: BASE })}`,
    });
  });

  app.post(`${BASE}/ApplePay/completeApplePay.jsp`, async (context) => {
    const { transactionId, txAmount, sessionHash, PKPaymentToken, responseCode }: WalletPayment =
      await context.req.json();
    const answer = (code: string, returnUrl?: string) => context.json({ responseCode: code, returnUrl });
    const begun = walletPayments.get(transactionId);
    // The second test matters when the body has no hash: for an unknown transaction both sides are
    // then undefined and count as equal.
    if (begun?.sessionHash !== sessionHash || !begun) return answer('KO_WRONG_TX_DATA');
    // Removed before the remaining tests, so a payment gets one attempt; after any failure below a
    // new one has to be begun.
    walletPayments.delete(transactionId);
    if (responseCode !== 'OK') return answer(responseCode);
    if (!PKPaymentToken) return answer('KO_INVALID_REQUEST_MISSING_PARAM');
    // Compared as text: for 1050 cents "10.50" fits and "10.5" does not.
    if (txAmount !== inDollars(begun.amount)) return answer('KO_INVALID_REQUEST_INCOSISTENT_DATA');
    try {
      // Pays in the amount noted at the beginning. If this throws, the wallet gets a code in an
      // ordinary reply, as for the other failures here.
      deposit(world, begun.player, begun.amount, 'Apple Pay');
    } catch {
      return answer('KO_TX_EXECUTION_PROBLEM');
    }
    return answer('OK', `${BASE}?tempSessionId=${begun.token}#/deposited?amount=${begun.amount}`);
  });
};

/**
 * 1050 gives "10.50", and 7 gives "0.07".
 */
const inDollars = (cents: number) => (cents / 100).toFixed(2);

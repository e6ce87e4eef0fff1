/*
 * Feeds fixed texts to the service calls through a stubbed `fetch` and checks which of them pass
 * as an answer. The first table lists bodies that must be refused although the HTTP status is 200,
 * the second those that must be accepted. What is good differs by call: an empty body is fine for
 * a deletion but not for a checkout.
 */
import { requests } from 'site/core/utils/http/requests';
import { ShoppingCartModel } from 'site/externalServices/qz/models/ShoppingCartModel';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { WagersCollection } from 'site/externalServices/qz/models/WagersCollection';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { afterEach, expect, test, vi } from 'vitest';

/**
 * The line break in front means that a look at the first character alone doesn't reveal the
 * markup.
 */
const PAGE = '\n<!DOCTYPE html><title>Guest network</title>';

const answerWith = (text: string | null, status = 200) =>
  vi.stubGlobal('fetch', async () => {
    // Each call needs a new Response, because a body can be read only once. JSON texts go out as
    // text/plain too, so the type gives no hint that they are JSON.
    return new Response(text, { status, headers: { 'Content-Type': text === PAGE ? 'text/html' : 'text/plain' } });
  });

afterEach(() => {
  vi.unstubAllGlobals();
  localStorage.clear();
});

/**
 * These are functions so that nothing is sent before a test has stubbed `fetch`.
 */
const calls = {
  'a sign-in': () => services.login('sam@example.com', 'secret'),
  'a renewal': () => services.refreshAuthToken('token'),
  "the player's name": () => services.getPlayerPersonalInfo(),
  'a new cart': () => services.createShoppingCart(),
  "the player's cart": () => services.getShoppingCartItems(),
  'wagers for the cart': () => services.addWagersToCart('7', new WagersCollection()),
  'a checkout': () => services.checkoutCart(new ShoppingCartModel()),
  'a wager': () => services.retryWager(new WagerModel({ requestId: 'known' })),
  'the draws': () => services.getDrawInfo(),
  'a list': () => services.getWagerLimits(),
  'a yes or no': () => services.isVerificationNeeded(),
  'a new password': () => services.changePassword('old', 'new'),
  'a deletion': () => services.deleteWagerFromCart('7', '1'),
  'a PDF': () => requests.send({ url: '/voucher', binary: true }),
};

/**
 * Makes one case of each text: `['a renewal', [PAGE, '{}']]` becomes two rows, each with the
 * call's name first.
 */
const each = (table: [keyof typeof calls, string[]][]) =>
  table.flatMap(([call, texts]) => texts.map((text) => [call, text] as const));

test.each(
  each([
    ['a sign-in', [PAGE, '', '{}', '[]', '[{}]']],
    ['a renewal', [PAGE, '{}']],
    ["the player's name", [PAGE, '', '{}']],
    ['a new cart', [PAGE, '', '{}', '{"id":""}']],
    ["the player's cart", [PAGE, '']],
    ['wagers for the cart', [PAGE, '', '{}', '[]']],
    ['a checkout', [PAGE, '', '{}']],
    ['a wager', [PAGE, '', '{}', '[]']],
    ['the draws', [PAGE, '', 'null', 'OK']],
    ['a new password', [PAGE]],
    ['a deletion', [PAGE]],
    ['a PDF', [PAGE, '']],
  ]),
)('%s: the reply %j counts as unanswered, and nothing is stored', async (call, text) => {
  answerWith(text);
  // Status 0 replaces the 200 that came in; `purchase` takes only an error with status 200 as the
  // platform's answer.
  await expect(calls[call]()).rejects.toMatchObject({ reply: { status: 0 } });
  expect(Object.keys(localStorage)).toEqual([]);
});

test.each(
  each([
    ['a new password', ['', 'OK', '{}']],
    ['a deletion', ['']],
    ['a list', ['[]']],
    ['a yes or no', ['true', 'false']],
    ['a PDF', ['%PDF-1.4']],
  ]),
)('%s: the reply %j is good', async (call, text) => {
  answerWith(text);
  await expect(calls[call]()).resolves.toBeDefined();
});

test('status 204 says that the player has no cart', async () => {
  // The body has to be null, since the Response constructor throws when status 204 comes with a
  // text.
  answerWith(null, 204);
  expect((await services.getShoppingCartItems()).model.get('items')).toEqual([]);
});

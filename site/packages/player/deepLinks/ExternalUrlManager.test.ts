/*
 * Checks how outside links are read, with no handler run: the id taken from a mail link, the
 * values of a payment link, and the wager built from a playslip link. The payment cases change one
 * valid link a little at a time and expect undefined, whereas the id and wager cases expect the
 * player's error to be thrown. The wager cases need the game rules loaded first, and they follow a
 * link through to its price and its QR code string.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { getQRCodeDataString } from 'site/game/common/utils/wager/playslipCode';
import { useStandIn } from 'standin/testing';
import { beforeEach, describe, expect, test } from 'vitest';
import { readPayment } from './paymentLinks';
import { idOf, valuesOf } from './readLink';
import { wagerOfLink } from './wagerOfLink';

const INVALID = 'The deep-link parameters are not valid.';

useStandIn();

// The value runs from the first equals sign to the next separator, so the padding of "YQ=="
// survives. "100%" can't be decoded and stays as it is. With "userid=1&tokenid=2" no name is
// exactly "id", so the last one that ends in it gives 2.
test.each([
  ['https://x/resetPassword?id=a1&gclid=ad', 'a1'],
  ['https://x/resetPassword?id=YQ==&from=mail', 'YQ=='],
  ['https://x/resetPassword?id=a%2Fb%2B', 'a/b+'],
  ['https://x/resetPassword?id=100%', '100%'],
  ['https://x/resetPassword?userid=1&tokenid=2', '2'],
  ['kv://resetPassword/id=7', '7'],
])('the id of %s is %s', (url, id) => expect(idOf(url)).toBe(id));

// "%2E." is decoded before the check, so it counts as two dots and is refused like an empty id.
test.each(['https://x/resetPassword', 'https://x/resetPassword?id=', 'https://x/verifyregisteredemail?id=%2E.'])(
  '%s has no id',
  (url) => expect(() => idOf(url)).toThrow(INVALID),
);

describe('a payment link', () => {
  const payment = {
    txAmount: '5.00usd',
    currencyId: 'USD',
    countryId: 'US',
    sessionHash: 'a=',
    transactionId: '7',
    redirectorBase: 'https%3A%2F%2Fpay.example',
  };
  // A change of undefined leaves the parameter out. Values are joined without encoding, so an
  // ampersand in one of them starts a further parameter.
  const linkWith = (changes: object) => {
    const values = Object.entries({ ...payment, ...changes }).filter(([, value]) => value !== undefined);
    return `https://x/applepay.html?${values.map((pair) => pair.join('=')).join('&')}`;
  };

  beforeEach(() => {
    MobileConfig.cashierRedirectorBase = 'https://pay.example';
  });

  // Only what lies between the first and the second question mark is read, so "?more" doesn't end
  // up in redirectorBase. That value is compared decoded but returned still encoded.
  test('gives its values as they stand', () => expect(readPayment(`${linkWith({})}?more`)).toEqual(payment));

  // "constructor" is a name that a plain object would seem to know, but the Map of rules doesn't.
  // "7&countryId" brings the names back to six, so there only the check for a value refuses the
  // link.
  test.each<object>([
    { redirectorBase: 'https%3A%2F%2Fthief.example' },
    { txAmount: 'five' },
    { currencyId: 'USDX' },
    { countryId: 'USA' },
    { sessionHash: '' },
    { transactionId: '7&' },
    { constructor: 'b' },
    { countryId: undefined, transactionId: '7&countryId' },
    ...Object.keys(payment).map((name) => ({ [name]: undefined })),
  ])('is refused with %o', (changes) => expect(readPayment(linkWith(changes))).toBeUndefined());

  // An empty redirectorBase would equal the empty setting, so it is the demand for a value that
  // refuses it.
  test('is refused without a query, and while no address is set that completes it', () => {
    expect(readPayment('https://x/applepay.html')).toBeUndefined();
    MobileConfig.cashierRedirectorBase = '';
    expect(readPayment(linkWith({ redirectorBase: '' }))).toBeUndefined();
  });
});

describe('the wager of a link', () => {
  // The games must be initialized before their rule sets are loaded, and both must be done before
  // wagerOf looks a game up.
  beforeEach(async () => {
    GameFlowConfigurationManager.initialize();
    await GameConfigurationLoader.loadGameRuleSets();
  });

  const wagerOf = (name: string, query: string) =>
    wagerOfLink(GameConfigurationManager.getGameConfiguration(name)!, valuesOf(`https://x/generateQRCode?${query}`));

  // Powerball numbers are sorted for the code, while pick digits keep their order, as 9|0|9 shows.
  // Only a lower-case "yes" buys the multiplier, hence 300 against 200. The wheel on 1|1|2|3
  // covers 12 different orders at 100 each, so it costs 1200. Bubblix makes three plays of three
  // numbers.
  test.each([
    ['powerball', 'primaryNumbers=45%7C5%7C12%7C9%7C34&secondaryNumbers=7&multiplier=yes', 300, /MY.*S050912344507$/],
    ['powerball', 'primaryNumbers=1|2|3|4|5&secondaryNumbers=7&multiplier=YES', 200, /MN/],
    ['pick3', 'primaryNumbers=9|0|9&amountPerPlay=100&betTime=EVENING', 100, /A2.*S090009T2$/],
    ['pick3', 'primaryNumbers=1|2&betType=FRT2&amountPerPlay=100', 100, /BFS0102T0$/],
    ['pick4', 'primaryNumbers=1|1|2|3&betType=WHEEL&amountPerPlay=100', 1200, /BWS01010203T0$/],
    ['bubblix', 'primaryNumbers=12|3|7', 300, /N3S030712$/],
  ])('%s with %s', (name, query, price, code) => {
    const wager = wagerOf(name, query);
    expect(wager.get('price')).toBe(price);
    expect(getQRCodeDataString(wager, name)).toMatch(code);
  });

  // Each row breaks one rule, such as a number out of range, a repeat, a wrong count, an unknown
  // bet type or draw, or a stake that doesn't fit. BOX6 needs three different digits, so 1|1|1
  // can't be played that way.
  test.each([
    ['powerball', 'primaryNumbers=1|2|3|4|70&secondaryNumbers=7'],
    ['powerball', 'primaryNumbers=1|2|3|4|5&secondaryNumbers=27'],
    ['powerball', 'primaryNumbers=1|2|3|4|5.5&secondaryNumbers=7'],
    ['powerball', 'primaryNumbers=1|2|3|4|4&secondaryNumbers=7'],
    ['powerball', 'primaryNumbers=1|2|3|4|5'],
    ['pick3', 'primaryNumbers=1||3'],
    ['pick3', 'primaryNumbers=1|2|3|4'],
    ['pick3', 'primaryNumbers=1|2|3&amountPerPlay=75'],
    ['pick3', 'primaryNumbers=1|2|3&betType=NONE'],
    ['pick3', 'primaryNumbers=1|2|3&betType=FRT2'],
    ['pick3', 'primaryNumbers=1|1|1&betType=BOX6'],
    ['pick3', 'primaryNumbers=1|2|3&betTime=NIGHT'],
    ['bubblix', 'primaryNumbers=3|3'],
    ['bubblix', 'primaryNumbers=16'],
    ['pick3', ''],
  ])('%s with %s is refused', (name, query) => expect(() => wagerOf(name, query)).toThrow(INVALID));
});

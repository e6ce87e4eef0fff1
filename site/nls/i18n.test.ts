/*
 * Checks the merged table of texts and the functions that fill in values. The table is flattened
 * once into a map from dotted path to text, and the tests on empty texts, filler and places read
 * that map. Most checks collect the offenders and compare them with an empty list, so a failure
 * names the exact keys or inputs at fault.
 */
import { format, formatMessage, formatPlain } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { describe, expect, it } from 'vitest';

type Table = { [key: string]: unknown };

/**
 * The glob is eager, so the modules are there when the tests are declared. A new module in the
 * folder is picked up by itself, and the key test then fails until `i18n` merges it.
 */
const regions = import.meta.glob<Record<string, Table>>('./texts/*.ts', { eager: true });

/** Every text with its path, "keno.chanceToWin" for one in a sub-table. */
function listTexts(table: Table, path = ''): [path: string, text: string][] {
  // A value that is no string is taken for a sub-table and walked with its key as prefix: `{ keno:
  // { chanceToWin: 'x' } }` gives the pair `keno.chanceToWin` and `x`.
  return Object.entries(table).flatMap(([key, value]) =>
    typeof value === 'string' ? [[path + key, value]] : listTexts(value as Table, `${path}${key}.`),
  );
}

describe('texts', () => {
  const all = new Map(listTexts(texts));

  it('holds the keys of every region, each of them once', () => {
    // The outer step goes through the modules, the inner one through the exports of each, and the
    // keys of each export are collected with repeats kept.
    const keys = Object.values(regions).flatMap((region) => Object.values(region).flatMap(Object.keys));
    // `Object.assign` lets a later region silently replace a key of an earlier one, so a repeat
    // would lose a text. A key is reported when its first position is not its own.
    expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
    // Compared both ways: a region left out of the merge fails, and so does a merged key that no
    // region holds.
    expect(new Set(Object.keys(texts))).toEqual(new Set(keys));
  });

  it('leaves empty only what is meant to be', () => {
    // Trimming makes a text of spaces alone count as empty.
    const empty = [...all].filter(([, text]) => !text.trim()).map(([path]) => path);
    // Page titles may be empty. The rest is sorted before the comparison, so a path added to this
    // list must stand in sorted order.
    expect(empty.filter((path) => !path.startsWith('pageTitles.')).sort()).toEqual([
      'emptyString',
      'myVoucher.noActiveVouchersTip',
      'myVoucher.noClosedVouchersTip',
    ]);
  });

  it('shows the player no filler text', () => {
    // Besides placeholder wording, this finds a missing value or an object that was turned into a
    // string while a text was put together. Case matters here.
    const filler = /\*\*|Overriden|lorem ipsum|\bundefined\b|\[object/;
    expect([...all].filter(([, text]) => filler.test(text))).toEqual([]);
  });

  // What a caller fills in is lost when the text has no place for it.
  const places: [place: string, paths: string][] = [
    [
      '{0}',
      `freeTicketDetailsInfo resetLinkSent formValidateGreaterThen formValidateMinLength formValidateMessageMaxLength
      tooManySameNumbers updatePopupTitle numbersRangeWithoutSec voucherIsNotValidErrorMessage eInstantPlayAgainButton
      eInstantOverallChance generateMultipleQRCodesText pickGames.playStyleInvalidCombinationError harnwick2.generic
      secondChanceSuccess secondChanceFail secondChanceInProgress secondChanceDuplicate secondChanceInvalidTicket
      pageSessionTimerMessagePlural touch.disableLoginOnDevice face.disableLoginOnDevice unknown.disableLoginOnDevice
      removeDeviceMessage youHaveReceivedAnYondleFrom messageToYou groupPlay.amountOfMembers triggers.priceOfWager
      gdpr.termsHaveChangedMessage hotAndCold.numberOfDraws onDemandResources.progress geocomply.technicalError
      geocomply.noNetwork geocomply.unknownCase eInstantUnattemptedGamePopupMessage MobileClaimsMessages.MSG_110104
      MobileClaims.Validator.BANK_ROUTING_NUMBER_MINMAXLENGTH FRONT_OF_LABEL`,
    ],
    [
      '{0} {1}',
      `formValidateRange numbersRange eInstantBuyConfirmMessage keno.kenoMatch keno.chanceToWin
      pickGames.playStyleLengthError thankYouForYourGiftMessage groupPlay.aOutOfBJoined
      triggers.priceOfWagerWithMultiplier`,
    ],
    ['{x} {y}', 'retailLocators.DISPLAY_X_OF_Y'],
    ['{from} {to}', 'comboPlayPopupHint'],
    ['{name} {tickets} {price}', 'systemWagering.systemLabel'],
    ['{number}', 'systemWagering.betName'],
    ['%n', 'MATCH_N_PAYOUT'],
    ['%1 %2', 'ForgottenPassword.INVALID_WITH_ATTEMPTS'],
    ['%amount%', 'BarcodeScanner.jackpotWinnerWithAmount'],
  ];
  // Each row pairs the marks, parted by single spaces, with the paths of texts that must hold
  // every one of them.
  it.each(places)('keeps the place %s of each text that is filled there', (marks, paths) => {
    // Paths are split on any white space, so the lists may run over lines. A path that does not
    // exist gives `undefined` and counts as lacking, which also catches a renamed key. For the
    // marks `{0} {1}`, the text "Match {0}" would be reported.
    const lacking = paths
      .split(/\s+/)
      .filter((path) => !marks.split(' ').every((mark) => all.get(path)?.includes(mark)));
    expect(lacking).toEqual([]);
  });

  // Each row gives a pattern with inputs it must accept and inputs it must refuse. Several sit
  // right at a limit: the accepted passwords have 8 and 20 characters, while two of the refused
  // ones have 7 and 21. The last accepted name writes its accent as a separate combining
  // character, so a pattern for composed letters alone would fail.
  it.each([
    [
      'addressRegex',
      texts.addressRegex,
      ['12 Main St.', '12-14 Main, #4', '7 1/2 King’s Road'],
      [' 12 Main', '.', '1 <b>'],
    ],
    ['address2Regex', texts.address2Regex, ['Apt. 4', '#4-B'], ['Apt <4>', '']],
    ['cityRegex', texts.cityRegex, ['New Velmory', 'St. Orrin-on-Sea', ''], ['Velmory 2']],
    [
      'nameRegex',
      texts.nameRegex,
      ['Ann Mary', "O'Neil", 'O’Neil', 'Peña-Ruiz', 'Ionuț Nguyễn', 'Jose\u0301'],
      ['Ann2', '--', '<b>', ''],
    ],
    [
      'passwordRegex',
      texts.passwordRegex,
      ['Secret12', 'aB3!#$%^&*aB3!#$%^&*'],
      ['Secre12', 'secret12', 'SECRET12', 'Secretly', 'Secret 12', 'Secret12?', 'Secret12Secret12Secre'],
    ],
    ['postalRegex', texts.postalRegex, ['05501'], ['5501', '055011', '0550a']],
    ['usernameRegex', texts.usernameRegex, ["o'neil+x@mail.example"], ['ann mary', 'ann@', 'a@b@c']],
    ['groupNameRegex', texts.groupPlay.groupNameRegex, ["Ann's group-2"], ['Group #2', '']],
  ])('%s accepts and refuses what it should', (_name, pattern, accepted, refused) => {
    // A fresh expression for each input means no match position carries over from one test to the
    // next.
    const passes = (input: string) => new RegExp(pattern).test(input);
    expect(accepted.filter((input) => !passes(input))).toEqual([]);
    expect(refused.filter(passes)).toEqual([]);
  });
});

describe('filling a text', () => {
  // The rows pin down the edge cases: `$1` and `$&` in a value stay literal, `format` fills only
  // the first of two equal places, and `undefined` becomes an empty string while 0 is written as
  // "0". `formatMessage` works in a single pass, so a value that itself reads `{1}` is not filled
  // again, and `{2}` with only two values stays as it is.
  it.each([
    [format, '{0} of {1}', ['$1', 8], '$1 of 8'],
    [format, 'Hi {0}', ['<b onclick="x">$&</b>'], 'Hi &lt;b onclick=&quot;x&quot;&gt;$&amp;&lt;/b&gt;'],
    [format, '{0} and {0}', ['a'], 'a and {0}'],
    [format, '<b>{0}</b>', [undefined], '<b></b>'],
    [formatPlain, 'Hi {0}', ["<Ann's $& $1>"], "Hi <Ann's $& $1>"],
    [formatMessage, '{1}, {0}, {1}, {2}', ['a & b', 0], '0, a &amp; b, 0, {2}'],
    [formatMessage, '{0}{1}', ['{1}', '$&'], '{1}$&amp;'],
  ])('%o of "%s" with %j gives "%s"', (fill, text, values, filled) => {
    expect(fill(text, ...values)).toBe(filled);
  });
});

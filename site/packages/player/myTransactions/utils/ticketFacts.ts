/*
 * Turns one record of the games' history into a fact sheet. describeTransaction sets the einstants
 * product apart first, because its facts are read from the record's comments, and then lets the
 * type of the transaction choose between a wager, a prize and a short sheet for the rest. A
 * wager's sheet is put together from its draws, its price and its boards, which are parsed from
 * text. Lines that don't apply are left as false or undefined for factSheet to drop. Games are
 * looked up without waiting, so their configuration has to be loaded before.
 */
import { formatDate } from 'site/core/utils/common/dates';
import { inDollars } from 'site/core/utils/common/money';
import { asWord } from 'site/core/utils/common/words';
import type { PlayerWagerModel } from 'site/externalServices/qz/models/PlayerWagerModel';
import { textOf } from 'site/externalServices/qz/utils/ticketBody';
import type { GameConfig } from 'site/game/common/GameConfig';
import BoardsTmpl from 'site/game/common/templates/BoardsTmpl.html';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { quickPickMark } from 'site/game/common/utils/wager/boardRows';
import { einstants } from 'site/game/einstants/config';
import { texts } from 'site/nls/i18n';
import type { Fact, FactSheet, Facts } from './facts';
import { getTransactionTypeClass, inMoney, inPoints, isPrize, yesOrNo } from './HistoryUtils';

/**
 * Partial, because describeTransaction makes a game of nothing but a name for an unknown product;
 * each other property has to be read as possibly absent.
 */
type Game = Partial<GameConfig>;

/** They stay in the history while the app doesn't offer them. */
const isEinstant = (product: unknown) => String(product) === String(einstants.productId);

/** A game that the app doesn't know goes by its product number. */
export const nameOfProduct = (product: number | string | undefined): string =>
  (isEinstant(product) ? einstants : GameConfigurationManager.getGameConfigurationByProductId(product ?? ''))
    ?.displayName ?? String(product);

/** What a record of the games' history tells. */
export function describeTransaction(record: PlayerWagerModel): FactSheet {
  const { id, product, lotteryTransactionType: type, transactionAmount } = record.attributes;
  // This goes before the lookup of the game and looks at the product alone, so wagers and prizes
  // of this product both get these facts.
  if (isEinstant(product)) return { facts: einstantFacts(record) };
  const game: Game = GameConfigurationManager.getGameConfigurationByProductId(product ?? '') ?? {
    displayName: nameOfProduct(product),
  };
  if (type === 'WAGER') return wagerSheet(record, game);
  // A prize names its game in a line of its own, and its sheet is given no game for the head.
  if (isPrize(type)) return { facts: prizeFacts(record, game) };
  const status = type === 'CANCELLATION' ? texts.cancelled : asWord(type);
  return {
    game,
    facts: [
      [texts.id, id],
      [texts.status, status],
      [texts.amount, inMoney(transactionAmount)],
    ],
  };
}

function wagerSheet(record: PlayerWagerModel, game: Game): FactSheet {
  const { id, subscriptionId, systemBetTypeId, transactionAmount = 0, transactionPointAmount } = record.attributes;
  // Points above 0 decide that the wager is shown in points; with 0 or none it is shown in money.
  const points = transactionPointAmount ?? 0;
  const amount = points > 0 ? inPoints(points) : inMoney(transactionAmount);
  // If this isn't a number, the checks below treat it like 0: no line for an end and no price per
  // draw.
  const draws = Number(record.getNumberOfDraws());
  const boards = boardsOf(record, game);
  // The bet type is cut to its leading whole number to find its name. A game that isn't a pick
  // game, or a number without a name, gives no line.
  const betType = game.isPickGame && game.betTypeIdMappings?.[Number.parseInt(record.getBetType(), 10)];
  const addonPrize = Number(record.getAddOnAmount());
  const hasAddon = record.getAddOnValues();
  // The spots are counted on the first board alone. The ticket price is the share of one draw, so
  // 300 points over 3 draws read as 100, and the check for draws above 0 keeps the division from
  // running on 0.
  const kenoFacts: Facts = [
    [texts.spots, boards[0]?.primary.length ?? 0],
    [texts.purchasePrice, amount],
    game.hasStake &&
      draws > 0 && [texts.ticketPrice, points > 0 ? inPoints(points / draws) : inMoney(transactionAmount / draws)],
  ];
  return {
    game,
    facts: [
      ...(game.isKeno ? drawNumbers(record, draws) : drawDates(record, draws)),
      Number(subscriptionId) > 0 ? [texts.subscriptionID, subscriptionId] : [texts.id, id],
      [texts.wagerNoOfDraws, record.getNumberOfDraws()],
      ...(game.isKeno ? kenoFacts : []),
      betType && [texts.playStyle, betType],
      hasAddon && [texts.addOn, inDollars(game.grids?.[0]?.stake)],
      hasAddon && addonPrize > 0 && [texts.addOnPrize, inDollars(addonPrize)],
      !game.isPickGame && [
        game.isKeno ? texts.multiplier : texts.wagerLevelModifier,
        yesOrNo(Number(record.getMultipiler()) === 1),
      ],
      !!systemBetTypeId && [texts.systemWagering.systemBetTypeId, systemBetTypeId],
      [texts.amount, amount],
    ],
    numbers: {
      label: texts.wagerNumbers,
      boards: BoardsTmpl({ texts, boards, classname: game.classname, secondaryName: game.i18n?.secondaryBallName }),
    },
  };
}

/**
 * With draws above 0 the two dates read as start and end. Otherwise there is one line, labelled as
 * the draw's date.
 */
function drawDates(record: PlayerWagerModel, draws: number): Facts {
  const [first, last] = [record.getDrawStartDate(), record.getDrawEndDate()].map((day) =>
    formatDate(day, texts.dateFormats.historyDateFormat),
  );
  return [[draws ? texts.startDraw : texts.drawDate, first], draws > 0 && [texts.endDraw, last]];
}

/**
 * Keno goes by the numbers of its draws where other games go by dates, with the same choice
 * between one line and two.
 */
const drawNumbers = (record: PlayerWagerModel, draws: number): Facts => [
  [draws ? texts.myTransactions.startDrawNumber : texts.drawNumber, record.get('startDrawNumber')],
  draws > 0 && [texts.myTransactions.endDrawNumber, record.get('endDrawNumber')],
];

/** A board reads "03 14 25 - 09", or for digits "407", with letters where a pair leaves a place out. */
function boardsOf(record: PlayerWagerModel, { isPickGame }: Game) {
  // A pick game gives one ball per digit, so "407" becomes 4, 0, 7 and letters fall away.
  // Elsewhere balls are parted by spaces and lose their leading zeros: "03" becomes "3", while
  // "00" keeps its last zero.
  const ballsOf = (text: string) =>
    isPickGame ? (text.match(/\d/g) ?? []) : (text.match(/\S+/g) ?? []).map((ball) => ball.replace(/^0+(?=\d)/, ''));
  // The marks for quick picks are found by the board's index, so those lists have to run in the
  // same order as the boards. "03 14 25 - 09" gives 3, 14, 25 as primary and 9 as secondary; a
  // pick game's text isn't split and has no secondary balls or mark.
  return record.getBoards().map((text, index) => {
    const [primary = '', secondary = ''] = isPickGame ? [text] : text.split(' - ');
    return {
      index,
      primary: ballsOf(primary),
      secondary: ballsOf(secondary),
      primaryMark: quickPickMark(record.getPrimaryQPValues()[index]),
      secondaryMark: secondary && quickPickMark(record.getPowerQPValues()[index]),
    };
  });
}

function prizeFacts(record: PlayerWagerModel, game: Game): Facts {
  const details = [...record.getComments().querySelectorAll('win-detail *')];
  // Comparing just the end of the tag name lets a prefix stand before it. Of several matches the
  // last one counts, and without a match the value stays undefined and is shown empty.
  const endingIn = (name: string) => details.filter(({ tagName }) => tagName.endsWith(name)).at(-1)?.textContent;
  return [
    [texts.gameName, game.displayName],
    [texts.id, record.id],
    [texts.winDivision, endingIn('division')],
    [texts.drawNumber, endingIn('draw')],
    amountOf(record),
  ];
}

function einstantFacts(record: PlayerWagerModel): Facts {
  // The values are looked up by element name in the comments of the record.
  const read = (element: string) => textOf(record.getComments(), element);
  return [
    [texts.gameName, read('reveal')],
    [texts.id, record.id],
    [texts.grid, read('grid-id')],
    [texts.revealId, read('skin-id')],
    [texts.revealVersion, read('skin-ver')],
    isPrize(record.get('lotteryTransactionType')) && [texts.estimatedJackpot, inMoney(read('estimated-jackpot'))],
    amountOf(record),
  ];
}

/**
 * Shared by prizes and einstants, so that both colour the amount by the type of the transaction.
 */
const amountOf = (record: PlayerWagerModel): Fact => [
  texts.amount,
  inMoney(record.get('transactionAmount')),
  { look: getTransactionTypeClass(record.get('lotteryTransactionType')) },
];

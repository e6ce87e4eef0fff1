/*
 * Supplies second-chance drawings, the entries already made in them and the notices of wins, all
 * dated in days from the start time, so that a drawing open at one start is open at the next. Each
 * of the three builders has an inner function that fills in the usual fields and a list of calls
 * that gives what differs. Entries point to their drawing by drawNumber, and entries and notices
 * to their player by owner.
 */
import type { SecondChanceDraw, SecondChanceNotification } from 'site/externalServices/qz/models/SecondChanceModels';
import { DAY } from './durations';
import { JO, SAM } from './playerIds';

/** The game of its tickets, and the promotion it belongs to. */
export type Drawing = SecondChanceDraw & { drawNumber: number; type: string; group?: 'GLF' | 'BRM' };

/** A ticket that a player has entered; codes count once among all players. */
export interface Entry {
  submissionId: number;
  owner: number;
  drawNumber: number;
  /**
   * Either the digits of a scratch ticket's barcode or, for a draw game, a shorter code that
   * begins with letters.
   */
  entryCode: string;
  gameName: string;
  dateSubmitted: number;
  /** Nobody has asked for it yet: until then the drawing doesn't have it. */
  isOnItsWay?: boolean;
}

/** The one scratch game that Glimmerfold doesn't take. */
export const NOT_IN_GLIMMERFOLD = 1701;

/** What a game's ticket counts for in the club, in dollars, where that isn't its price. */
export const promoPrices: Record<string, number> = { 1703: 6 };

/** How Brassmoor's basket shows the tickets of some games. */
export const ticketLooks: Record<string, object> = {
  1712: { color: '#8a2f14', image: 'scratch-ember.svg', message: 'Game of the month' },
  1708: { color: 'white', image: 'scratch-frost.svg' },
};

const winners = (...names: [name: string, town: string][]) =>
  names.map(([playerName, playerMunicipality]) => ({ playerName, playerMunicipality }));

export function createDrawings(startedAt: number): Drawing[] {
  // `more` is spread last, so a call can replace any default, even a date or the whole dyndata
  // text.
  const drawing = (
    drawNumber: number,
    drawName: string,
    opensInDays: number,
    lastsDays: number,
    more: Partial<Drawing>,
  ): Drawing => {
    const openDate = startedAt + opensInDays * DAY;
    // The later dates hang on this deadline, so a longer span moves them all. With -20 and 60 the
    // drawing opened 20 days ago, takes entries for 40 more days, is drawn on day 43, posts its
    // winners by day 50 and can be claimed until day 140.
    const entryDeadline = openDate + lastsDays * DAY;
    return {
      drawNumber,
      drawName,
      drawType: 'Quarterly drawing',
      drawDescription: 'Enter Scratch-Offs tickets that won nothing, and win after all.',
      type: 'scratchers',
      locale: 'en_US',
      openDate,
      entryDeadline,
      drawDate: entryDeadline + 3 * DAY,
      winnersPostedBy: entryDeadline + 10 * DAY,
      claimByDate: entryDeadline + 100 * DAY,
      playerNumEntries: 0,
      numEntries: 18_400 + drawNumber,
      totalPrizeValue: 50_000,
      totalWinners: 5,
      drawGames: [],
      drawPrizes: [],
      dyndata: JSON.stringify({ image: 'second-chance.svg', externalLink: '/content/second-chance' }),
      ...more,
    };
  };
  // dyndata is one JSON text, so another image means writing all of it again, with the link
  // repeated. The drawings spread this first and then add their own fields, such as a different
  // drawType.
  const glimmerfold = (drawDescription: string, image: string): Partial<Drawing> => ({
    group: 'GLF',
    drawDescription,
    dyndata: JSON.stringify({ image, externalLink: '/content/second-chance' }),
  });
  // The spans leave 409, 412 and 600 closed, with winners, and the others open. 601 has the least
  // time left, 3 days. By their descriptions, a requiredEntryValueType of '2' counts tickets and
  // '1' adds up dollars. The gameNumbers of 502 must stay in step with the games its description
  // names.
  return [
    drawing(421, 'Summer Second Chance', -20, 60, {}),
    drawing(418, 'Powerball Night Out', -12, 40, { type: 'qvt', drawType: 'Experience', totalPrizeValue: 8000 }),
    drawing(409, 'Spring Second Chance', -115, 80, {
      drawPrizes: [
        { totalPrizeValue: 25_000, drawPrizeWinners: winners(['Dana R.', 'Elm Hollow']) },
        { totalPrizeValue: 6250, drawPrizeWinners: winners(['Luis T.', 'Corvallen'], ['Mei W.', 'Larkfield']) },
        { totalPrizeValue: 12_500, drawPrizeWinners: [] },
      ],
      totalWinners: 3,
    }),
    drawing(416, 'Lotto Millionaire', -35, 90, { type: 'lotto', totalPrizeValue: 1_250_000 }),
    drawing(412, 'Orchard Harvest Weekend', -43, 30, {
      type: 'orchard7',
      drawType: 'Experience',
      totalPrizeValue: 4500,
      totalWinners: 1,
      drawPrizes: [{ totalPrizeValue: 4500, drawPrizeWinners: winners(['Ines B.', 'Millbrook']) }],
    }),
    drawing(501, 'Glimmerfold One', -9, 30, {
      ...glimmerfold('Any two tickets make an entry.', 'scratch-lantern.svg'),
      requiredEntryValueType: '2',
      requiredEntryValue: 2,
    }),
    drawing(502, 'Glimmerfold Collector', -9, 30, {
      ...glimmerfold('One each of Ember Gold, Night Fern and Tide Pool.', 'scratch-ember.svg'),
      drawType: 'collect the set promo',
      requiredEntryValueType: '2',
      requiredEntryValue: 3,
      gameSetEntryValues: [{ gameNumbers: ['1712', '1711', '1710'] }],
    }),
    drawing(503, 'Glimmerfold Ten', -9, 45, {
      ...glimmerfold('Tickets worth $10 together make an entry.', 'scratch-tide.svg'),
      requiredEntryValueType: '1',
      requiredEntryValue: 10,
    }),
    drawing(601, 'Brassmoor Weekly', -4, 7, { group: 'BRM', requiredEntryValueType: '2', requiredEntryValue: 1 }),
    drawing(600, 'Brassmoor Weekly', -30, 7, {
      group: 'BRM',
      requiredEntryValueType: '2',
      requiredEntryValue: 1,
      drawPrizes: [{ totalPrizeValue: 1000, drawPrizeWinners: winners(['Sam W.', 'Millbrook']) }],
    }),
  ];
}

export const createEntries = (startedAt: number): Entry[] => {
  // `days` counts back from the start and should fall within the drawing's own span: 600 took
  // entries from 30 to 23 days ago, and its entry is 28 days old.
  const entry = (submissionId: number, drawNumber: number, entryCode: string, gameName: string, days: number) => ({
    submissionId,
    owner: SAM,
    drawNumber,
    entryCode,
    gameName,
    dateSubmitted: startedAt - days * DAY,
  });
  // Newest first, with submission ids falling along with the dates. The code entered in 600 is the
  // one that Sam's notice names as the winning ticket, so the two must change together.
  return [
    entry(70_044, 601, '0170900110203410004481273551', 'Lantern Lane', 2),
    entry(70_038, 418, 'KV4410927365', 'Powerball', 4),
    entry(70_031, 421, '0171100440807260031299084417', 'Night Fern', 8),
    entry(70_026, 418, 'KV2873019456', 'Powerball', 11),
    entry(70_020, 421, '0171000350611420056120937781', 'Tide Pool', 15),
    entry(70_012, 600, '0170700210905110087734120926', 'Kite Day', 28),
    entry(69_870, 409, '0170500190402080073310458862', 'Fern Fortune', 64),
  ];
};

type WinnerNotice = SecondChanceNotification & { owner: number; acknowledged: boolean };

/** Notices of wins. Jo has yet to acknowledge them; Sam has done so. */
export function createWinnerNotices(startedAt: number): WinnerNotice[] {
  // The default dates are those of drawing 600: its deadline was 23 days ago, so it was drawn 20
  // days ago and can be claimed for 77 more days. prizePrice is in cents. The 24 digits in front
  // of a four-digit notificationId make up the 28 of a scratch code, so an id of another length
  // would break the code.
  const notice = (notificationId: number, more: Partial<WinnerNotice>): WinnerNotice => ({
    notificationId,
    owner: JO,
    drawGroupName: 'BRM',
    alternate: false,
    drawName: 'Brassmoor Weekly',
    drawDate: startedAt - 20 * DAY,
    drawClaimByDate: startedAt + 77 * DAY,
    prizeDescription: '$1,000',
    prizePrice: 100_000,
    winningTickets: [`017070021090511008773412${notificationId}`],
    acknowledged: false,
    ...more,
  });
  return [
    notice(9001, {}),
    notice(9002, { drawGroupName: 'GLF', drawName: 'Glimmerfold Autumn', prizeDescription: '', prizePrice: 500_000 }),
    notice(9003, { alternate: true }),
    notice(9004, { owner: SAM, winningTickets: ['0170700210905110087734120926'], acknowledged: true }),
  ];
}

import { texts } from 'site/nls/i18n';

export type NoticeChannel = 'EMAIL' | 'SMS' | 'PUSH_CLIENT';

export const CLAIM_EMAIL = 'CLAIM_EMAIL';

/** A checkbox, and what opens below it. */
export interface NoticeBox {
  /** The event that it stands for; a box that only gathers its members has none. */
  id?: string;
  label: string;
  /** The class of the game whose logo is the label. */
  logo?: string;
  /** Names the group that this box is the master of, and the section that holds the rest. */
  group?: string;
  /** Follow the master and the group's "select all". */
  members?: NoticeBox[];
  selectAll?: string;
  /** Stand in the section too, and follow nobody. */
  inner?: NoticeBox[];
}

/** By the short form from which the ids of its events are made. */
const GAMES = {
  P3: ['Pick-3', 'is-pick3'],
  P4: ['Pick-4', 'is-pick4'],
  CSH5: ['Cash 5', 'is-cash5'],
  P6: ['Pick-6', 'is-pick6'],
  PB: ['Powerball', 'is-powerball'],
  MM: ['Mega Millions', 'is-megamillions'],
  PMK: ['Pellmark', 'is-pellmark'],
  KENO: ['Keno', 'is-keno'],
  BUBBLIX: ['Bubblix', 'is-bubblix'],
  BRISKTAB: ['Brisktab', 'is-brisktab'],
} as const;
type Game = keyof typeof GAMES;

const WITH_JACKPOT: Game[] = ['PB', 'MM', 'CSH5', 'P6'];
const WITH_RESULTS: Game[] = ['P3', 'P4', 'CSH5', 'P6', 'PB', 'MM', 'PMK'];
const PROMOTIONS = { BRM: 'Brassmoor', NETTLECREST: 'Nettlecrest', GLF: 'Glimmerfold' };
const SCRATCH_PRICES = [1, 2, 3, 5, 10, 20, 25, 30];

const games = (list: Game[], pattern: string) =>
  list.map((game) => ({ id: pattern.replace('*', game), label: GAMES[game][0], logo: GAMES[game][1] }));

const promotions = (ending: string) =>
  Object.entries(PROMOTIONS).map(([name, label]) => ({ id: name + ending, label }));

/** The boxes of each channel. A newcomer isn't asked about the news of single games and prices. */
export function noticeBoxes({ isNewcomer = false } = {}): Record<NoticeChannel, NoticeBox[]> {
  const words = texts.notices;
  const jackpots = (id: string, section: string, pattern: string) => ({
    id,
    label: words.jackpotAlerts,
    group: `${section}__jackpot_alerts`,
    members: games(WITH_JACKPOT, pattern),
  });
  const offers = (id: string, section: string, ending: string) => ({
    id,
    label: words.promotionalOffers,
    group: `${section}__promotional_offers`,
    members: promotions(ending),
  });
  const prices = SCRATCH_PRICES.map((price) => ({
    id: `INSTANT_PRICE_${price}_INFO`,
    label: texts.currencySymbol + price,
  }));

  return {
    EMAIL: [
      {
        id: 'GAMES_INFO',
        label: words.gameUpdates,
        group: '_email__game_updates_and_offers',
        inner: [
          {
            id: 'DRAW_GAMES_INFO',
            label: words.drawGames,
            group: '_email__game_updates_and_offers__draw_games',
            members: isNewcomer ? [] : games(Object.keys(GAMES) as Game[], '*_INFO'),
          },
          {
            id: 'INSTANT_GAME_INFO',
            label: words.scratchOffs,
            group: '_email__game_updates_and_offers__scratch_offs',
            members: isNewcomer ? [] : prices,
            selectAll: words.all,
          },
        ],
      },
      jackpots('JACKPOT_ALERT_INFO', '_email', 'JACKPOT_*_INFO'),
      { id: 'DailyWinningNumbers', label: words.dailyWinningNumbers },
      { id: 'SecondChanceOptIn', label: words.sweepstakes },
      { id: 'NewsEvent', label: words.events },
      { id: 'ParticipateOnlineSurveys', label: words.surveys },
      { id: CLAIM_EMAIL, label: words.claimUpdates },
    ],
    SMS: [
      offers('PROMO_MESSAGE_TEXT', '_text', '_TEXT'),
      jackpots('JACKPOT_ALERT_TEXT', '_text', 'JACKPOT_*_TEXT'),
      { id: 'SecondChanceOptIn_TEXT', label: words.sweepstakes },
      { id: 'ParticipateOnlineSurveys_TEXT', label: words.surveys },
    ],
    PUSH_CLIENT: [
      {
        label: words.dailyWinningNumbers,
        group: '_push__daily_winning_numbers',
        members: games(WITH_RESULTS, 'RESULTS_*'),
      },
      jackpots('JackpotAlert', '_push', 'JACKPOT_*'),
      { id: 'SecondChanceOptIn_PUSH', label: words.sweepstakes },
      { id: 'NewsEvent_PUSH', label: words.events },
      { id: 'ParticipateOnlineSurveys_PUSH', label: words.surveys },
      offers('PROMO_MESSAGE', '_push', '_PUSH'),
    ],
  };
}

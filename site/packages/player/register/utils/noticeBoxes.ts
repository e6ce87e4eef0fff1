import { isFastDraw } from 'site/game/common/fastDrawGame';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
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

const PROMOTIONS = { BRM: 'Brassmoor', NETTLECREST: 'Nettlecrest', GLF: 'Glimmerfold' };
const SCRATCH_PRICES = [1, 2, 3, 5, 10, 20, 25, 30];

const games = (pattern: string, isWanted: (game: GameConfig) => unknown = () => true) =>
  GameFlowConfigurationManager.getKnownGames()
    .filter((game) => game.noticeCode && isWanted(game))
    .map(({ noticeCode = '', displayName, classname }) => ({
      id: pattern.replace('*', noticeCode),
      label: displayName,
      logo: classname,
    }));

const hasJackpot = ({ jackpot = 'none' }: GameConfig) => jackpot !== 'none';
/** Results that come every few minutes are no news. */
const hasDailyResults = (game: GameConfig) => game.payouts && !isFastDraw(game);

const promotions = (ending: string) =>
  Object.entries(PROMOTIONS).map(([name, label]) => ({ id: name + ending, label }));

/** The boxes of each channel. A newcomer isn't asked about the news of single games and prices. */
export function noticeBoxes({ isNewcomer = false } = {}): Record<NoticeChannel, NoticeBox[]> {
  const words = texts.notices;
  const jackpots = (id: string, section: string, pattern: string) => ({
    id,
    label: words.jackpotAlerts,
    group: `${section}__jackpot_alerts`,
    members: games(pattern, hasJackpot),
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
            members: isNewcomer ? [] : games('*_INFO'),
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
        members: games('RESULTS_*', hasDailyResults),
      },
      jackpots('JackpotAlert', '_push', 'JACKPOT_*'),
      { id: 'SecondChanceOptIn_PUSH', label: words.sweepstakes },
      { id: 'NewsEvent_PUSH', label: words.events },
      { id: 'ParticipateOnlineSurveys_PUSH', label: words.surveys },
      offers('PROMO_MESSAGE', '_push', '_PUSH'),
    ],
  };
}

/*
 * Turns the prize tiers of a draw into markup for its payouts. A game with its own `Utils` does
 * this itself; for the others `payouts` selects a function that builds titled rows, and
 * `payoutsMarkup` draws them. These functions only read the tiers, and some rely on their order.
 */
import { formatNumber, inDollars } from 'site/core/utils/common/money';
import type { PrizeTier } from 'site/externalServices/qz/models/Draw';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { GameConfig, PayoutsKind } from 'site/game/common/GameConfig';
import { type PayoutSection, payoutsMarkup, tiersOfRun } from 'site/game/common/utils/draws/payouts';
import { texts } from 'site/nls/i18n';

type Sections = (tiers: PrizeTier[], game: GameConfig, draw: DrawInfoModel) => PayoutSection[];
type Row = PayoutSection['rows'][number];

/**
 * In cents, so it is shown as $10,000,000.00.
 */
const DOUBLE_PLAY_PRIZE = 1_000_000_000;

/** What a draw paid, as its game tells it; the empty text for a game that tells nothing. */
export function winnersAndPayoutsMarkup(draw: DrawInfoModel, game: GameConfig): string {
  if (game.Utils) return game.Utils.generateWinnersAndPayoutsHTML(draw);
  return payoutsMarkup(sectionsByKind[game.payouts ?? 'none'](draw.get('prizeTiers') ?? [], game, draw));
}

/**
 * A tier can carry an amount that nobody won: 287,000 cents with no winners shows $0.00.
 */
const paidOut = ({ shareCount, shareAmount }: PrizeTier) => inDollars(shareCount ? shareAmount : 0);
/**
 * A missing tier gives an empty text, not 0, so keno before the count shows only the labels.
 */
const winnersOf = (tier: PrizeTier | undefined) => (tier ? formatNumber(tier.shareCount ?? 0) : '');

const digitGame: Sections = (tiers) => {
  const { Payouts, JADEORB, EMBERIX } = texts.PickGames;
  const labels: Record<string, string> = Payouts;
  const rowOf = (tier: PrizeTier): Row => {
    if (!tier.name) return [texts.notapplicable, ''];
    // The name is brought to lower case and single spaces before the lookup, so ` Box  24 EM` is
    // looked up as `box 24 em`.
    return [`${labels[tier.name.toLowerCase().trim().replace(/\s+/g, ' ')] ?? 'unknown'}:`, paidOut(tier)];
  };
  // A tier without an amount is left out, while one with the amount 0 keeps its row.
  const rowsOf = (run: string) =>
    tiersOfRun(tiers, run)
      .filter(({ shareAmount }) => shareAmount !== undefined)
      .map(rowOf);
  return [
    { rows: rowsOf('regular') },
    { title: JADEORB, rows: rowsOf('jadeorb') },
    { title: EMBERIX, rows: rowsOf('emberix') },
  ];
};

const cardGame: Sections = (tiers) => {
  // Only names with a slash are matches. `parseInt` stops at the slash, so `5/5` gives 5.
  const matches = tiersOfRun(tiers, 'dusklot')
    .filter(({ name, shareAmount }) => name?.includes('/') && shareAmount !== undefined)
    .map(
      ({ name, shareAmount }): Row => [
        texts.MATCH_N_PAYOUT.replace('%n', String(Number.parseInt(name, 10))),
        inDollars(shareAmount),
      ],
    );
  // The top prize is the first tier of the list as it came, so the order matters. Without any
  // match its two rows stay, with empty values.
  const top = matches.length ? tiers[0] : undefined;
  const payout = top ? inDollars(top.shareAmount) : '';
  return [
    { rows: [['Dusklot Top Prize Winners:', winnersOf(top)], ['Dusklot Top Prize Payout:', payout], ...matches] },
  ];
};

/**
 * The position decides: the first tier is the top prize, the second the 2nd prize. A missing tier
 * drops its whole section.
 */
const prizesForLife: Sections = ([top, second], { i18n = {} }) => {
  const sectionsOf = (tier: PrizeTier | undefined, name: string, period = '', amount = ''): PayoutSection[] =>
    tier
      ? [
          {
            title: `${name} Prize Annuity Payout:`,
            rows: [
              [`${period}:`, amount],
              [`# ${name} Prize Winners:`, winnersOf(tier)],
            ],
          },
        ]
      : [];
  return [
    ...sectionsOf(top, 'Top', i18n.topPrizeSublabel, i18n.topPrizeAmountCent),
    ...sectionsOf(second, '2nd', i18n.secondPrizeSublabel, i18n.secondPrizeAmountCent),
  ];
};

const fastGame: Sections = ([total]) => [
  {
    rows: [
      ['Total Winners:', winnersOf(total)],
      ['Total Payout:', total ? inDollars(total.totalAmount) : ''],
    ],
  },
];

/** The jackpot is told once for those who take it over the years ("1"), and once for those who take cash ("2"). */
const jackpotGame: Sections = (tiers, { isPowerball }, draw) => {
  // Zero is written as $0, any other amount with two decimals.
  const estimate = (cents: number): Row[] => [['Estimated Payout:', inDollars(cents, cents ? 2 : 0)]];
  const counted = isPowerball ? ['1'] : ['1', '2'];
  // Ids are compared as text, so 1 and "1" both count. A tier without winners doesn't make the
  // jackpot won.
  const isWon = tiersOfRun(tiers, 'regular').some(({ id, shareCount }) => counted.includes(String(id)) && shareCount);
  const jackpot = { rows: estimate(isWon ? Number(draw.get('estimatedJackpot')) : 0) };
  if (!isPowerball) return [jackpot];
  // Names may differ in case: `5/5+pb DP` is found too.
  const top = tiersOfRun(tiers, 'doubleplay').find(({ name }) => name?.toUpperCase() === '5/5+PB DP');
  // The tier's amount only decides whether the fixed prize is shown; it is never printed itself.
  return [jackpot, { title: 'DOUBLE PLAY®', rows: estimate(top?.shareAmount ? DOUBLE_PLAY_PRIZE : 0) }];
};

/**
 * The `Record` type demands an entry for each kind, so a new one without a function fails to
 * compile.
 */
const sectionsByKind: Record<PayoutsKind, Sections> = {
  digits: digitGame,
  cards: cardGame,
  forLife: prizesForLife,
  totals: fastGame,
  jackpot: jackpotGame,
  own: () => [],
  none: () => [],
};

/*
 * Holds the odds and prizes for plays of 1 to 10 spots and renders them into two panels, one for
 * each add-on. Both panels use the same records: prizes are taken by their position in a row, odds
 * by the indexes that the panel passes to `toTable`. The tables are rendered while the module
 * loads, so the constants used by `toTable` have to stand above the exported page.
 */
import { formatNumber } from 'site/core/utils/common/money';
import type { OddsPage } from 'site/game/common/OddsPage';
import OddsTableTmpl from 'site/game/common/templates/OddsTableTmpl.html';

interface SpotTable {
  /**
   * Also the number matched in the first row of `prizes`, from which the rows below count down.
   */
  spots: number;
  /** One in how many plays wins: at all, with Targelle, and of Double Targelle with one or with both. */
  odds: [plain: string, targelle: string, one: string, both?: string];
  /** In dollars, from all numbers matched downwards. 0 wins nothing; what is missing can't happen. */
  prizes: [plain: number, oneTargelle: number, both?: number][];
}

/**
 * Rows carry no number of their own: their position says how many were matched, so leaving one out
 * would shift all below it. Ten spots have eleven rows, the last for no match at all, which wins 5
 * dollars on a plain play; nine spots stop at one match. The order of the records is also the
 * order of the tables in a panel.
 */
const TABLES: SpotTable[] = [
  {
    spots: 10,
    odds: ['9.05', '8.00', '4.51', '70.22'],
    prizes: [
      [100_000, 200_000, 900_000],
      [5000, 15_000, 45_000],
      [300, 1200, 2700],
      [45, 105, 255],
      [10, 15, 70],
      [2, 4, 14],
      [0, 3, 8],
      [0, 2, 5],
      [0, 2, 5],
      [0, 5, 0],
      [5, 0, 0],
    ],
  },
  {
    spots: 9,
    odds: ['6.53', '8.89', '4.95', '87.78'],
    prizes: [
      [30_000, 40_000, 120_000],
      [3000, 2000, 7000],
      [125, 175, 1075],
      [22, 38, 128],
      [5, 15, 30],
      [1, 4, 14],
      [0, 2, 5],
      [0, 2, 5],
      [0, 5],
    ],
  },
  {
    spots: 8,
    odds: ['9.77', '10.00', '5.49', '112.86'],
    prizes: [
      [10_000, 15_000, 90_000],
      [400, 800, 3100],
      [60, 140, 440],
      [10, 20, 40],
      [2, 6, 13],
      [0, 2, 5],
      [0, 2, 5],
      [0, 5],
    ],
  },
  {
    spots: 7,
    odds: ['4.23', '11.43', '6.18', '150.48'],
    prizes: [
      [2500, 5500, 27_500],
      [100, 200, 900],
      [15, 45, 160],
      [3, 11, 25],
      [1, 4, 7],
      [0, 2, 5],
      [0, 5],
    ],
  },
  {
    spots: 6,
    odds: ['6.19', '13.33', '7.12', '210.67'],
    prizes: [
      [1000, 1500, 6500],
      [45, 85, 355],
      [7, 18, 83],
      [1, 7, 17],
      [0, 3, 8],
      [0, 5],
    ],
  },
  {
    spots: 5,
    odds: ['10.34', '16.00', '8.43', '316.00'],
    prizes: [
      [300, 450, 2200],
      [20, 30, 180],
      [2, 13, 43],
      [0, 5, 12],
      [0, 5],
    ],
  },
  {
    spots: 4,
    odds: ['3.86', '20.00', '10.39', '526.67'],
    prizes: [
      [55, 245, 945],
      [5, 15, 95],
      [1, 9, 44],
      [0, 5],
    ],
  },
  {
    spots: 3,
    odds: ['6.55', '26.67', '13.68', '1053.33'],
    prizes: [
      [23, 77, 477],
      [2, 16, 73],
      [0, 8],
    ],
  },
  {
    spots: 2,
    odds: ['16.63', '40.00', '20.26', '3160.00'],
    prizes: [
      [10, 45, 390],
      [0, 15],
    ],
  },
  {
    spots: 1,
    odds: ['4.00', '80.00', '40.00'],
    prizes: [[2, 44]],
  },
];

/**
 * These head the count of matches and the first prize of a row; the add-on headings follow for the
 * prizes after it. The texts are markup, because of their line breaks.
 */
const PLAIN = ['Numbers<br>Matched', 'Blinkwin<br>Prize'];

export const oddsAndPrizes: OddsPage = {
  choice: 'Choose Number of Spots',
  panels: [
    { name: 'Targelle', tables: TABLES.map((table) => toTable(table, ['TARGELLE'], [0, 1])) },
    {
      name: 'Double Targelle',
      tables: TABLES.map((table) => toTable(table, ['Match<br>One TARGELLE', 'Match<br>Both Targelles'], [0, 2, 3])),
    },
  ],
  notes:
    'The odds of winning the Progressive Jackpot are 1 in 1,380,688.<br><br>' +
    'All prizes based on a $1.00 wager. The combined prize liability shall be limited to $3,000,000 per drawing for ' +
    'either the 9 of 9 or 10 of 10 divisions, when playing any 9-spot or 10-spot with or without the add-ons games ' +
    'features. If the combination of the amount of match 9 of 9 or 10 of 10 winners along with their prize values ' +
    '(including the add-on game features, excluding the Progressive Jackpot prize) exceeds $3,000,000 the prize ' +
    'division shall be pari-mutuel.',
};

/** `oddsColumns` says which of the table's odds stand below its columns of prizes. */
function toTable({ spots, odds, prizes }: SpotTable, addOnHeadings: string[], oddsColumns: number[]) {
  // In the rows just the length of `oddsColumns` matters, as the number of prizes to show; its
  // values pick the odds. For 10 spots, [0, 2, 3] shows three prizes a row above 1:9.05, 1:4.51
  // and 1:70.22, while [0, 1] shows two above 1:9.05 and 1:8.00. The first row says 10 - 0 = 10
  // matched, the next 9. One spot has no fourth odds, so that cell stays empty.
  const content = OddsTableTmpl({
    name: `${spots}-spot prizes`,
    headings: [...PLAIN, ...addOnHeadings],
    rows: prizes.map((row, missed) => [spots - missed, ...oddsColumns.map((_odds, column) => toCell(row[column]))]),
    odds: oddsColumns.map((column) => (odds[column] ? `1:${odds[column]}` : '')),
  });
  return { name: String(spots), content };
}

function toCell(dollars: number | undefined) {
  // Has to come before the test for zero, which would turn what can't happen into a dash.
  if (dollars === undefined) return '';
  // A prize of 0 becomes "-" and one of 5 gets a dollar sign. The last row for 8 spots, [0, 5],
  // thus reads as a dash, 5 dollars and an empty cell under Double Targelle.
  return dollars ? `$${formatNumber(dollars)}` : '-';
}

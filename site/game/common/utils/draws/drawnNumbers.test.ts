/*
 * Checks how a draw's results become runs of numbers, how those runs read in words, and which
 * count is taken from a promotion text. The draws are built in place as models, and the rules that
 * shape a run come from the configuration found by the game's name. `read` flattens the runs to
 * one line each, so a table row can list what it expects as plain texts, and an empty list stands
 * for a draw with nothing to show.
 */
import type { DrawResult } from 'site/externalServices/qz/models/Draw';
import { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { beforeAll, expect, test } from 'vitest';
import { drawnRunsMarkup, getDrawnRuns } from './drawnNumbers';
import { getPromotionData } from './promotion';

// getDrawnRuns gives an empty list for a game without a configuration, so the rows that expect
// `[]` would prove nothing if the games weren't set up first.
beforeAll(() => GameFlowConfigurationManager.initialize());

/** Each run in one line: its title, its numbers with what is special about them, its multiplier. */
const read = (gameName: string, results: DrawResult[], context?: string) =>
  getDrawnRuns(new DrawInfoModel({ gameName, results }), context).map(({ title, numbers, multiplier }) =>
    [title, ...numbers.map(({ text, kind }) => (kind ? `${kind}:${text}` : text)), multiplier && `X${multiplier}`]
      .filter(Boolean)
      .join(' '),
  );

// In the first row five entries are main numbers; the lone '3' behind them has no dash and is
// passed over, 'PB-07' gives the extra ball 7, and X3 comes from the `multiplier` field. In Cash 5
// 'B-12' adds no ball but marks the 12 among the main numbers, and its multiplier isn't shown. An
// EMBERIX result only lends its digit to the run it belongs to, so alone it makes no run.
test.each<[string, DrawResult[], string | undefined, string[]]>([
  [
    'Powerball',
    [
      { drawType: 'regular', primary: ['05', '12', '23', '34', '45', '3', 'PB-07'], multiplier: 3 },
      { drawType: 'double play', primary: ['01', '02', '03', '04', '05', 'PB-26'] },
    ],
    'LANDING_PAGE',
    ['5 12 23 34 45 extra:7 X3', 'DOUBLE PLAY® WINNING NUMBERS 1 2 3 4 5 extra:26'],
  ],
  [
    'Mega Millions',
    [{ drawType: 'regular', primary: ['5', '12', '23', '34', '70', 'MB-4'] }],
    undefined,
    ['5 12 23 34 70 extra:4'],
  ],
  [
    'Pick 3',
    [
      { drawType: 'Regular', primary: ['407'] },
      { drawType: 'EMBERIX', primary: ['407-3'] },
      { drawType: 'JADEORB', primary: ['110'] },
      { drawType: 'JADEORB/EMBERIX', primary: ['110-9'] },
    ],
    undefined,
    ['4 0 7 extra:3', 'Jadeorb 1 1 0 extra:9'],
  ],
  [
    'Cash 5',
    [
      { drawType: 'Regular', primary: ['01', '12', '23', '34', '45', 'B-12'], multiplier: 2 },
      { drawType: 'JADEORB', primary: ['02', '03', '04', '05', '06', 'B-02', 'E-05'] },
    ],
    'WIZARD',
    ['1 targelle:12 23 34 45', 'Jadeorb Winning Numbers targelle:2 3 4 5 6 extra:5'],
  ],
  [
    'Handfort',
    [{ drawType: 'Dusklot', primary: ['1', '13', '14', '27', '52'] }],
    undefined,
    ['red:2♥ red:A♥ red:2♦ 2♠ A♣'],
  ],
  ['Pick 3', [{ drawType: 'EMBERIX', primary: ['407-3'] }], undefined, []],
  ['Powerball', [], undefined, []],
])('%s %#', (gameName, results, context, runs) => {
  expect(read(gameName, results, context)).toEqual(runs);
});

// A blank or a dash may stand before the count, and the case of the colour doesn't matter. A
// colour that isn't in the text gives undefined, not 0.
test.each([
  ['WHITE 12, GREEN-5', 'WHITE', 12],
  ['WHITE 12, GREEN-5', 'green', 5],
  ['GREEN 5', 'WHITE', undefined],
])('the promotion %j counts for %s', (promotion, colour, count) => {
  const draw = new DrawInfoModel({ gameName: 'Pick 3', promotion });
  expect(getPromotionData(draw, colour)?.promoNumber).toBe(count);
});

// With four main numbers 'PB-07' slips into the fifth place and isn't all digits. 'PB-' leaves an
// empty text behind its dash, which is checked and fails. The blank entry would otherwise turn
// into a ball 0, and 'N/A' into three balls.
test.each<[string, string[]]>([
  ['Powerball', ['05', '12', '23', '34', 'PB-07']],
  ['Powerball', ['05', '12', '23', '34', '45', '3', 'PB-']],
  ['Mega Millions', ['5', '', '23', '34', '70', 'MB-4']],
  ['Pick 3', ['N/A']],
])('a run of %s with a ball that is no number is left out: %j', (gameName, primary) => {
  expect(read(gameName, [{ drawType: 'regular', primary }])).toEqual([]);
});

test.each<[string, string, DrawResult[], string]>([
  [
    'the Targelle and the extra number of Cash 5',
    'Cash 5',
    [{ drawType: 'Regular', primary: ['1', '12', '23', '34', '45', 'B-12', 'E-28'] }],
    'Targelle 12, Extra number 28',
  ],
  [
    'the Emberix digit',
    'Pick 3',
    [
      { drawType: 'Regular', primary: ['407'] },
      { drawType: 'EMBERIX', primary: ['407-3'] },
    ],
    'Emberix 3',
  ],
])('%s is told in words', (_what, gameName, results, words) => {
  document.body.innerHTML = drawnRunsMarkup(new DrawInfoModel({ gameName, results }));
  // Blanks and line breaks of the template are folded into one blank, so its layout can change
  // without breaking the test.
  expect(document.body.textContent?.replace(/\s+/g, ' ')).toContain(words);
});

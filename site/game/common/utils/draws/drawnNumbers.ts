import type { DrawResult } from 'site/externalServices/qz/models/Draw';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import DrawnRunsTmpl from 'site/game/common/templates/DrawnRunsTmpl.html';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/firstTexts';
import { toCard } from './cards';

// The one way from a draw to its numbers: home page, result lists, details and the games' first pages.

export interface DrawnNumber {
  /** A number without leading zeros, a digit, or a card as "Q♥". */
  text: string;
  /**
   * The extra ball of a jackpot game or the Emberix digit; one that is worth more when it was played, or much more; a red
   * card.
   */
  kind?: 'extra' | 'targelle' | 'doubleTargelle' | 'red';
  /** What a screen reader says in its place. */
  name?: string;
}

/** A draw may be run twice: the second time with a name. */
export interface DrawnRun {
  kind: 'regular' | 'doublePlay' | 'jadeorb';
  /** As markup. */
  title?: string;
  numbers: DrawnNumber[];
  multiplier?: number;
}

const RUNS: [DrawnRun['kind'], string[]][] = [
  ['regular', ['regular', 'dusklot']],
  ['doublePlay', ['doubleplay']],
  ['jadeorb', ['jadeorb']],
];

/**
 * The runs of a draw in which numbers were drawn, the regular one first; none while the results aren't in. `context` says
 * where they are shown ("LANDING_PAGE", "WIZARD"), since some games name their second run by it.
 */
export function getDrawnRuns(draw: DrawInfoModel, context?: string): DrawnRun[] {
  const game = GameConfigurationManager.getGameConfiguration(draw.get('gameName'));
  const results = draw.get('results') ?? [];
  if (!game) return [];
  return RUNS.flatMap(([kind, types]) => {
    const result = results.find(({ drawType }) => types.includes(plainDrawType(drawType)));
    const numbers = result?.primary?.length ? numbersOf(result, results, game) : [];
    if (!result || !numbers.length || !isNumeric(result, game)) return [];
    return { kind, title: titleOf(kind, game, context), numbers, multiplier: multiplierOf(result, game) };
  });
}

const LOOKS = { extra: 'ball--extra', targelle: 'is-match', doubleTargelle: 'ball--extra', red: 'ball--red' };

/** The runs as rows of balls, or that the results aren't in. */
export function drawnRunsMarkup(draw: DrawInfoModel | undefined, context?: string): string {
  const runs = draw ? getDrawnRuns(draw, context) : [];
  const game = GameConfigurationManager.getGameConfiguration(draw?.get('gameName') ?? '');
  const without = game?.isKeno ? texts.notapplicable : undefined;
  return runsMarkup(
    runs.map((run) => ({ ...run, times: run.multiplier ? `X${run.multiplier}` : without })),
    game,
  );
}

/** `times` stands behind the balls of its run. */
export function runsMarkup(runs: (DrawnRun & { times?: string })[], game: GameConfig | undefined): string {
  if (!runs.length) return `<p class="note">${texts.resultsPending}</p>`;
  const extraName = game?.i18n?.secondaryBallName;
  return DrawnRunsTmpl({
    runs: runs.map((run) => ({ ...run, named: namedNumbersOf(run, extraName) })),
    looks: LOOKS,
    classname: game?.classname,
    extraName,
  });
}

/** "Targelle 15, Double Targelle 27": what the colours of the balls say, in words. An extra ball may have a name already. */
const namedNumbersOf = ({ numbers }: DrawnRun, extraName: string | undefined) =>
  (['targelle', 'doubleTargelle', 'extra'] as const)
    .filter((kind) => kind !== 'extra' || !extraName)
    .flatMap((kind) =>
      numbers.filter((number) => number.kind === kind).map(({ text }) => `${texts.drawnBalls[kind]} ${text}`),
    )
    .join(', ');

/** Some draw types are written with a blank or without. */
export const plainDrawType = (drawType: string) => drawType.toLowerCase().replace(/\s/g, '');

/** Some of a run's numbers would pass for all of them, so one ball that is no number costs the run. */
function isNumeric({ primary }: DrawResult, { primarySelections }: GameConfig) {
  const marked = primary.slice(primarySelections).flatMap((entry) => entry.split('-')[1] ?? []);
  return [...primary.slice(0, primarySelections), ...marked].every((entry) => /^\d+$/.test(entry.trim()));
}

function numbersOf(result: DrawResult, results: DrawResult[], game: GameConfig): DrawnNumber[] {
  if (game.isPickGame) return digitsOf(result, results);
  if (game.isHandfort) return result.primary.map((number) => toCard(Number(number)));
  if (game.isKeno) return kenoNumbersOf(result);
  return ballsOf(result, game);
}

/** The digits are one text. The Emberix digit has a result of its own, which repeats them: "407-3". */
function digitsOf({ drawType, primary: [digits = ''] }: DrawResult, results: DrawResult[]): DrawnNumber[] {
  const emberixType = plainDrawType(drawType) === 'regular' ? 'emberix' : `${plainDrawType(drawType)}/emberix`;
  const emberix = results.find((each) => plainDrawType(each.drawType) === emberixType)?.primary?.[0]?.split('-')[1];
  return [...[...digits].map((text) => ({ text })), ...(emberix ? [{ text: emberix, kind: 'extra' as const }] : [])];
}

function kenoNumbersOf({ primary, secondary = [], tertiary = [] }: DrawResult): DrawnNumber[] {
  const has = (list: string[], number: number) => list.some((each) => Number(each) === number);
  return primary
    .map(Number)
    .sort((a, b) => a - b)
    .map((number) => ({
      text: String(number),
      kind: has(secondary, number) ? 'targelle' : has(tertiary, number) ? 'doubleTargelle' : undefined,
    }));
}

/**
 * The main numbers, perhaps the multiplier, and the extra ball behind its mark: "PB-07". In Cash 5 the mark "B-" tells
 * which of the main numbers is the Targelle.
 */
function ballsOf({ primary }: DrawResult, { primarySelections, isCash5 }: GameConfig): DrawnNumber[] {
  const isTargelle = (entry: string) => !!isCash5 && entry.startsWith('B-');
  const numbersIn = (entries: string[]) => entries.flatMap((entry) => entry.split('-')[1] ?? []).map(Number);
  const marked = primary.slice(primarySelections);
  const targelles = numbersIn(marked.filter(isTargelle));
  const extra = numbersIn(marked.filter((entry) => !isTargelle(entry))).slice(0, 1);
  return [
    ...primary
      .slice(0, primarySelections)
      .map(Number)
      .map((number) => ({
        text: String(number),
        kind: targelles.includes(number) ? ('targelle' as const) : undefined,
      })),
    ...extra.map((number) => ({ text: String(number), kind: 'extra' as const })),
  ];
}

const multiplierOf = ({ multiplier }: DrawResult, { hasMultiplier, isPickGame }: GameConfig) =>
  (hasMultiplier && !isPickGame && Number(multiplier)) || undefined;

function titleOf(kind: DrawnRun['kind'], game: GameConfig, context?: string) {
  if (kind === 'regular') return undefined;
  const ownTitle = game.getValue?.(`i18n.${kind}`, { context });
  if (ownTitle || kind === 'doublePlay' || game.isPickGame) return ownTitle ?? game.i18n?.[kind];
  return context ? texts.jadeorbWinningNumbers : game.i18n?.jadeorbDoubleDraw;
}

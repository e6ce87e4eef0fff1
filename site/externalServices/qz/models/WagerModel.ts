/*
 * Keeps a draw-game wager in two shapes and converts between them: rows, which the app edits, and
 * boards, which the platform stores. The row methods change only rows, and toJSON builds new
 * boards and a digest from them whenever the wager is serialised. A wager read from the platform
 * goes the other way, through parse and then populateRowsFromBoards; that step must come before
 * editing or sending, because sending ignores the stored boards. Bet types, spots and combinations
 * come from the game configuration found by gameName.
 */
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';
import { formatDate } from 'site/core/utils/common/dates';
import { deepCopy } from 'site/core/utils/common/deepCopy';
import {
  type AddonWager,
  areQuickPicked,
  type Board,
  countQuickPicks,
  numbersOf,
  type Row,
  UNSENT_FIELDS,
  type Wager,
  type WagerRecord,
} from 'site/externalServices/qz/models/Wager';
import { type GameRecord, gameRules } from 'site/externalServices/qz/utils/gameRules';
import { texts } from 'site/nls/firstTexts';

/** The numbers of one board part, as the platform draws them. */
export interface QuickPick {
  boards: number[][];
}

/** A draw-game wager: built as rows, sent as boards, known to the platform by its digest. */
export class WagerModel extends BaseModel<Wager> {
  override get urlRoot() {
    return `${MobileConfig.drawGamesServiceHost}/draw-games/wagers`;
  }

  override defaults(): Partial<Wager> {
    return {
      type: 'NORMAL',
      duration: 1,
      gameName: null,
      price: null,
      boards: [],
      rows: [],
      delay: 0,
      status: null,
      error: null,
    };
  }

  /** A placed wager comes back alone or in a list of one. */
  override parse(reply: Wager | Wager[]): Partial<Wager> {
    // An empty list gives undefined here, which the optional chaining below tolerates, so parse
    // then returns undefined.
    const wager = [reply].flat()[0] as Wager;
    const systemBetType = this.systemBetTypeId(wager?.boards, wager?.gameName);
    // The key is added only when an id was found; otherwise the spread would overwrite a value in
    // the reply with undefined.
    return systemBetType === undefined ? wager : { ...wager, systemBetType };
  }

  /** What the platform gets. */
  override toJSON(): WagerRecord {
    const record: Partial<Wager> = {
      ...this.attributes,
      boards: this._createBoardDTO(),
      digest: this._calculateChecksum(),
    };
    // Deleting is harmless to the model, since the record is a new object. Multiplier and bet
    // types are already inside the boards by now.
    for (const field of UNSENT_FIELDS) delete record[field];
    return record as WagerRecord;
  }

  /** A deep copy that goes for the same wager on the screen. */
  override clone(): this {
    const copy = new WagerModel(deepCopy(this.attributes)) as this;
    copy.cid = this.cid;
    return copy;
  }

  addRow(primary: number[], secondary: number[] = [], quickPick = false): Row {
    const row = toRow(primary, secondary, quickPick);
    // The list is replaced, not pushed to, so an array read earlier from the model stays as it
    // was.
    this.set('rows', [...this.get('rows'), row]);
    return row;
  }

  /**
   * An index that no row has changes nothing. The one flag marks all numbers of the new row alike.
   */
  updateRow(index: number, primary: number[], secondary: number[] = [], quickPick = false) {
    const updated = toRow(primary, secondary, quickPick);
    this.set(
      'rows',
      this.get('rows').map((row, place) => (place === index ? updated : row)),
    );
  }

  removeRow(index: number) {
    this.set(
      'rows',
      this.get('rows').filter((_row, place) => place !== index),
    );
  }

  /** Games with a second number get it from every other quick pick. */
  addRowsFromQuickPicks(quickPicks: QuickPick[], withSecondary?: boolean, reset?: boolean): this {
    const step = withSecondary ? 2 : 1;
    const numbers = quickPicks.map(({ boards }) => boards[0] ?? []);
    // With a second number, the lists [5, 9], [3], [7, 8], [2] become two rows: 5 9 with 3, and 7
    // 8 with 2. After the filter, index counts rows, so row 1 finds its second number at 1 * 2 + 1
    // = 3.
    const rows = numbers
      .filter((_numbers, index) => index % step === 0)
      .map((primary, index) => toRow(primary, withSecondary ? numbers[index * step + 1] : [], true));
    return this.set('rows', [...(reset ? [] : this.get('rows')), ...rows]);
  }

  /** Makes a wager that was read from the platform one that can be changed and sent. */
  populateRowsFromBoards(): this {
    const boards = this.get('boards') ?? [];
    const [first] = boards;
    // The wager holds one multiplier and one bet type, so the first board speaks for all of them.
    if (first) this.set({ multiplier: first.multiplier, betType: first.betType });
    const systemBetType = this.systemBetTypeId(boards, this.get('gameName'));
    if (systemBetType !== undefined) this.set({ systemBetType });
    // A board's single quickpick flag marks each of its numbers; the quick pick counts aren't
    // consulted.
    return this.set(
      'rows',
      boards.map(({ primarySelections, secondarySelections, quickpick }) =>
        toRow(toIntegers(primarySelections), toIntegers(secondarySelections), !!quickpick),
      ),
    );
  }

  hasHandpickedNumber() {
    return this.get('rows').some(({ primary, secondary }) =>
      [...primary, ...secondary].some(({ quickPick }) => !quickPick),
    );
  }

  getDrawDate() {
    return formatDay(this.get('drawStartDate'));
  }

  getDrawEndDate() {
    return formatDay(this.get('drawEndDate'));
  }

  getBetType() {
    return this.game?.betTypes?.find(({ id }) => id === this.get('betType'));
  }

  getSystemBetType() {
    return this.game?.systemBetTypes?.find(({ id }) => id === this.get('systemBetType'));
  }

  /** For how many plays a board counts. */
  getCombinations(): number {
    return (this.getSystemBetType() ?? this.getBetType())?.combinations ?? 1;
  }

  /** How many numbers a board holds. */
  getSpots(): number | undefined {
    const { game } = this;
    const rows = this.get('rows');
    // Rows already built decide before any rule does. Without rows, the system bet type goes
    // first, then the bet type, then the game's minimum.
    if (rows.length) return game?.isBubblix ? rows.length : rows[0]?.primary.length;
    const ofBetType = this.getBetType()?.primarySelectionsRules.numberOfSelections;
    return this.getSystemBetType()?.picks ?? ofBetType ?? game?.minPrimarySelections;
  }

  isPowerplay() {
    return this.get('multiplier') ?? false;
  }

  setFendrelAddOnWager(addon: AddonWager) {
    this.set({ addonWagers: [...(this.get('addonWagers') ?? []), addon], addonPlayed: true });
  }

  setSimpleFendrelAddOnWager({ grids }: GameRecord) {
    const [grid] = grids ?? [];
    // Only the first grid is played, at its own stake; a game without grids leaves the wager
    // unchanged.
    if (grid) this.setFendrelAddOnWager({ boards: [{ selections: [grid.id], stake: grid.stake }] });
  }

  getFendrelStake(): number | null {
    return this.get('addonWagers')?.[0]?.boards[0]?.stake ?? null;
  }

  unsetFendrelAddOnWager() {
    this.unset('addonPlayed').set('addonWagers', []);
  }

  _createBoardDTO(): Board[] {
    // False when no system bet type is set, so each row's own bet type is used below. An id that
    // the game doesn't know still sends null as the name and keeps the bet type out.
    const systemBetType = this.has('systemBetType') && { systemBetType: this.getSystemBetType()?.name ?? null };
    return this.get('rows').map((row) => {
      const { primary, secondary = [] } = row;
      return {
        multiplier: this.get('multiplier'),
        ...(systemBetType || this.betTypeOf(row)),
        ...(primary && {
          primarySelectionsQuickpicked: areQuickPicked(primary),
          primarySelections: numbersOf(primary),
          quickPickCount: countQuickPicks(primary),
        }),
        ...(secondary.length && {
          secondarySelectionsQuickpicked: areQuickPicked(secondary),
          secondarySelections: numbersOf(secondary),
          secondaryQuickPickCount: countQuickPicks(secondary),
        }),
        quickpick: areQuickPicked(primary) && (!secondary.length || areQuickPicked(secondary)),
      };
    });
  }

  /** The platform works the same digest out and refuses a wager whose digest differs. */
  _calculateChecksum(): string {
    const { gameName, duration, drawNames = [], rows, multiplier, stake } = this.attributes;
    const { game } = this;
    // The add-on's stake counts too: a stake of 100 with an add-on of 200 gives 300. A missing
    // stake counts as 0.
    const amount = Math.trunc(Number(stake) || 0) + (this.getFendrelStake() ?? 0);
    // Order and the lack of separators are part of the digest. For a game "X" that isn't a pick
    // game, with one draw, one row of 1 2 3 and 4, stake 100 and the multiplier, the text is
    // "X11100TRUE1234". Pick games put the bet type and amount before each row's numbers instead.
    const text = [
      gameName,
      duration || 1,
      ...(drawNames ?? []),
      rows.length,
      game && !game.isPickGame ? amount : '',
      multiplier ? 'TRUE' : '',
      ...rows.flatMap((row) => [
        ...(game?.isPickGame ? [this.betTypeOf(row).betType ?? '', amount] : []),
        ...numbersOf([...row.primary, ...row.secondary]),
      ]),
    ].join('');
    return bytesToHex(sha256(utf8ToBytes(text)));
  }

  private get game() {
    return gameRules.getGameConfiguration(this.get('gameName') ?? '');
  }

  /** Within the chosen group of bet types, a board's numbers say which one it is. */
  private betTypeOf({ primary }: Row): Pick<Board, 'betType'> {
    const { game } = this;
    const betType = this.get('betType');
    if (!game || !betType) return {};
    return { betType: gameRules.determineBetType(numbersOf(primary), gameRules.betTypesAvailable(game, betType)) };
  }

  /**
   * The game's name is an argument because parse asks about a reply that isn't in the attributes
   * yet.
   */
  private systemBetTypeId(boards: Board[] | undefined, gameName: string | null) {
    const name = boards?.[0]?.systemBetType;
    const systemBetTypes = name ? gameRules.getGameConfiguration(gameName ?? '')?.systemBetTypes : undefined;
    return systemBetTypes?.find((type) => type.name === name)?.id;
  }
}

const toRow = (primary: number[], secondary: number[] = [], quickPick: boolean): Row => ({
  primary: primary.map((number) => ({ number, quickPick })),
  secondary: secondary.map((number) => ({ number, quickPick })),
});

/**
 * The default covers only undefined, so null is caught separately. "07" becomes 7.
 */
const toIntegers = (numbers: (number | string)[] = []) =>
  (numbers ?? []).map((number) => Number.parseInt(`${number}`, 10));

/** The platform tells some times in seconds. */
export const inMilliseconds = (time: number | undefined) => (time && time < 10_000_000_000 ? time * 1000 : time);
/**
 * Times below ten billion are taken as seconds: 1700000000 becomes 1700000000000, which itself
 * would pass unchanged.
 */
const formatDay = (time: number | undefined) => formatDate(inMilliseconds(time), texts.dateFormats.wagerGetDrawDate);

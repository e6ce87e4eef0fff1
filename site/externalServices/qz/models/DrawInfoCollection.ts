/*
 * Keeps the draws of all games together and answers questions about one game or one group of
 * players. Reading a reply stores the paging details on the collection and lets through only draws
 * whose texts can be relied on. The lookups then filter by game, split draws by whether they are
 * open, and sort copies by closing time, so the collection's own order stays as it was.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { isRecord } from 'site/core/utils/http/expectations';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import { DrawInfoModel, withReadableResults } from 'site/externalServices/qz/models/DrawInfoModel';
import { isSameGame } from 'site/externalServices/qz/utils/gameRules';

export interface DrawsReply {
  draws?: Draw[];
  nextPageUrl?: string;
  previousPageUrl?: string;
  nextItems?: number;
  previousItems?: number;
}

/** A group of players that buys a wager for each draw after its deadline. */
interface DrawingGroup {
  getGameName(): string | undefined;
  getDuration(): number | undefined;
  get(name: 'deadlineToJoin'): number;
}

export class DrawInfoCollection extends BaseCollection<DrawInfoModel> {
  declare nextPageUrl: string;
  declare previousPageUrl: string;
  /** How many draws the server has after these. */
  declare nextItems: number;
  declare previousItems: number;

  override get model() {
    return DrawInfoModel;
  }

  override url() {
    return `${MobileConfig.drawGamesServiceHost}/draw-games/draws`;
  }

  override parse(reply: DrawsReply | undefined): Draw[] {
    this.nextPageUrl = withoutSlash(reply?.nextPageUrl);
    this.previousPageUrl = withoutSlash(reply?.previousPageUrl);
    this.nextItems = reply?.nextItems ?? 0;
    this.previousItems = reply?.previousItems ?? 0;
    // Filtering comes first, because the next step and the lookups expect real records with texts
    // in them.
    return (reply?.draws ?? []).filter(isReadable).map(withReadableResults);
  }

  findByGameName(gameName: string): DrawInfoModel[] {
    return this.filter((draw) => isSameGame(draw.get('gameName'), gameName));
  }

  /** The draw that closes next. */
  getOpenDrawByGameName(gameName: string): DrawInfoModel | undefined {
    return this.getOpenDraws(gameName).at(0);
  }

  /** In the order in which they close. */
  getOpenDraws(gameName: string): DrawInfoModel[] {
    return byCloseTime(this.findByGameName(gameName).filter(isOpen));
  }

  /** Of all games without a name. */
  getLatestClosedDraw(gameName?: string): DrawInfoModel | undefined {
    // Whatever isn't open counts as closed here, while getClosedDrawByGameName wants "CLOSED" in
    // the status.
    const draws = (gameName ? this.findByGameName(gameName) : this.models).filter((draw) => !isOpen(draw));
    return byCloseTime(draws, -1).at(0);
  }

  getClosedDrawByGameName(gameName: string): DrawInfoModel[] | undefined {
    const draws = this.findByGameName(gameName).filter((draw) => draw.get('status')?.includes('CLOSED'));
    return draws.length ? draws : undefined;
  }

  getNextDrawForGroup(group: DrawingGroup): DrawInfoModel | undefined {
    return this.drawsOfGroup(group).find(isToCome);
  }

  getRemainingDrawsForGroup(group: DrawingGroup): number {
    // Subtracts the draws that are over instead of counting those ahead, so draws that aren't
    // loaded yet still count: a duration of 5 with 2 draws over leaves 3.
    return (group.getDuration() ?? 0) - this.drawsOfGroup(group).filter((draw) => !isToCome(draw)).length;
  }

  private drawsOfGroup(group: DrawingGroup) {
    const deadline = group.get('deadlineToJoin');
    // A draw without a time counts as 0 and so falls before the deadline.
    const later = this.findByGameName(group.getGameName() ?? '').filter(
      (draw) => Number(draw.getDrawTime()) > deadline,
    );
    // Sorting must come before the cut, so that the group gets the earliest draws after its
    // deadline. Without a duration it gets none.
    return byCloseTime(later).slice(0, group.getDuration() ?? 0);
  }
}

/**
 * A missing or null text passes; a number or an object in its place drops the draw.
 */
const isReadable = (draw: Draw) =>
  isRecord(draw) &&
  [draw.gameName, draw.name, draw.status, draw.promotion].every((text) => typeof (text ?? '') === 'string');

const isOpen = (draw: DrawInfoModel) => draw.get('status') === 'OPEN';

const isToCome = (draw: DrawInfoModel) => isOpen(draw) || Number(draw.getDrawTime()) > Date.now();

const byCloseTime = (draws: DrawInfoModel[], direction = 1) =>
  [...draws].sort((a, b) => direction * (Number(a.getCloseTime()) - Number(b.getCloseTime())));

/**
 * The default covers undefined only, so null is caught separately. "/draws?page=2" becomes
 * "draws?page=2".
 */
const withoutSlash = (path = '') => (path ?? '').replace(/^\//, '');

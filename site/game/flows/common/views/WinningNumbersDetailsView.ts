/*
 * Shows one draw out of a list that was chosen beforehand, and lets the player walk through that
 * list in place. handlePageChange takes the list and the selected index into listed, from which
 * title, markup, captions and the shared message are all derived. A step moves the index, renders
 * again and sets up sharing anew, without a change of page.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { formatDate } from 'site/core/utils/common/dates';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import { SocialSharingWidget } from 'site/core/widgets/SocialSharingWidget';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import ScanTicketButtonTmpl from 'site/game/common/templates/ScanTicketButtonTmpl.html';
import { drawEntryMarkup } from 'site/game/common/utils/draws/drawEntry';
import { getChosenDraws, type ListedDraws } from 'site/game/common/views/DrawListView';
import { texts } from 'site/nls/i18n';
import WinningNumbersDetailsTmpl from '../templates/WinningNumbersDetailsTmpl.html';
import { entryStyleOf } from '../utils/entryStyle';
import { winnersAndPayoutsMarkup } from '../utils/winnersAndPayouts';

/**
 * The name can come straight from the address, so it is encoded: a slash in it becomes %2F and
 * can't split the route.
 */
const listOf = (gameName: string) => `#game/${encodeURIComponent(gameName)}/winningNumbers`;

/** One draw of a game's list with what it paid, and the way to its neighbours in that list. */
export class WinningNumbersDetailsView extends BaseView {
  declare private listed: Required<ListedDraws>;

  override get className() {
    return 'stack';
  }

  override get viewName() {
    return `${this.listed.game.classname}-winning-numbers`;
  }

  override get bodyClass() {
    return 'page-winningNumbers-details';
  }

  private get draw() {
    // The cast holds while selected stays within the list.
    return this.listed.draws[this.listed.selected] as DrawInfoModel;
  }

  override events() {
    return {
      'click [data-qz-selector=prev]': () => this.step(-1),
      'click [data-qz-selector=next]': () => this.step(1),
      'click [data-qz-selector=scanMyTicket]': () => MessageBus.publish(MessageBus.EVENTS.OPEN_BARCODE_POPUP),
    };
  }

  /** Whoever comes without having chosen a draw gets the list. */
  override async handlePageChange(gameName: string) {
    // The list must be in place before changePage, since the view's name, title and markup read
    // from it.
    const listed = getChosenDraws(gameName);
    if (!listed) return NavigationUtils.replace(listOf(gameName));
    this.listed = listed;
    await this.changePage();
    this.initSocialSharingWidget();
  }

  override updateTitle() {
    document.title = `${this.listed.game.displayName} ${texts.winningNumbersTitle}`;
  }

  override render() {
    // At either end of the list the neighbour's index has no draw, so its caption is undefined.
    const { game, draws, selected } = this.listed;
    this.renderPanels({ title: texts.winningNumbers, backUrl: listOf(game.classname) });
    return this.renderTemplate(WinningNumbersDetailsTmpl, {
      game,
      scanButton: this.compileTemplate(ScanTicketButtonTmpl, { mark: 'scanMyTicket' }),
      entry: drawEntryMarkup(this.draw, game, entryStyleOf(game)),
      payouts: winnersAndPayoutsMarkup(this.draw, game).trim(),
      previous: captionOf(draws[selected - 1], game),
      next: captionOf(draws[selected + 1], game),
    });
  }

  /**
   * Sharing has to follow each render, because its message names the draw that is shown.
   */
  private step(by: number) {
    this.listed.selected += by;
    this.render();
    this.initSocialSharingWidget();
  }

  private initSocialSharingWidget() {
    // The draw is taken now, not inside the callback, so a message that is built later still
    // belongs to the draw for which it was set up.
    const { draw } = this;
    const { game } = this.listed;
    const { portalPageName: page, portalImageName } = game;
    // A game without a page name gets no sharing, as both message and subject start with that
    // name.
    if (!page) return;
    const host = MobileConfig.serviceHostExact;
    const date = formatDate(draw.getDrawTime(), 'DD/MM/YYYY');
    // The last part of the message is the page name in lower case without spaces: "Some Game"
    // becomes "somegame".
    void SocialSharingWidget.addTo(this, 'WinningNumberPage', () => ({
      message: [page, date, numbersText(draw, game), host, page.toLowerCase().replaceAll(' ', '')],
      subject: [page, date],
      image: [host, portalImageName],
    }));
  }
}

/** The list's previous draw is the later one in time, so the way to a neighbour says which draw it leads to. */
function captionOf(draw: DrawInfoModel | undefined, { isKeno, isBubblix, isPickGame }: GameConfig) {
  if (!draw) return undefined;
  // These games are told apart by the draw's number, as "# 1234", the others by the day of
  // closing. A pick game adds the draw's name to the day.
  if (isKeno || isBubblix) return `# ${draw.get('id')}`;
  const day = formatDate(draw.getCloseTime(), texts.dateFormats.historyDateFormat);
  return isPickGame ? `${day} ${draw.get('name') ?? ''}` : day;
}

/** Powerball's list ends with its multiplier and the marked ball, as "PB-07". */
function numbersText(draw: DrawInfoModel, { isPowerball }: GameConfig) {
  const numbers = draw.get('results')[0]?.primary ?? [];
  const inLine = (entries: string[]) => entries.map((entry) => `${entry} `).join('');
  // The last two entries are cut off and the ball returns without its mark: 01, 12, 23, 34, 45, 2,
  // PB-07 becomes "01 12 23 34 45 07". For other games each entry is followed by a space, and a
  // draw without results gives an empty text.
  return isPowerball ? inLine(numbers.slice(0, -2)) + (numbers.at(-1)?.split('-')[1] ?? '') : inLine(numbers);
}

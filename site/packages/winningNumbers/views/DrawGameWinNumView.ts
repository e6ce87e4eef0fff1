/*
 * Gives `DrawListView` what is particular to this list: the addresses, the header and the markup
 * of an entry. The entries and the details page both take their multiplier from
 * `multiplierLineOf`, so a change there shows on both.
 */
import { formatDate } from 'site/core/utils/common/dates';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { drawEntryMarkup } from 'site/game/common/utils/draws/drawEntry';
import { DrawListView } from 'site/game/common/views/DrawListView';
import { texts } from 'site/nls/i18n';
import DrawGameWinNumTmpl from '../templates/DrawGameWinNumTmpl.html';
import { multiplierLineOf } from '../utils/multiplierLine';

/** The plain list of a game's draws, whose details are the whole tables of prizes. */
export class DrawGameWinNumView extends DrawListView {
  override get bodyClass() {
    return 'header-no-userbar';
  }

  override get detailsUrl() {
    return `#game/${this.game.classname}/winNumView/Details`;
  }

  override get backUrl() {
    return '#';
  }

  override render() {
    const { game, backUrl } = this;
    // The translated title comes first, and the display name serves games without one.
    this.renderPanels({ title: game.i18n?.title ?? game.displayName, backUrl });
    return this.renderTemplate(DrawGameWinNumTmpl, { game });
  }

  override entryOf(draw: DrawInfoModel) {
    const { isKeno, isPickGame, isZNT, isHandfort } = this.game;
    const { winningNumbersDateFormatKeno, winningNumbersDateFormat } = texts.dateFormats;
    const dateFormat = isKeno ? winningNumbersDateFormatKeno : winningNumbersDateFormat;
    // A draw without numbers keeps its place in the list with its date, and returns before the
    // markup that needs numbers.
    if (!draw.hasWinningNumbers()) return `${formatDate(draw.getCloseTime(), dateFormat)} ${texts.notAvailable}`;
    // Numbers are padded only if none of the four flags is set, so a pick game's 7 is left
    // unpadded.
    return drawEntryMarkup(draw, this.game, {
      dateFormat,
      drawLabel: `${texts.draw} `,
      padded: !(isKeno || isPickGame || isZNT || isHandfort),
      multiplierLine: multiplierLineOf(draw, this.game),
    });
  }
}

/*
 * Gives the details page of a draw its result facts and a button that opens a popup with the
 * winners. The popup works from the draw already at hand, so no further read is started here.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BasePopupView } from 'site/core/views/BasePopupView';
import type { SecondChanceDraw } from 'site/externalServices/qz/models/SecondChanceModels';
import { texts } from 'site/nls/i18n';
import SecondChanceAllWinnersPopupTmpl from '../templates/SecondChanceAllWinnersPopupTmpl.html';
import { type Fact, formatPrize } from '../utils/formats';
import { DrawDetailsView } from './DrawDetailsView';

export class SecondChanceResultsAndWinnersDetailsView extends DrawDetailsView {
  override get title() {
    return texts.resultsAndWinners;
  }

  /**
   * A count is grouped in the US manner, so 12345 reads 12,345. An absent count or type stays
   * undefined instead of throwing.
   */
  protected override facts({ totalWinners, numEntries, drawType }: SecondChanceDraw): Fact[] {
    return [
      [texts.numberOfWinners, totalWinners],
      [texts.totalSubmissions, numEntries?.toLocaleString('en-US')],
      [texts.drawType, drawType?.toUpperCase()],
    ];
  }

  protected override get actionLabel() {
    return texts.seeAllWinners;
  }

  protected override act(draw: SecondChanceDraw) {
    // The template works with what it is given, so the formatter goes along with the draw.
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: SecondChanceAllWinnersPopupView,
      createElPopupSelector: '#secondChancePopup',
      createElTemplateParams: { draw, formatPrize },
    });
  }
}

/**
 * Declared below its use, which works because act reads the name only when it is called, after the
 * module has been evaluated.
 */
class SecondChanceAllWinnersPopupView extends BasePopupView {
  override getTemplate() {
    return SecondChanceAllWinnersPopupTmpl;
  }
}

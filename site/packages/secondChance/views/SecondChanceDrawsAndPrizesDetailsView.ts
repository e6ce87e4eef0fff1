/*
 * Gives the details page of a draw its title, its facts and a button that opens the submit popup.
 */
import type { SecondChanceDraw } from 'site/externalServices/qz/models/SecondChanceModels';
import { texts } from 'site/nls/i18n';
import { type Fact, formatTime } from '../utils/formats';
import { openSubmitPopup } from '../utils/openSubmitPopup';
import { DrawDetailsView } from './DrawDetailsView';

export class SecondChanceDrawsAndPrizesDetailsView extends DrawDetailsView {
  override get title() {
    return texts.drawsAndPrizes;
  }

  protected override facts(draw: SecondChanceDraw): Fact[] {
    // A missing or zero time gives an empty array, which the spread drops, so that row is left out
    // rather than shown without a date. The type, number and submissions below keep their rows
    // even when the value is undefined.
    const when = (label: string, time: number | null): Fact[] => (time ? [[label, formatTime(time)]] : []);
    return [
      ...when(texts.openForSubmissions, draw.openDate),
      ...when(texts.entryDeadline, draw.entryDeadline),
      ...when(texts.winnersPostedBy, draw.winnersPostedBy),
      [texts.drawType, draw.drawType?.toUpperCase()],
      [texts.drawNumber, draw.drawNumber],
      [texts.mySubmissions, draw.playerNumEntries],
    ];
  }

  protected override get actionLabel() {
    return texts.submitTicket;
  }

  protected override act() {
    openSubmitPopup();
  }
}

/*
 * Asks in a popup how many numbers to play and gives the answer as a promise.
 */
import { BasePopupView } from 'site/core/views/BasePopupView';
import { openPopup } from '../launch/tellPlayer';
import EinstantGameAdditionalInfoPopupTmpl from '../templates/EinstantGameAdditionalInfoPopupTmpl.html';

const MOST_SPOTS = 10;

/** How many numbers the player wants to play; nothing when the question is closed. */
export const askForSpots = () =>
  new Promise<number | undefined>((resolve) =>
    openPopup({
      popupClass: EinstantSpotsPopupView,
      createElTemplateParams: { mostSpots: MOST_SPOTS },
      playCallback: resolve,
      cancelCallback: () => resolve(undefined),
    }),
  );

class EinstantSpotsPopupView extends BasePopupView {
  override events() {
    return { 'click [data-qz-selector=play]': this.play };
  }

  override getTemplate() {
    return EinstantGameAdditionalInfoPopupTmpl;
  }

  play() {
    // With nothing checked the value is no number, and 10 is taken; a checked 4 gives 4. The
    // answer comes before `close`, since a promise keeps its first result and a cancellation after
    // it changes nothing.
    this.options.playCallback(Number(this.$(':checked').val()) || MOST_SPOTS);
    this.close();
  }
}

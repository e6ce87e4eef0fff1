/*
 * Puts one fixed template on the home page, and neither reads data nor reacts to clicks or
 * messages.
 */
import { BaseWidget } from '../BaseWidget';
import PlayResponsiblyTmpl from './PlayResponsiblyTmpl.html';

class PlayResponsiblyWidget extends BaseWidget {
  override getWrapperClass() {
    return 'play-responsibly-widget';
  }

  override render() {
    return this.renderTemplate(PlayResponsiblyTmpl);
  }
}

export const PlayResponsiblyView = new PlayResponsiblyWidget();

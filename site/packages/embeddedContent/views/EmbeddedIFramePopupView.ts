/*
 * Nests the frame's markup in that of the popup, and waits for the page inside once the popup is
 * open.
 */
import { BasePopupView } from 'site/core/views/BasePopupView';
import FramePopupTmpl from '../templates/FramePopupTmpl.html';
import FrameTmpl from '../templates/FrameTmpl.html';
import { awaitFrame } from './awaitFrame';
import './embedded.css';

/** Shows the web page at `url` in a popup. */
export class EmbeddedIFramePopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return { 'click #confirm': this.closePopup };
  }

  override afterOpen() {
    awaitFrame(this.$el);
  }

  override getTemplate() {
    // Here overflow comes after the spread, so auto wins over a value in data.
    return (data?: object) => FramePopupTmpl({ ...data, frame: FrameTmpl({ ...data, overflow: 'auto' }) });
  }
}

import type { Fields } from 'site/core/framework';
import type { BasePopupView } from 'site/core/views/BasePopupView';

export type PopupClass = new (request?: Fields) => BasePopupView;

/** Popups that must open without network, so they are there from the start. */
export type StandardPopup = 'AlertPopupView' | 'InfoPopupView' | 'ConfirmPopupView' | 'InfoTooltipPopupView';

/** What is published to open a popup. The popup gets the whole record as its `options`. */
export interface PopupRequest extends Fields {
  /** The popup's class, a function that imports its module, or the name of a standard popup. */
  popupClass?: PopupClass | (() => Promise<object>) | StandardPopup;
  /** The root of the popup inside its markup; a popup whose root is in the page already isn't opened twice. */
  createElPopupSelector?: string;
  /** Data for the popup's template. */
  createElTemplateParams?: Fields;
  popupID?: string;
  /** False: wait until the open popup is closed, instead of closing it. */
  forceClose?: boolean;
  /** Nobody can close or replace the popup; its own code ends it. */
  required?: boolean;
  /** Replaces a popup that is opening as soon as it is open, where other requests are dropped. */
  urgent?: boolean;
}

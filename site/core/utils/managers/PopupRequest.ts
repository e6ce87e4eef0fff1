import type { Fields } from 'site/core/framework';
import type { BasePopupView } from 'site/core/views/BasePopupView';

export type PopupClass = new (request?: Fields) => BasePopupView;

/** Popups that must open without network, and so are there from the start. */
type StandardPopup = 'AlertPopupView' | 'InfoPopupView' | 'ConfirmPopupView' | 'InfoTooltipPopupView';

/** What is published to open a popup; the popup has the whole record as its `options`. */
export interface PopupRequest extends Fields {
  /** A class, `() => import('./views/MyPopupView')`, or the name of a standard popup. */
  popupClass?: PopupClass | (() => Promise<object>) | StandardPopup;
  /** The popup's root inside its markup. */
  createElPopupSelector?: string;
  /** Data for the popup's template. */
  createElTemplateParams?: Fields;
  /** Tells two requests for the same popup apart from two for like ones. */
  popupID?: string;
  /** False: wait until the open popup is closed, instead of closing it, and until a payment has ended. */
  forceClose?: boolean;
  /** Whether it has lost its reason while it waited: it then never opens. */
  isOver?: () => boolean;
  /** Nothing but the popup's own code closes it. */
  required?: boolean;
  /** Messages wait until it is closed: what runs in it is worth more than they are. */
  outlastsMessages?: boolean;
  /** The open popup stays beneath it. */
  liesOver?: boolean;
  /** Comes even when another popup is just opening, and replaces that one. */
  urgent?: boolean;
  /** Says why things fail just now, so that no message has to say it again. */
  explainsFailures?: boolean;
}

import { BasePopupView } from 'site/core/views/BasePopupView';
import KenoPayTableOddsTmpl from 'site/game/keno/templates/KenoPayTableOddsTmpl.html';

/** What each play of keno can win, and how likely it is. */
export class KenoPayTableOddPopupView extends BasePopupView {
  override get popupType() {
    return 'plain-white has-nested-scroll';
  }

  override getTemplate() {
    return KenoPayTableOddsTmpl;
  }
}

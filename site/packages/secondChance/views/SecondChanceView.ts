import { BaseView } from 'site/core/views/BaseView';
import '../secondChance.css';

/** Under the pages of the second chance. */
export class SecondChanceView extends BaseView {
  override get className() {
    return 'second-chance stack';
  }

  override get viewName() {
    return 'secondChanceSub';
  }
}

import { sendWhenValid, valuesIn } from 'site/core/utils/forms/sendWhenValid';
import { BaseView } from 'site/core/views/BaseView';
import { tellIfExcluded } from 'site/game/common/utils/purchase/buyer';
import EnterGiftCodeTmpl from '../templates/EnterGiftCodeTmpl.html';
import { receiveGift } from '../utils/receiveGift';

export class EnterGiftCodeView extends BaseView {
  override get viewName() {
    return 'yondlesSub';
  }

  override async handlePageChange() {
    if (!tellIfExcluded()) await this.changePage();
  }

  override render() {
    this.renderPanels({ backUrl: '#yondles' }).renderTemplate(EnterGiftCodeTmpl);
    sendWhenValid(this.$('form'), { rules: { yondleCode: { rangelength: [4, 20] } } }, () =>
      this.carryOut(() => receiveGift(valuesIn<'yondleCode'>(this.$('form')).yondleCode)),
    );
    return this;
  }
}

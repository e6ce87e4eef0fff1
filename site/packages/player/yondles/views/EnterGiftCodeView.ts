/*
 * Takes a gift code from a form and passes it to receiveGift, which gives back a function that
 * shows the gift. A player for whom tellIfExcluded answers yes does not get the page.
 */
import { sendWhenValid, valuesIn } from 'site/core/utils/forms/sendWhenValid';
import { BaseView } from 'site/core/views/BaseView';
import { tellIfExcluded } from 'site/game/common/utils/purchase/buyer';
import EnterGiftCodeTmpl from '../templates/EnterGiftCodeTmpl.html';
import { receiveGift } from '../utils/receiveGift';

const CODE_LENGTH = 8;

export class EnterGiftCodeView extends BaseView {
  override get viewName() {
    return 'yondlesSub';
  }

  override async handlePageChange() {
    if (!tellIfExcluded()) await this.changePage();
  }

  override render() {
    this.renderPanels({ backUrl: '#yondles' }).renderTemplate(EnterGiftCodeTmpl);
    this.$('#yondleCode').on('input', ({ target }) => cutToCode(target as HTMLInputElement));
    sendWhenValid(this.$('form'), { rules: { yondleCode: { rangelength: [4, 20] } } }, () =>
      this.carryOut(async () => {
        // Fetching and showing are separate steps, so whileShown covers the request and the popup
        // opens only after that wait has ended well.
        const show = await this.whileShown(receiveGift(valuesIn<'yondleCode'>(this.$('form')).yondleCode));
        show();
      }),
    );
    return this;
  }
}

/** A "maxlength" would count a pasted blank, and cut the code's last sign off. */
function cutToCode(field: HTMLInputElement) {
  // Blanks go before the cut: ' AB12CD34' has nine signs and becomes 'AB12CD34', where cutting
  // first would lose the 4.
  const code = field.value.trim().slice(0, CODE_LENGTH);
  if (code !== field.value) field.value = code;
}

import type { Fields } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { AddPaymentSourcePopupView } from 'site/game/common/views/AddPaymentSourcePopupView';

/** The offer of a payment page in the opener's own words (`popupTitle`, `buttonLabel`); that page leads back here. */
export class AnonymousLowBalanceUpgradeUserPopupView extends AddPaymentSourcePopupView {
  override beforeOpen(params: Fields) {
    params.backUrl = NavigationUtils.getCurrentRoute();
  }
}

import { MobileConfig } from 'site/config/MobileConfig';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { UserBalanceManager } from 'site/game/common/managers/UserBalanceManager';

const CARDS = '#player/managePayments';

/** What a player must do first whose balance doesn't cover the cart. A checkout takes no card: a card funds a deposit. */
export const PaymentManager = {
  async offerWayToPay(shortfall: number) {
    // The embedded cashier asks for a card itself.
    const cardsPage = MobileConfig.enableTillvane ? undefined : await pageForCard();
    if (cardsPage) UserBalanceManager.openAddCardPopup(cardsPage);
    else UserBalanceManager.navigateToDepositAmountPage(shortfall);
  },
};

/** Nothing for a player who has a preferred card. */
async function pageForCard() {
  const cards = await services.getPSPlayerCards().then(
    ({ model }) => model.models,
    () => [],
  );
  if (!cards.length) return `${CARDS}/addCard`;
  return cards.some((card) => card.get('preferred')) ? undefined : CARDS;
}

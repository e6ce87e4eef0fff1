import { startCountdown } from 'site/core/utils/common/countdown';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { SocialSharingWidget } from 'site/core/widgets/SocialSharingWidget';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { type Receipt, takeReceipt } from 'site/game/common/utils/purchase/receipt';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { sharedValuesOf, wagerCard } from 'site/game/common/utils/wager/wagerCard';
import type { WagerDetail } from 'site/game/common/utils/wager/wagerDetails';
import { KenoDrawCache } from 'site/game/keno/utils/KenoDrawCache';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import DrawGameReceiptTmpl from '../templates/DrawGameReceiptTmpl.html';
import ThanksTmpl from '../templates/ThanksTmpl.html';
import { TicketsView } from './TicketsView';

/** A retailer asks for it, so it isn't among the details that are folded away. */
const VOUCHER_CODE = '<p>{0}:<br><strong class="amount">{1}</strong></p>';

/** A voucher is in no draw until a retailer has played it, so it must not be called a ticket. */
const thanksFor = (isVoucher: boolean) =>
  isVoucher
    ? {
        title: texts.rewards.voucherCreated,
        lead: texts.rewards.playVoucherAtRetailer,
        route: '#player/rewards/viewVouchers',
        label: texts.rewards.viewVouchers,
      }
    : { route: '#player/mytransactions/games', label: texts.gameHistory };

/** Shows what `leaveForReceipt` has left, and asks the platform for nothing more. Without that it leads home. */
export class DrawGameReceiptView extends TicketsView {
  declare private receipt: Receipt;
  declare private stopCountdown: (() => void) | undefined;

  override get viewName() {
    return 'DrawGameReceiptView';
  }

  override async handlePageChange() {
    // The route runs again when the network comes back.
    const receipt = takeReceipt() ?? (this.el.isConnected ? this.receipt : undefined);
    if (!receipt) return NavigationUtils.replace('#');
    this.receipt = receipt;
    NavigationManager.reset();
    await this.changePage();
    const { displayName = '', isKeno } = gameOf(receipt.wager);
    const sharedName = displayName.toLowerCase().replace(/\s/g, '');
    void SocialSharingWidget.addTo(this, 'DrawReceiptPage', () => sharedValuesOf(receipt.wager, sharedName));
    if (isKeno) void this.initKenoCountdown();
  }

  override render() {
    const { wager, subscription, freeWager } = this.receipt;
    const voucherCode = wager.get('voucherCode');
    const isPromotion = wager.has('promotionId');
    const cards = [
      wagerCard({
        wager,
        subscription,
        details: identify(wager),
        actions: voucherCode ? format(VOUCHER_CODE, texts.rewards.voucherCode, voucherCode) : '',
        tools: isPromotion ? [] : subscription ? ['share'] : ['share', 'favorite'],
      }),
      freeWager ? wagerCard({ wager: freeWager, cost: texts.freeTicket }) : '',
    ];
    this.renderPanels({ title: texts.purchaseSuccess, showNav: true });
    return this.renderTemplate(DrawGameReceiptTmpl, {
      thanks: ThanksTmpl({ texts, ...thanksFor(!!voucherCode) }),
      cards: cards.join(''),
      isKeno: gameOf(wager).isKeno,
    });
  }

  override wagerOf() {
    return this.receipt.wager;
  }

  override onViewRemove() {
    super.onViewRemove();
    this.stopCountdown?.();
  }

  /** Without the draws the link has no time beside it. */
  private async initKenoCountdown() {
    await this.whileShown(KenoDrawCache.getPreviousAndOpenDraw().catch(() => {}));
    const time = this.$('[data-qz-selector=watchDraw]');
    this.stopCountdown?.();
    this.stopCountdown = startCountdown(Date.now() + KenoDrawCache.getTimeToNextDraw(), {
      tick: (text) => time.text(`(${text})`),
      end: () => time.empty(),
    });
  }
}

/** By what the ticket is known or, while it has no number, how it stands. */
function identify(wager: WagerModel): WagerDetail[] {
  const { id, drawId, status, promotionId } = wager.attributes;
  const known = (label: string, value?: string | number | null) => (value ? [{ label, value }] : []);
  if (gameOf(wager).isKeno) return [...known(texts.transactionId, id), ...known(texts.drawNumber, drawId)];
  if (id && /^(accepted|placed)$/i.test(status ?? '')) return known(texts.ticketNumber, id);
  const standing = promotionId && status !== 'PROCESSING' ? texts.freeTicket : status?.replace('_', ' ');
  return known(texts.buying.status, standing);
}

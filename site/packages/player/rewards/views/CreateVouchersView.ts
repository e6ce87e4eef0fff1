/*
 * Draws the page for creating vouchers with the voucher games that the configuration holds at the
 * time of rendering.
 */
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import CreateVouchersTmpl from '../templates/CreateVouchersTmpl.html';
import { RewardsPageView } from './RewardsPageView';

export class CreateVouchersView extends RewardsPageView {
  override render() {
    return this.drawPage(CreateVouchersTmpl, { games: GameConfigurationManager.getVoucherGames() });
  }
}

/*
 * The popup finds a wager by its `cid` and draws it as a playslip with a QR code, its details, its
 * price and its boards. The rules of the game are loaded before it opens, because price and code
 * are worked out while the template is drawn. Opening it raises the brightness of the screen, and
 * closing it gives the device's own back. On Android each of these steps is passed over and a
 * plain notice is shown instead. The buttons count the tap, close the popup and then lead
 * elsewhere.
 */
import type { Fields } from 'site/core/framework';
import { inDollars } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { isAndroidPlatform } from 'site/core/utils/common/platform';
import { qrCode } from 'site/core/utils/common/qrCode';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BrightnessPlugin } from 'site/core/utils/plugins/BrightnessPlugin';
import { BasePopupView, type Cause } from 'site/core/views/BasePopupView';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import WagerDetailsTmpl from 'site/game/common/templates/WagerDetailsTmpl.html';
import { countTap } from 'site/game/common/utils/countTap';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { generateBoards } from 'site/game/common/utils/wager/boardRows';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { getQRCodeDataString } from 'site/game/common/utils/wager/playslipCode';
import { calculateWagerPrice } from 'site/game/common/utils/wager/prices';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { describeWager } from 'site/game/common/utils/wager/wagerDetails';
import { texts } from 'site/nls/i18n';
import ShowQCodePopupDisabledTmpl from '../templates/ShowQCodePopupDisabledTmpl.html';
import ShowQCodePopupTmpl from '../templates/ShowQCodePopupTmpl.html';
import './playslip.css';

/**
 * A wager as a playslip: a retailer's terminal reads it from the screen. `cids` names the wager among the playslips of
 * `WagerManager`. The store for Android phones allows no such thing.
 */
export class ShowQCodePopupView extends BasePopupView {
  override get popupType() {
    return isAndroidPlatform() ? 'centered' : 'playslip';
  }

  override events() {
    return {
      'click [data-qz-selector=createNew]': this.createNewWager,
      'click [data-qz-selector=watchDrawings]': this.watchDrawings,
      'click #closeButton': this.closePopup,
    };
  }

  /**
   * The playslip is drawn only when the returned function is called, so the rules must have been
   * loaded by then.
   */
  override getTemplate() {
    return isAndroidPlatform() ? ShowQCodePopupDisabledTmpl : (data?: Fields) => this.drawPlayslip(data);
  }

  /** Without the rules of its game a playslip can't tell its price, and a terminal wouldn't take it. */
  override async beforeOpen({ cids: [cid] }: Fields) {
    // The `cid` comes from the argument here, not from `templateParams`. Where no wager has it,
    // there are no rules to wait for.
    const wager = WagerManager.getPlayslipWagerByCID(cid);
    if (wager && !isAndroidPlatform()) await GameConfigurationLoader.requireRules([gameOf(wager)]);
  }

  override afterOpen() {
    // Opening doesn't wait for the brightness to change.
    if (!isAndroidPlatform()) void BrightnessPlugin.setMaxBrightness();
  }

  /**
   * The counterpart of `afterOpen`. Both buttons that lead elsewhere also come through here, so
   * the brightness is given back before the player leaves.
   */
  override close(event?: Cause, runCancel?: boolean) {
    if (!isAndroidPlatform()) void BrightnessPlugin.setDeviceBrigthness();
    return super.close(event, runCancel);
  }

  /**
   * The wager is looked up again after `close`, so closing must leave `templateParams` and the
   * stored playslip in place.
   */
  createNewWager() {
    this.report('create new eplayslip');
    this.close();
    NavigationUtils.redirect(`#game/${gameOf(this.wager).classname}/wizard/1`);
  }

  watchDrawings() {
    this.report('watch drawings');
    this.close();
    MessageBus.publish(MessageBus.EVENTS.OPEN_WATCH_DRAWS_POPUP, {
      createElTemplateParams: { classname: gameOf(this.wager).classname },
    });
  }

  private report(label: string) {
    countTap(gameOf(this.wager), 'eplayslip popup', label);
  }

  /**
   * Looked up anew at each use. An unknown `cid` gives an empty wager, a new one each time, so
   * callers need no check for undefined.
   */
  private get wager(): WagerModel {
    const [cid] = this.templateParams.cids;
    return WagerManager.getPlayslipWagerByCID(cid) ?? new WagerModel();
  }

  private drawPlayslip(data?: Fields) {
    // Taken once, so that details, code and boards all come from the same object.
    const { wager } = this;
    const game = gameOf(wager);
    const details = describeWager(wager);
    // In cents, or in points where the wager is paid with them; `costOf` tells the two apart.
    const total = this.total();
    details.push({ label: texts.qcodePopup.totalPrice, value: costOf(wager, total) });
    if (game.isKeno) {
      // A total of 400 over a `duration` of 2 shows as 200 for each draw, that is $2.00.
      details.push({ label: texts.favoritesDetails.pricePerDraw, value: costOf(wager, total / wager.get('duration')) });
    }
    return ShowQCodePopupTmpl({
      ...data,
      game,
      code: qrCode(getQRCodeDataString(wager, wager.get('gameName') ?? '')),
      details: WagerDetailsTmpl({ details }),
      boards: generateBoards(wager, { marks: 'playslip' }),
    });
  }

  /** A ticket that was played before costs what it cost then. */
  private total() {
    // A stored price of zero, or none at all, falls through to the calculated one, even for a past
    // draw.
    const paid = this.templateParams.drawType === 'pastDraw' && this.wager.get('price');
    return paid || calculateWagerPrice(this.wager);
  }
}

/**
 * The amount is not converted: 400 becomes "400 points" or "$4.00", depending on how the wager is
 * paid.
 */
const costOf = (wager: WagerModel, amount: number) =>
  wager.get('paymentType') === 'POINTS' ? `${amount} ${texts.points}` : inDollars(amount);

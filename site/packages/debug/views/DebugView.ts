/*
 * Draws a page of links to the debug tools, along with the current time and a switch for recording
 * console logs. The rows are rendered from links() first and go into the page's template as
 * finished markup. The switch only calls DebugManager.toggle.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { DebugManager } from 'site/core/debugManager/DebugManager';
import { dayjs } from 'site/core/utils/common/dayjs';
import { texts } from 'site/nls/i18n';
import DebugTmpl from '../templates/DebugTmpl.html';
import LinkRowsTmpl from '../templates/LinkRowsTmpl.html';
import { DebugPageView } from './DebugPageView';

/** The index of the testers' tools. */
export class DebugView extends DebugPageView {
  override events() {
    return { 'change #recordConsoleLogs': this.toggleRecordConsoleLogs };
  }

  override render() {
    return this.renderPage('Debug', DebugTmpl, { now: dayjs(), rows: LinkRowsTmpl({ links: links() }) });
  }

  /**
   * Flips whatever state DebugManager is in and doesn't read the checkbox, so the two agree only
   * if the box was drawn from that state.
   */
  toggleRecordConsoleLogs() {
    DebugManager.toggle();
  }
}

/**
 * Pairs of caption and hash. Built at each render; the last spread adds one row or none, depending
 * on odr.enabled.
 */
const links = () => [
  ['App Management (Cache)', '#appManagement'],
  [`${texts.appConfig} (${texts.appModes})`, '#dynamicConfig'],
  [texts.dynamicMockLoader, '#dynamicMockLoader'],
  [texts.pushNotificationsDebug, '#debug/pushnotifications'],
  [texts.plmTestPage, '#debug/plm'],
  [texts.bleIntegratedModeTest, '#bleIntegratedModeTest'],
  [texts.bleTestPage, '#blePeripheralPage'],
  [texts.bleComboPage, '#blePeripheralHybrid'],
  [texts.bleTestCentralMode, '#bleCentralPage'],
  [texts.grabLogs, '#grabLogs'],
  [texts.subscribedEvents, '#subscribedEvents'],
  [texts.DEBUG_BARCODE_SCANNER, '#debug/barcodescanner'],
  [texts.DEBUG_MOBILE_CLAIMS, '#debug/mobileclaims'],
  ...(MobileConfig.odr.enabled ? [[texts.onDemandResources.shortTitle, '#debugOdr']] : []),
];
